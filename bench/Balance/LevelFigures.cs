namespace Tolmira.Bench;

/// <summary>What many games of one level come to.</summary>
sealed record LevelFigures(PlayerFigures Newcomers, PlayerFigures Hints, PlayerFigures Robot, bool HasBelts, bool HasBalloons);

/// <summary>The games of one player. Shares are in percent, waits in seconds.</summary>
sealed class PlayerFigures
{
    const float LongWait = 6;

    readonly List<PlayedLevel> games;
    readonly List<int> left;
    readonly List<float> waits;

    public PlayerFigures(List<PlayedLevel> games)
    {
        this.games = games;
        left = [.. games.Select(static game => game.MovesLeft).Order()];
        waits = [.. games.SelectMany(static game => game.Waits)];
        Won = Share(games, static game => game.IsWon);
        WonBySeed = [.. games.GroupBy(static game => game.Seed).OrderBy(static seed => seed.Key).Select(static seed => Share([.. seed], static game => game.IsWon))];
    }

    public double Won { get; }
    public List<double> WonBySeed { get; }
    public double SeedsApart => WonBySeed.Max() - WonBySeed.Min();
    public double Close => Share(games, static game => game.IsClose);

    /// <summary>Moves left in the median game; −1 is a loss.</summary>
    public int Left => At(left, 0.5);
    public int LeftInWorstTenth => At(left, 0.1);

    /// <summary>All moves of the median game, made and left, with those that watches gave.</summary>
    public int MiddleMoves => At([.. games.Select(static game => game.Made + Math.Max(0, game.MovesLeft)).Order()], 0.5);

    public double MeanWait => waits.Count == 0 ? 0 : waits.Average();
    public double LongWaits => waits.Count == 0 ? 0 : Share(waits, static wait => wait > LongWait);
    public double LongestWait => waits.DefaultIfEmpty().Max();

    public int OpeningMoves => At([.. games.Select(static game => game.OpeningMoves).Order()], 0.5);

    /// <summary>The fewest moves that were possible at any time after the first one, leaving out the unluckiest tenth of the games.</summary>
    public int MovesLater => At([.. games.Select(static game => game.FewestMovesLater).Order()], 0.1);

    /// <summary>The number of moves with which this share of the games is won; null when it is more than were tried.</summary>
    public int? Needed(double share) =>
        At([.. games.Select(static game => game.Needed ?? int.MaxValue).Order()], share) is < int.MaxValue and var moves ? moves : null;

    /// <summary>How much of each target was reached in lost games on average, in percent.</summary>
    public IEnumerable<double> DoneAtLoss()
    {
        var lost = games.FindAll(static game => !game.IsWon);
        return lost.Count == 0 ? [] : lost[0].DoneAtLoss.Select((_, target) => 100 * lost.Average(game => game.DoneAtLoss[target]));
    }

    static int At(List<int> sorted, double share) => sorted[Math.Min((int)(sorted.Count * share), sorted.Count - 1)];

    static double Share<T>(List<T> all, Predicate<T> holds) => 100.0 * all.FindAll(holds).Count / all.Count;
}
