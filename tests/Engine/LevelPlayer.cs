namespace Tolmira.Tests;

/// <summary>
/// A player who never tires: swaps and taps as fast as the level takes them, until the level is won or lost. It plays a
/// bare level in memory or the real scene with its views; the bench plays with it too.
/// </summary>
sealed class LevelPlayer
{
    const int MostFrames = 20_000;          // of a round; the longest bonus takes a tenth of it
    public const int QuietFrames = 3;              // the level needs one or two to go on after a round

    readonly RunningStage stage;
    readonly LevelController level;
    readonly Random dice;
    readonly float frame;

    public long Frames { get; private set; }
    public int Rounds { get; private set; }

    /// <summary>The last move as recorded games write it: the row and column of each cell, after the name of a booster if it was one.</summary>
    public string LastMove { get; private set; } = "";

    /// <summary>Whether the player leaves a level as soon as it is won, with its bonus unseen.</summary>
    public bool SkipsBonus { get; init; }

    /// <summary>Called when the board has come to rest, before the next move.</summary>
    public Action? AtRest { get; set; }

    public LevelPlayer(RunningStage stage, LevelController level, int seed = 1, float frame = 1 / 60f)
    {
        (this.stage, this.level, this.frame, dice) = (stage, level, frame, new Random(seed));
        Settle();
    }

    /// <summary>Plays a level in memory, without a scene.</summary>
    public LevelPlayer(RunningStage stage, LevelModel level, int seed = 1, float frame = 1 / 60f)
        : this(stage, new SceneObject("Level").Add(new LevelController { level = level }), seed, frame) { }

    static Engine Engine => Engine.Instance;

    /// <param name="best">Whether always the first hint is played; else it is any valid move, and now and then a booster.</param>
    public void PlayAll(bool best)
    {
        while (level.IsOperatable(false) && PlayMove(best)) { }
    }

    /// <summary>Plays one move; false when there is none.</summary>
    public bool PlayMove(bool best)
    {
        var grid = Engine.grid;
        if (!best && dice.Next(10) == 0 && UseBooster((PropsType)dice.Next((int)PropsType.Spoon, (int)PropsType.Add5Moves), grid))
            return true;
        var swaps = Engine.GetAllSwapablePairs(grid.activeRange) ?? [];
        List<CellModel> taps = best && swaps.Count > 0 ? []
            : [.. grid.ActiveCells().Where(static cell => cell is { HasObstacle: false } && cell.HasTriggerableBomb())];
        if (swaps.Count + taps.Count == 0)
            return false;
        var choice = best ? 0 : dice.Next(swaps.Count + taps.Count);
        if (choice < swaps.Count)
            Swap(swaps[choice].activeCell, swaps[choice].passiveCell);
        else
            Tap(taps[choice - swaps.Count]);
        return true;
    }

    public void Swap(CellModel from, CellModel to)
    {
        LastMove = $"{from.row},{from.col} {to.row},{to.col}";
        (level.swapActiveCell, level.swapPassiveCell) = (from, to);
        level.DoSwap();
        Settle();
    }

    public void Tap(CellModel cell)
    {
        LastMove = $"{cell.row},{cell.col}";
        Engine.TriggerBombByClick(cell);
        Settle();
    }

    /// <summary>Plays a move that the caller has chosen, and waits until the board has come to rest.</summary>
    public void Play(Action move)
    {
        LastMove = "";
        move();
        Settle();
    }

    bool UseBooster(PropsType booster, GridModel grid)
    {
        List<CellModel> cells = [.. grid.ActiveCells().Where(cell => cell.CanUseProp(booster))];
        if (cells.Count == 0)
            return false;
        UseBooster(booster, cells[dice.Next(cells.Count)]);
        return true;
    }

    public void UseBooster(PropsType booster, CellModel cell)
    {
        LastMove = $"{booster} {cell.row},{cell.col}";
        Engine.UseProps(booster, cell);
        Settle();
    }

    void Settle()
    {
        var first = Frames;
        for (var quiet = 0; quiet < QuietFrames && !(SkipsBonus && level.PlayStep == LevelPlayStep.JammingTime); quiet = IsBusy ? 0 : quiet + 1)
        {
            if (Frames++ - first > MostFrames)
                throw new InvalidOperationException("The round does not end.");
            stage.Step(frame);
        }
        Rounds++;
        AtRest?.Invoke();
    }

    bool IsBusy => Engine.isRoundRunning || level.PlayStep is LevelPlayStep.None or LevelPlayStep.Start
        || (level.PlayStep == LevelPlayStep.Playing && !level.IsOperableBasically());
}
