using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Draws a recorded play: the board at each rest, and between two of them what the player did. A clock runs through it.</summary>
public sealed class ReplayView : Component, IEveryFrame
{
    const float CellSize = 84, HiddenSize = 0.5f, ExchangeTime = 0.4f;
    const int TargetSlots = 4;
    const string Mark = "Mark";

    static readonly StageLocal<Sprite[]> tiles = new(static () =>
    {
        var sheet = Assets.Texture("board/floor")!;
        return [Grid.CutTile(sheet, 0), Grid.CutTile(sheet, 1)];
    });

    static readonly StageLocal<ReplayView?> instance = new();

    /// <summary>Pictures for kinds that a board draws over many cells at once; in a replay each cell has its own.</summary>
    static readonly Dictionary<ItemKind, string> pictures = new()
    {
        [CottonCandy.Kind] = "board/foam-15", [Chain.Kind] = "board/chain-red", [RedCarpet.Kind] = "board/carpet-15",
    };

    readonly SceneObject?[] pieces = new SceneObject?[GridStateItem.MAX_ROW * GridStateItem.MAX_COL];
    readonly (SceneObject Slot, Image Icon, Text Count)[] targets = new (SceneObject, Image, Text)[TargetSlots];
    SceneObject gridRoot = null!;
    Text stateText = null!, logText = null!, speedRate = null!;
    RecordedPlay play = new();
    double time;            // of the play, in milliseconds
    bool isPlaying;

    public static SceneObject Layout()
    {
        var view = new ReplayView();
        var page = Box("Replay", 1400, 900,
            Words("", 32, width: 1300, shrinks: true).At(0, 425).Take(out view.logText),
            Words("", 32, width: 1100, shrinks: true).At(0, -430).Take(out view.stateText),
            Words("", 32, width: 160).At(620, -430).Named("speedRate").Take(out view.speedRate),
            Box("Grid", 0, 0).At((1 - GridStateItem.MAX_COL) * CellSize / 2 - 90, (1 - GridStateItem.MAX_ROW) * CellSize / 2).Take(out view.gridRoot));
        for (var i = 0; i < TargetSlots; i++)
        {
            page.Add(Box($"target{i + 1}", 160, 160,
                    Picture("board/waffle-1", 90).At(0, 30).Take(out Image icon),
                    Words("", 32, width: 160, shrinks: true).At(0, -45).Take(out Text count))
                .At(590, 280 - i * 180).Take(out var slot));
            view.targets[i] = (slot, icon, count);
        }
        view.gridRoot.LocalScale = new(CellSize, CellSize, 1);
        return page.With(view);
    }

    public static ReplayView? Instance => instance.Value.Living;

    public float PlaySpeed
    {
        get;
        set
        {
            field = value;
            speedRate.Value = $"{value:0}X";
        }
    }

    /// <summary>Which step of the play is shown, from 0.</summary>
    public int Round { get; private set; }

    protected override void WhenStarted()
    {
        instance.Value = this;
        PlaySpeed = 1;
        StartGameReplay();
    }

    /// <summary>Opens the last recorded play at its beginning.</summary>
    public void StartGameReplay()
    {
        play = RecordedPlay.Load() ?? new();
        var log = new LevelLog();
        if (play.log != "")
            log.DeserializeToJson(TolmiraJSON.Deserialize(play.log, omitError: false)!);
        logText.Value = play.rounds is [.., var last]
            ? $"Level {log.level}, seed {log.seedId}: {log.result} after {StringUtil.FormatTime((int)(last.roundTime / 1000))}. "
                + $"{log.numProps} boosters, {log.shuffleCount} shuffles, {log.bombCreated} special pieces made"
            : "Under --dev every play of a level is recorded. There is none yet.";
        GoTo(0);
    }

    /// <summary>Ends the replay and clears its board.</summary>
    public void StopGameReplay()
    {
        (play, isPlaying) = (new(), false);
        (logText.Value, stateText.Value) = ("", "");
        InitGrid(new());
    }

    public void Pause() => isPlaying = false;

    /// <summary>Lets the play go on by the clock. The marks of the swap that was looked at go.</summary>
    public void Continue()
    {
        isPlaying = true;
        Remove(gridRoot.Where(static drawn => drawn.Name == Mark));
    }

    public void NextStep() => GoTo(Round + 1);

    public void PriorStep() => GoTo(Round - 1);

    public void EveryFrame()
    {
        if (!isPlaying || Round + 1 >= play.rounds.Count)
            return;
        time += Clock.Delta * 1000 * PlaySpeed;
        if (time >= play.rounds[Round + 1].roundTime)
            NextStep();
        ShowState();
    }

    /// <summary>Shows one step of the play: the board as it was at the last rest, and what was done to it then.</summary>
    void GoTo(int step)
    {
        if (step < 0 || step >= play.rounds.Count)
            return;
        (Round, time) = (step, play.rounds[step].roundTime);
        if (play.rounds.FindLastIndex(step, static one => one.roundType == RoundType.State) is >= 0 and var rest)
            InitGrid(play.states[play.rounds[rest].subId]);
        if (play.rounds[step] is { roundType: RoundType.Operation, subId: var operation })
            Show(play.operations[operation]);
        ShowState();
    }

    void ShowState() => stateText.Value =
        $"{StringUtil.FormatTime((int)(time / 1000))}, step {Round + 1} of {play.rounds.Count}: {Name(play.rounds[Round])}"
        + (Round + 1 < play.rounds.Count ? $". The next one in {(play.rounds[Round + 1].roundTime - time) / 1000:0.0} s" : "");

    string Name(RoundData step) => step.roundType == RoundType.State ? Name(play.states[step.subId]) : play.operations[step.subId] switch
    {
        { OperType: OperationType.Shuffle } => "the board is shuffled",
        { OperType: OperationType.UseProp } it => $"{it.propIdx} on row {it.r1}, column {it.c1}",
        { success: false } => "a swap that makes no match",
        _ => "a swap",
    };

    static string Name(GridStateItem rest) => $"{rest.moves} moves left, {rest.swapable.Count} swaps were possible";

    /// <summary>Draws the board at one rest, in the place of what was drawn before.</summary>
    public void InitGrid(GridStateItem state)
    {
        Remove(gridRoot);
        Array.Clear(pieces);
        DrawCells(state, DrawGround);
        foreach (var toy in state.collection.Where(static toy => !HidesInBox(toy)))
            Draw(toy);
        DrawCells(state, DrawLayers);
        foreach (var (row, col, _, _, type) in state.collection.Where(HidesInBox))
            Put(Flat(AssetUtility.CreateRequireImage($"{(CollectionType)type}"), HiddenSize), row, col);
        for (var i = 0; i < TargetSlots; i++)
        {
            var (slot, icon, count) = targets[i];
            slot.Active = i < state.targets.Count;
            if (!slot.Active)
                continue;
            var (type, subType, color, wanted, done) = state.targets[i];
            icon.Sprite = AssetUtility.CreateRequireImage(new TargetConfig(type, subType, 0, color).GetResourceURL());
            count.Value = $"{done}/{wanted}";
        }
    }

    static void Remove(IEnumerable<SceneObject> drawn)
    {
        foreach (var one in drawn.ToList())
        {
            one.Detach();
            ObjectPool.PoolDestroy(one, 0);
        }
    }

    static void DrawCells(GridStateItem state, Action<ulong, int, int> draw)
    {
        for (var i = 0; i < state.State.Length; i++)
            draw(state.State[i], i / GridStateItem.MAX_COL, i % GridStateItem.MAX_COL);
    }

    void DrawGround(ulong word, int row, int col)
    {
        if (CellWord.HasTile(word))
            Put(Flat(tiles.Value[(row + col) % 2]), row, col);
        if (CellWord.HasConveyor(word))
            Put(AssetUtility.InstantiatePrefab("Level/Conveyor/ConveyorForward"), row, col);
        if (CellWord.HasJam(word))
            Put(Flat(Assets.Sprite("board/jam-floor-1")), row, col);
    }

    void DrawLayers(ulong word, int row, int col)
    {
        if (CellWord.Floor(word) is { } floor)
            Put(PictureOf(floor.Kind) ?? AssetUtility.CreateAddition(floor).Object, row, col);
        if (CellWord.Piece(word) is { } piece)
        {
            piece.SetPosition(row, col);
            Put(pieces[row * GridStateItem.MAX_COL + col] = PictureOf(piece.Kind) ?? AssetUtility.CreateElement(piece).Object, row, col);
        }
        if (CellWord.Cover(word) is { } cover)
            Put(PictureOf(cover.Kind) ?? AssetUtility.CreateObstacle(cover).Object, row, col);
    }

    static SceneObject? PictureOf(ItemKind kind) => pictures.TryGetValue(kind, out var picture) ? Flat(Assets.Sprite(picture)) : null;

    /// <summary>Whether the toy hides in a box, so that only an icon can tell of it.</summary>
    static bool HidesInBox(CollectionItem toy) => (CollectionType)toy.type is CollectionType.Mice or CollectionType.Antique;

    static SceneObject Flat(Sprite? sprite, float size = 1) =>
        new SceneObject("Picture") { LocalScale = new(size, size, 1) }.With(new WorldImage { Sprite = sprite });

    void Draw(CollectionItem toy)
    {
        var (name, scale) = Grid.Measure((CollectionType)toy.type, toy.rowSpan, toy.colSpan, Vector2.UnitY, $"{(CollectionType)toy.type}");
        var drawn = AssetUtility.CreateCollection("Collections/" + name);
        Put(drawn, toy.row + (toy.rowSpan - 1) / 2f, toy.col + (toy.colSpan - 1) / 2f);
        drawn.LocalScale = new(scale, 1);
        drawn.LocalAngles = new(0, 0, toy.colSpan > toy.rowSpan ? 90 : 0);
    }

    void Put(SceneObject? drawn, float row, float col)
    {
        if (drawn is null)
            return;
        foreach (var renderer in drawn.GetAllBelow<Renderer>(inactive: true))
            renderer.Layer = null;              // the layer of the page, not of a board behind it
        gridRoot.Add(drawn);
        drawn.LocalPosition = new(col, row, 0);
    }

    /// <summary>Shows a swap: both cells are marked, and their pieces change places; after a swap without a match they return.</summary>
    void Show(OperationItem operation)
    {
        if (operation.OperType == OperationType.Shuffle)
            return;
        Put(AssetUtility.CreateSelectAnim().Named(Mark), operation.r1, operation.c1);
        Put(AssetUtility.CreateSelectAnim().Named(Mark), operation.r2, operation.c2);
        Exchange(operation.r1, operation.c1, operation.r2, operation.c2, operation.success);
        Exchange(operation.r2, operation.c2, operation.r1, operation.c1, operation.success);
    }

    void Exchange(int row, int col, int toRow, int toCol, bool stays)
    {
        if (pieces.ElementAtOrDefault(row * GridStateItem.MAX_COL + col) is not { } piece)
            return;
        var step = new Vector3(toCol - col, toRow - row, 0);
        piece.RunActions(new TolmiraMoveBy(ExchangeTime, step), new TolmiraMoveBy(ExchangeTime, stays ? default : -step));
    }
}
