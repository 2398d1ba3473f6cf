using System.Numerics;

namespace Tolmira;

/// <summary>The view of a button. What moves it tugs at its threads.</summary>
public class ElementButton : Element
{
    /// <summary>Jumps when a carpet rolls in below, and tugs at all threads but the one on the side from which that comes.</summary>
    public override void ShowJump(bool toLeft, float heightScale)
    {
        base.ShowJump(toLeft, heightScale);
        ElimButtonElemCmd.ShakeThreads(Board, model.position, except: toLeft ? Vector2.UnitX : -Vector2.UnitX);
    }
}
