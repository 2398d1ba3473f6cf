using System.Numerics;

namespace Tolmira;

/// <summary>
/// Shows a shuffle: the pieces fly out to a circle, swirl round the middle of the picture and drop into their new cells,
/// where their models already are. The level starts it itself and listens for its end.
/// </summary>
public class ShuffleCmd(List<CellModel> cellList) : BaseCommand
{
    const float OuterRadius = 3, InnerRadius = 0.9f, NearDistance = 2;
    const float WaitTime = 0.6f, FlyOutTime = 0.25f, SwirlTime = 1.4f;
    const float NearReturnTime = 0.4f, FarReturnTime = 0.25f, Overshoots = 0.06f, Settles = 0.23f;
    const float Length = WaitTime + FlyOutTime + SwirlTime + NearReturnTime + Overshoots + 2 * Settles;
    const int SortingOrder = 20;

    /// <summary>The strength of the light on curtains, which would turn white at full strength.</summary>
    const float OnCurtain = 0.5f;

    public override void Start()
    {
        ShuffleAnim(cellList);
        TolmiraActionManager.RunActions(
            new TolmiraDelayTime(0.2f), new TolmiraCallFunc(() => Effects?.ShowShuffleElim(Middle)),
            new TolmiraDelayTime(0.25f), new TolmiraCallFunc(() => Effects?.ShowShuffleHoleElim(Middle, IsCurtainInMiddle ? OnCurtain : 1)));
        Engine.CallAfter(Length, Done);
        SoundManager.Instance?.Shuffle();
    }

    /// <summary>Ends the shuffle, and begins a round if it has left a match, as it rarely does.</summary>
    public override void Done()
    {
        base.Done();
        if (Engine.s_instance is { Exists: true, isRoundRunning: false } engine
            && new Matcher().GetCollapseMatchInfos(engine.grid, engine.grid.activeRange) is not null)
        {
            engine.isStable = false;
        }
    }

    static void ShuffleAnim(List<CellModel> shuffleList)
    {
        var gridView = Shown;
        foreach (var cell in shuffleList)
        {
            if (gridView?.GetElement(cell.element) is not { } view)
                continue;
            view.Object.SetSortingLayer("Grid");
            view.Object.SetSortingOrder(SortingOrder);
            view.Object.RunAction(Flight(view, new Vector3(cell.col, cell.row, 0)));
        }
    }

    static TolmiraSequence Flight(Element view, Vector3 target)
    {
        var middle = Middle;
        var start = view.Object.LocalPosition with { Z = 0 };
        var outside = middle + Turned(OnRay(middle, start, OuterRadius), -30);
        var distance = Vector3.Distance(middle, target);
        var isNear = distance < NearDistance;
        var beyond = middle + OnRay(middle, target, 1.1f * Math.Max(distance, isNear ? 1.4f : 2));

        // Clockwise, more than one full turn, until the piece looks towards its cell.
        var startAngle = AngleOf(outside - middle);
        var sweep = (startAngle - AngleOf(beyond - middle)) % 360;
        sweep += sweep < 0 ? 720 : 360;
        return new TolmiraSequence(
            new TolmiraDelayTime(WaitTime),
            new TolmiraEaseIn(new TolmiraMoveTo(FlyOutTime, outside, false), 1),
            new TolmiraRotateMoveRoundTo(SwirlTime, InnerRadius, OuterRadius, middle, startAngle < 0 ? startAngle + 360 : startAngle, -sweep),
            new TolmiraSpawn(new TolmiraRotateTo(0.12f, 0, 0, 0), new TolmiraMoveTo(isNear ? NearReturnTime : FarReturnTime, beyond, false)),
            new TolmiraMoveTo(Overshoots, Vector3.Lerp(middle, target, 1.05f), false),
            new TolmiraMoveTo(Settles, Vector3.Lerp(middle, target, 0.95f), false),
            new TolmiraMoveTo(Settles, target, false),
            new TolmiraCallFunc(() => Land(view)));
    }

    static void Land(Element view)
    {
        if (!view.Exists)
            return;
        view.Object.LocalRotation = Quaternion.Identity;
        view.ResetPosition();
        if (view.Board is { } board)
            board.ResetItemZOrder(view);
        view.Object.SetSortingLayer("Default");
        view.Object.SetSortingOrder(0);
    }

    static Vector3 Middle =>
        LevelController.Current?.gridCamera is { Exists: true, viewport: { } window } ? new(window.centerX, window.centerY, 0) : default;

    static bool IsCurtainInMiddle =>
        Engine.grid.ActiveCells().Any(static cell => cell.Curtain is not null && Vector3.Distance(new(cell.col, cell.row, 0), Middle) < NearDistance);

    // A piece that stands exactly in the middle may fly out in any direction.
    static Vector3 OnRay(Vector3 middle, Vector3 through, float distance) =>
        through == middle ? new(distance, 0, 0) : Vector3.Normalize(through - middle) * distance;

    static Vector3 Turned(Vector3 offset, float degrees) =>
        Vector3.Transform(offset, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees)));

    static float AngleOf(Vector3 offset) => float.RadiansToDegrees(MathF.Atan2(offset.Y, offset.X));
}
