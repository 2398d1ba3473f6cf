using Tolmira.Tests;

namespace Tolmira.Bench;

/// <summary>
/// One game of a level, and what it was like to play. A lost game goes on for a while with lent moves, to find out how many would have been enough.
/// </summary>
sealed class PlayedLevel
{
    const int Loan = 10, CloseMoves = 3;
    const double CloseShare = 0.85;

    public delegate void Move(LevelController level, List<SwapablePair>? swaps, Random dice);

    public int Seed { get; }
    public bool IsWon { get; private set; }
    public int Made { get; private set; }

    /// <summary>Moves left at the end; −1 in a lost game.</summary>
    public int MovesLeft { get; private set; } = -1;

    /// <summary>How many moves the level would have to give for this game to be won; null when even the lent ones were too few.</summary>
    public int? Needed { get; private set; }

    /// <summary>How much of each target had been done when the game was lost.</summary>
    public double[] DoneAtLoss { get; private set; } = [];

    /// <summary>Seconds from each move until the next one could be made.</summary>
    public List<float> Waits { get; } = [];

    public int OpeningMoves { get; }
    public int FewestMovesLater { get; private set; } = int.MaxValue;

    public bool IsClose => IsWon ? MovesLeft <= CloseMoves : DoneAtLoss.Min() >= CloseShare;

    /// <param name="mostMoves">The most moves that the game may take, lent ones included.</param>
    public PlayedLevel(LevelConfig config, int game, Move move, int mostMoves)
    {
        using var stage = Boards.Stage(game);
        var play = new SceneObject("Level").Add(new LevelController { level = new LevelModel(config, config.seeds![game % config.seeds.Count].seedId) });
        var level = play.level;
        var player = new LevelPlayer(stage, play) { SkipsBonus = true };
        var dice = new Random(game);
        int given = level.moves, lent = 0, needed = 0;
        Seed = level.seedId;
        OpeningMoves = Swaps()?.Count ?? 0;
        while (play.IsOperatable(false) && Made < mostMoves)
        {
            var swaps = Swaps();
            if (Made > 0)
                FewestMovesLater = Math.Min(FewestMovesLater, swaps?.Count ?? 0);
            if (level.moves == 1)
            {
                level.moves += Loan;
                lent += Loan;
            }
            var before = player.Frames;
            player.Play(() => move(play, swaps, dice));
            Made++;
            var left = level.moves - lent;
            needed = Math.Max(needed, given - left + (level.isComplete ? 0 : 1));
            if (level.isComplete)
            {
                Needed = needed;
                IsWon = DoneAtLoss.Length == 0;
                MovesLeft = IsWon ? left : -1;
                return;
            }
            Waits.Add((player.Frames - before - LevelPlayer.QuietFrames) / 60f);
            if (left <= 0 && DoneAtLoss.Length == 0)
                DoneAtLoss = Done();
        }
        if (DoneAtLoss.Length == 0)
            DoneAtLoss = Done();            // lost with moves left: a clock ran out, or no move was possible

        List<SwapablePair>? Swaps() => Engine.Instance.GetAllSwapablePairs(level.currentGrid.activeRange);

        double[] Done() => [.. level.targets.Select(static target => Math.Min(1, (double)target.numElim / target.numReq))];
    }
}
