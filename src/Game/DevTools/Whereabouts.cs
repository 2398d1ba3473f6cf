using System.Numerics;

namespace Tolmira;

/// <summary>
/// Tells on the console where the player stands and what the mouse can reach, a line for every change, when the game is started with --dev. So a
/// program outside can play the game through its window, as a test does.
/// </summary>
public sealed class Whereabouts : Component, IEveryFrame
{
    const float Look = 0.1f;

    float looked;
    string seen = "", told = "";
    SwapablePair? swap;

    protected override void WhenCreated() => Object.Keep();

    /// <summary>Looks by real time: under an advert the game's own clock stands still.</summary>
    public void EveryFrame()
    {
        if (Clock.RealNow - looked < Look)
            return;
        looked = Clock.RealNow;
        Tell();
    }

    /// <summary>Tells what is in reach, once it is the same in two looks: what still moves can't be aimed at.</summary>
    void Tell()
    {
        var last = seen;
        seen = $"{Scenes.Current}: {Progress()}. In reach: {string.Join(", ", Buttons().Concat(Swap()))}";
        if (seen != last || seen == told)
            return;
        told = seen;
        Log.Write(LogKind.Info, told);
    }

    static string Progress()
    {
        if (!GameManager.Instance.isLaunched)
            return "starting";
        var user = UserConfig.Instance;
        var moves = LevelController.Current is { PlayStep: LevelPlayStep.Playing } play ? $", moves {play.level.moves}" : "";
        return $"level {user.LevelPlay}, stars {user.Star}, coins {user.Coin}{moves}";
    }

    /// <summary>The buttons that the mouse can press, but for the parcel that floats by: it never rests.</summary>
    static IEnumerable<string> Buttons() =>
        from button in Scenes.FindAll<Button>()
        where button.Object != IngameUI.Current?.boosterAds
        let place = Camera.Main?.ToScreen(Middle(button.Object)) ?? default
        where button.Interactable && PointerModule.At(place) == button.Object
        select $"{button.Object.Name} {Name(place)}";

    /// <summary>The middle of an object. Some are held by an edge, where a rounded press would miss them.</summary>
    static Vector3 Middle(SceneObject it) => it.Get<LayoutRect>() is { } rect ? it.ToWorld(new(rect.Size * (new Vector2(0.5f) - rect.Pivot), 0)) : it.Position;

    /// <summary>The move that the robot would make.</summary>
    IEnumerable<string> Swap()
    {
        if (LevelController.Current is not { currGridView: { } board } play || !play.IsOperatable(true) || Clock.Scale == 0)
            swap = null;
        else if ((swap ??= Find(play)) is { } found)
            yield return $"swap {Name(Place(found.activeCell))} {Name(Place(found.passiveCell))}";
        else if (TutorialManager.Instance?.CtrlList.Find(static cell => cell.element is { isBomb: true }) is { } bomb)
            yield return $"double {Name(Place(bomb))}";

        Vector2 Place(CellModel cell) => Camera.Main!.ToScreen(board.Object.ToWorld(new(cell.col, cell.row, 0)));
    }

    static SwapablePair? Find(LevelController play)
    {
        var swaps = Engine.Instance.GetAllSwapablePairs(play.level.currentGrid.activeRange)?
            .FindAll(static swap => LevelController.IsAllowed(swap.activeCell) && LevelController.IsAllowed(swap.passiveCell));
        return swaps is [var first, ..] ? LevelRobot.Best(swaps, play.level) ?? first : null;
    }

    /// <summary>A place as mouse events count: in pixels from the upper left.</summary>
    static string Name(Vector2 place) => $"({place.X:0}, {Screen.Height - place.Y:0})";
}
