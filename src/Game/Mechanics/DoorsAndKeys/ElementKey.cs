using System.Numerics;

namespace Tolmira;

/// <summary>
/// The view of a key or of a train's ticket. It shows no hit: the piece flies to its door or train, or bursts where none waits for it.
/// </summary>
public class ElementKey : Element
{
    const float FadeOutTime = 0.15f, SparksLast = 0.5f, SparksSize = 0.6f;
    const int Swing = 40;                       // degrees

    public override void OnHPChange() { }

    public void Fly(Vector2 way, float time)
    {
        ShowAnim("flying", loop: true);
        Board.Living?.SetBetweenItemTopAndEffect(Object);
        Object.SetSortingLayer(GridDisplayData.AboveGrid_SortingLayer);
        Object.SetSortingOrder(GridDisplayData.SortingOrder_Flying_Key_For_Door);
        AnimCurveManager.Current?.CurveFlyTo(
            new(Object, way.X, way.Y, 1, 1, time) { fadeOutTimePercentage = FadeOutTime / time, rotationZ = Swing }, "KeyCurve");
        var sparks = EffectController.Current?.Show("Door/key_flying", 0, 0, time + SparksLast, SparksSize, Object);
        this.RunActions(new TolmiraDelayTime(time), new TolmiraCallFunc(() =>
        {
            if (sparks.Exists && EffectController.Current is { } effects)
                effects.gridEffectsHolder.Add(sparks, keepWorld: true);         // the last sparks fade after the key has gone
            DestroySelf();
        }));
    }

    /// <summary>Lets the piece burst where it is, because no door or train waits for it.</summary>
    public void Vanish()
    {
        ShowElimAnim();
        EffectController.Current?.PlayElimElementEffect(this);
        this.RunActions(new TolmiraDelayTime(GameConfig.ELIMINATE_TIME), new TolmiraCallFunc(DestroySelf));
    }
}
