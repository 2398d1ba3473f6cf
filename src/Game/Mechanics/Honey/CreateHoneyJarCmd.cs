using System.Numerics;

namespace Tolmira;

/// <summary>For developers only, because no jar flies in during a level: a honey jar comes flying and takes the place of a piece.</summary>
/// <param name="start">Where the jar comes from, in the board's axes.</param>
public class CreateHoneyJarCmd(ElementModel jar, CellModel target, Vector2 start) : BaseCommand
{
    protected override IEnumerator<float> Play()
    {
        target.WaitToReceive();
        jar.position = target.pos;
        SoundManager.Instance?.CreateHoneyJar();
        var way = new Vector2(target.col, target.row) - start;
        var seconds = 0.7f + 0.5f * Math.Clamp((way.LengthSquared() - 25) / 225, 0, 1);
        var view = Shown is null ? null : AssetUtility.CreateElement(jar);
        if (view is not null)
            Fly(view, way, seconds);
        yield return seconds;

        Engine.TryAddSideShake(target.pos, null, 0.1f);
        if (view.Exists && Shown is { } board)
        {
            board.DestroyItem(ViewOf(target.element));
            board.AddItem(view);
            view.Object.LocalScale = Vector3.One;
            view.UpdateHolder(board);
            view.ResetPosition();
            view.AdjustZOrder(board);
            view.ShowDroppedAnim(-Vector2.UnitY);
        }
        target.AddElement(jar);
    }

    void Fly(Element view, Vector2 way, float seconds)
    {
        Shown!.GetHolder(GridHolderType.GridEffects).Add(view.Object);
        view.Object.LocalPosition = new(start, 0);
        AnimCurveManager.Current?.CurveFlyTo(new(view.Object, way.X, way.Y, view.Object.LocalScale.X, view.Object.LocalScale.Y, seconds), "ThrowFlyCurve");
    }
}
