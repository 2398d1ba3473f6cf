using System.Globalization;
using System.Numerics;
using System.Text;

namespace Tolmira.Tests;

/// <summary>
/// What one sees and hears of a piece that is struck until it is gone: each change of its skin and motion with the frame in which it comes, and
/// each effect, clip and flying copy.
/// </summary>
sealed class Film : IDisposable
{
    const int MostHits = 8, Calm = 80, MostFrames = 900, Rush = 12;
    const float Late = 2.5f, Jump = 1.3f, Near = 0.2f;
    const string Drawn = "_ _ _ _ _ _ / _ _ _ _ _ _ / _ _ _ _ _ _ / _ _ _ _ g y / _ _ _ _ y g";

    static readonly StageOptions named = Game.Options with { Templates = Game.Options.Templates.Select(Named) };
    static readonly GridHolderType[] layers = [GridHolderType.Addition, GridHolderType.Elements, GridHolderType.Obstacles, GridHolderType.Locks, GridHolderType.Foams];

    readonly ShownBoard board;
    readonly ItemModel item;
    readonly ItemView? view;
    readonly Dictionary<SceneObject, string> seen = [];
    readonly StringBuilder text = new();
    int hit, frame, lastChange;
    int? goneAt;                                        // how many frames after the last hit the piece went
    Vector2 place;
    float width;
    bool isWanted, hasSetOut;
    (int Hit, float Over) lastMotion;

    /// <param name="phrase">The piece, as the legend of a level describes it.</param>
    /// <param name="rushed">Strikes again before the last hit is over.</param>
    /// <param name="wanted">The level collects the kind.</param>
    public Film(string phrase, bool rushed, bool wanted)
    {
        var (drawn, legend) = Draw(phrase);
        board = new(drawn, legend, options: named, targets: wanted ? [Target(drawn, legend)] : []);
        board.ShowEffects();
        _ = SoundManager.Build();
        SoundManager.Instance!.OnSceneSwitched(SceneType.LevelScene);
        item = ItemOf(board.Model);
        Engine.Instance.Run();
        board.Wait(0.5f);
        view = board.Grid.items.GetValueOrDefault(item);
        isWanted = wanted;
        Look(quietly: true);
        text.Append($"== {phrase}{(wanted ? ", wanted" : "")}{(rushed ? ", hit after hit" : "")}\n{Sight(view!.Object, out _)}\n");
        var most = item is ElementModel { isTrigger: true } trigger ? trigger.triggerCD : MostHits;
        while (hit < most && !item.isDead && Strike(rushed)) { }
    }

    /// <summary>
    /// What is wrong with the piece's end: it goes without a motion, or well before or after its last one is over. Null when all is well, and for
    /// floors and what nobody can strike.
    /// </summary>
    public string? Fault => goneAt switch
    {
        _ when item is AdditionModel or { isElimByMatch: false, isSideElimByMatch: false, isElimByBomb: false } => null,
        null => null,
        _ when lastMotion.Hit < hit => "goes without a motion",
        { } at when at < lastMotion.Over - Late => $"goes {(lastMotion.Over - at) / 60:0.00} s before its last motion ends",
        { } at when at > lastMotion.Over + Late => $"goes {(at - lastMotion.Over) / 60:0.00} s after its last motion has ended",
        _ => null,
    };

    /// <summary>
    /// How one can tell that a copy flies off instead of the piece: both are seen at once, or neither, or the size jumps. Null when one can't.
    /// </summary>
    public string? Seam { get; private set; }

    /// <summary>What the board shows and does not hold, or the other way round.</summary>
    public string Leftovers => board.Differences();

    bool IsGone => !view.Exists || view.IsReleased;

    public override string ToString() => text.ToString();

    public void Dispose() => board.Dispose();

    /// <summary>Hits the piece and films what follows; false when there was nothing to see or to hear.</summary>
    bool Strike(bool rushed)
    {
        text.Append($"hit {++hit}:\n");
        var before = text.Length;
        if (!rushed && isWanted)
            Push();
        place = PlaceOf(view!.anim!);
        frame = lastChange = 0;
        foreach (var earlier in EffectController.Current!.uiEffectsHolder)
            seen[earlier] = "";
        Hit();
        Look();
        Engine.Instance.Run();
        while (frame < MostFrames && (!IsCalm || frame - lastChange < Calm || (item.isDead && !IsGone)) && (!rushed || item.isDead || frame < Rush))
        {
            board.Wait(1 / 60f);
            frame++;
            Look();
        }
        return text.Length > before;
    }

    /// <summary>Shakes the piece off its place, as a blast nearby does.</summary>
    void Push()
    {
        if (item is not ElementModel { isMovable: true })
            return;
        view!.ShakeSlightly(SquareElementShakeCmd.Steps(Vector2.UnitX, 1));
        board.Wait(0.15f);
    }

    bool IsCalm => Engine.Instance.state == EngineState.RoundEnded && EffectController.Current is { isRunning: false };

    void Hit()
    {
        var cell = board.Model.GetCellAt(item.position);
        var colour = item is ElementModel { isUmbrella: true } umbrella ? umbrella.umbrellaColorsToGet.FirstOrDefault() : (item as ElementModel)?.color;
        if (item is ElementModel { isUmbrella: true } or ElementModel { isElementLock: true })
            Engine.Instance.Hit(cell, ElimSource.Side, side: new(colour!.Value, new(4, 4)));
        else if (item is ElementModel { type: ElementType.Lawnmower } mower)
            Lawnmower.Kind.GivesWay!(mower, true);
        else
            Engine.Instance.Hit(cell, ElimSource.Spoon);
    }

    void Look(bool quietly = false)
    {
        foreach (var layer in layers)
            foreach (var it in board.Grid.GetHolder(layer))
                Watch(it, "", quietly);
        foreach (var it in EffectController.Current!.gridEffectsHolder)
            Watch(it, "", quietly);
        foreach (var it in EffectController.Current.uiEffectsHolder)
            Watch(it, "flies ", quietly);
        if (item.isDead && !hasSetOut && Seam is null)
            CompareWithCopy();
        if (!quietly && IsGone && goneAt is null)
        {
            goneAt = frame;
            Write("gone");
        }
        foreach (var (clip, at) in SoundManager.Instance!.StartTimes)
            if (at == Clock.Now && !quietly)
                Write($"\"{clip.Name}\"");
    }

    /// <summary>Writes down what an object shows when that has changed. Things that stood on the board before are left out.</summary>
    void Watch(SceneObject it, string how, bool quietly)
    {
        var isStruck = it == view?.Object;
        if (isStruck && IsGone)
            return;
        var before = seen.GetValueOrDefault(it);
        if (before == "" && !isStruck)
            return;
        var sight = how + (isStruck ? "" : it.Name + " ") + Sight(it, out var track);
        var known = sight + track?.GetHashCode();
        if (quietly)
            seen[it] = isStruck ? known : "";
        else if (known != before)
        {
            seen[it] = known;
            Write(sight.TrimEnd());
            if (isStruck && track is not null)
                lastMotion = (hit, frame + it.GetBelow<Figure>(inactive: true)!.LengthOf(track.Name) * 60);
        }
    }

    void CompareWithCopy()
    {
        var flying = EffectController.Current!.uiEffectsHolder.Where(IsNew).ToList();
        hasSetOut = flying.Count > 0;
        var shown = layers.SelectMany(layer => board.Grid.GetHolder(layer)).Where(IsNew).Concat(flying).Where(it => it != view!.Object).ToList();
        if (!IsGone)
            shown.Add(view!.Object);
        var pictures = shown.Select(static it => it.GetBelow<Figure>()).OfType<Figure>()
            .Where(figure => figure.Tint.A > 0 && Vector2.Distance(PlaceOf(figure), place) < Near).ToList();
        var before = width;
        (width, place) = pictures is [var only] ? (only.Bounds.Width, PlaceOf(only)) : (0, place);
        if (pictures.Count != 1)
            Seam = $"{pictures.Count} pictures of it after {frame} frames";
        else if (before > 0 && (width > before * Jump || width < before / Jump))
            Seam = $"{before:0.00} wide, then {width:0.00} after {frame} frames";

        bool IsNew(SceneObject it) => seen.GetValueOrDefault(it) != "";
    }

    static Vector2 PlaceOf(Figure figure) => new(figure.Object.Position.X, figure.Object.Position.Y);

    static string Sight(SceneObject it, out Track? track)
    {
        track = null;
        if (!it.Active)
            return "hidden";
        if (it.GetBelow<Figure>(inactive: true) is not { } figure)
            return "";
        track = figure.Current();
        return track is null ? figure.Skin : string.Create(CultureInfo.InvariantCulture, $"{figure.Skin} {track.Name} {figure.LengthOf(track.Name):0.00}");
    }

    void Write(string what)
    {
        lastChange = frame;
        text.Append($"  {frame} {what}\n");
    }

    static ItemModel ItemOf(GridModel model)
    {
        var cell = model.GetCellAt(0, 0)!;
        return cell.obstacle ?? (ItemModel?)cell.element ?? cell.addition!;
    }

    static TargetConfig Target(string drawn, string legend)
    {
        using var stage = Boards.Stage();
        return ItemOf(Boards.Of(drawn, legend)) switch
        {
            ElementModel it => new(ItemType.Element, (int)it.type, 99, it.color),
            ObstacleModel it => new(ItemType.Obstacle, (int)it.type, 99, it.color),
            AdditionModel it => new(ItemType.Addition, (int)it.type, 99, ElementColor.None),
            _ => throw new InvalidOperationException(),
        };
    }

    /// <summary>Draws a board with the piece in its lower left corner, where nothing falls; a large one covers stones.</summary>
    static (string drawn, string legend) Draw(string phrase)
    {
        var legend = $"X {phrase}; S Stone hp 2";
        GridSize size;
        using (Boards.Stage())
            size = ItemOf(Boards.Of("X", legend)).size;
        var rows = Drawn.Split(" / ").Select(static row => row.Split(' ')).ToArray();
        for (var row = 0; row < size.rowSpan; row++)
            for (var col = 0; col < size.colSpan; col++)
                rows[^(row + 1)][col] = "S";
        rows[^1][0] = Enum.TryParse<ObstacleType>(phrase.Split(' ')[0], out _) ? "rX" : "X";
        return (string.Join(" / ", rows.Select(static row => string.Join(' ', row))), legend);
    }

    /// <summary>Names each effect after its template, because its own name doesn't tell which one it is.</summary>
    static IReadOnlyDictionary<string, Func<SceneObject>> Named(IReadOnlyDictionary<string, Func<SceneObject>> table) => table.ToDictionary(static entry => entry.Key, static entry => !entry.Key.StartsWith("Effects/") ? entry.Value : () =>
    {
        var made = entry.Value();
        made.Name = entry.Key;
        return made;
    });
}
