namespace Tolmira.Tests;

/// <summary>
/// Plays a level in memory, without views: chooses moves, lets every round run to its end, shuffles when no move is left
/// and plays the bonus when the targets are met. The bench plays with it too.
/// </summary>
sealed class LevelPlayer
{
    const int MostFrames = 20_000;          // of a round; the longest bonus takes a tenth of it

    readonly RunningStage stage;
    readonly Random dice;
    readonly float frame;

    public readonly LevelModel Level;
    public readonly Engine Engine;
    readonly LevelController controller;

    public long Frames { get; private set; }
    public int Rounds { get; private set; }

    /// <summary>Called after every round, before the next move.</summary>
    public Action? RoundEnded;

    public LevelPlayer(RunningStage stage, LevelModel level, int seed = 1, float frame = 1 / 60f)
    {
        (this.stage, Level, this.frame, dice) = (stage, level, frame, new Random(seed));
        controller = new SceneObject("Level").Add(new LevelController { level = level, PlayStep = LevelPlayStep.Start });
        Engine = Engine.Instance;
        Engine.isStable = false;            // the opening board settles
        RunRound();
        controller.PlayStep = LevelPlayStep.Playing;
    }

    /// <summary>Plays until the targets are met, the moves are spent or nothing can be moved any more.</summary>
    public void PlayAll(bool best)
    {
        while (Level is { isComplete: false, moves: > 0 } && PlayMove(best)) { }
        if (Level.isComplete)
            PlayBonus();
    }

    public bool PlayMove(bool best)
    {
        var swaps = Engine.GetAllSwapablePairs(Engine.grid.activeRange) ?? [];
        var taps = best ? [] : Engine.grid.ActiveCells().Where(cell => cell is { HasObstacle: false } && cell.HasTriggerableBomb()).ToList();
        if (swaps.Count + taps.Count == 0)
            return (best && Tap(Engine.grid.ActiveCells().FirstOrDefault(cell => cell is { HasObstacle: false } && cell.HasTriggerableBomb()))) || Engine.Shuffle().Count > 0;
        var choice = best ? 0 : dice.Next(swaps.Count + taps.Count);
        return choice < swaps.Count ? Swap(swaps[choice]) : Tap(taps[choice - swaps.Count]);
    }

    public bool Swap(SwapablePair swap)
    {
        Level.moves--;
        Engine.DoSwapping(swap);
        RunRound();
        return true;
    }

    public bool Tap(CellModel? cell)
    {
        if (!Engine.TriggerBombByClick(cell))
            return false;
        RunRound();
        return true;
    }

    void PlayBonus()
    {
        controller.PlayStep = LevelPlayStep.JammingTime;
        Engine.StartRoutine(Engine.ShowGrandFinalBoom());
        stage.Step(frame, 2);
        RunRound();
    }

    void RunRound()
    {
        var from = Frames;
        while (Engine.isRoundRunning)
        {
            if (Frames++ - from > MostFrames)
                throw new InvalidOperationException("The round does not end.");
            stage.Step(frame);
        }
        Rounds++;
        RoundEnded?.Invoke();
    }
}
