using System.Globalization;

namespace Tolmira.Bench;

/// <summary>What the levels of a band should be like for newcomers, and what lies outside.</summary>
/// <param name="Wins">Games that newcomers win, in percent.</param>
/// <param name="HintWins">The fewest games, in percent, that somebody who follows the hints wins.</param>
/// <param name="Left">Moves left in the median game; −1 is a loss. For easy levels the upper limit is a percentage of all moves.</param>
/// <param name="Close">The fewest games that end narrowly, in percent.</param>
sealed record LevelAim((int Least, int Most) Wins, int HintWins, (int Least, int Most) Left, int Close)
{
    const double MeanWait = 2.6, MeanWaitWithBalloons = 3, MeanWaitWithBelts = 4, LongestWait = 15;
    const int LongWaits = 5, LongWaitsWithBelts = 10;
    const int OpeningMoves = 12, MovesLater = 5;
    const int SeedsApart = 15;              // percentage points: ten are allowed, five more may be chance

    static readonly Dictionary<LevelBand, LevelAim> Aims = new()
    {
        [LevelBand.Easy] = new((80, 95), 80, (0, 40), 10),
        [LevelBand.Middle] = new((62, 80), 70, (3, 7), 20),
        [LevelBand.Hard] = new((48, 62), 55, (-1, 3), 20),
        [LevelBand.Gate] = new((35, 48), 45, (-1, -1), 20),
        [LevelBand.Puzzle] = new((10, 35), 0, (-1, 0), 0),
    };

    public static IEnumerable<string> Outside(LevelBand band, LevelFigures level)
    {
        var aim = Aims[band];
        var faults = new List<string>();
        Within("newcomers win {0} %", level.Newcomers.Won, aim.Wins.Least, aim.Wins.Most);
        Within("who follows the hints wins {0} %", level.Hints.Won, aim.HintWins, 100);
        var mostLeft = band == LevelBand.Easy ? (int)Math.Ceiling(aim.Left.Most / 100.0 * level.Newcomers.MiddleMoves) : aim.Left.Most;
        Within("the middle game has {0} moves left", level.Newcomers.Left, aim.Left.Least, mostLeft);
        Within("{0} % of the games are close", level.Newcomers.Close, aim.Close, 100);
        if (band == LevelBand.Puzzle)
            return faults;
        Within("the mean wait is {0} s", level.Newcomers.MeanWait, 0, level.HasBelts ? MeanWaitWithBelts : level.HasBalloons ? MeanWaitWithBalloons : MeanWait);
        Within("{0} % of the waits are over 6 s", level.Newcomers.LongWaits, 0, level.HasBelts ? LongWaitsWithBelts : LongWaits);
        Within("the longest wait is {0} s", level.Newcomers.LongestWait, 0, LongestWait);
        Within("it opens with {0} moves", level.Newcomers.OpeningMoves, OpeningMoves, int.MaxValue);
        Within("later there are as few as {0} moves", level.Newcomers.MovesLater, MovesLater, int.MaxValue);
        Within("its seeds are {0} points apart", level.Newcomers.SeedsApart, 0, SeedsApart);
        return faults;

        void Within(string what, double value, double least, double most)
        {
            if (value >= least && value <= most)
                return;
            var wanted = value < least ? $"at least {least}" : $"at most {most}";
            faults.Add(string.Create(CultureInfo.InvariantCulture, $"{string.Format(CultureInfo.InvariantCulture, what, Math.Round(value, 1))}, {wanted} wanted"));
        }
    }
}
