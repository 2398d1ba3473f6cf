/*
 * Plays levels with three kinds of player and prints a Markdown table of the outcome. Run picks
 * the levels, and Read parses and checks their maps; one fault in any of them ends the run with
 * exit code 1 before a game is played. The games then run in parallel as one ordered stream, which
 * Run takes apart again by level and player, so both sides must count in the same order.
 * PlayerFigures and LevelFigures sum up the games, Row formats them, and LevelAim.Outside supplies
 * the complaints below the table.
 */
using System.Globalization;

namespace Tolmira.Bench;

/// <summary>
/// How hard the levels are: three players play each of them many times, all seeds in turn, and the table beside the levels
/// says how it went and what lies outside the level's band. It reads the maps as they stand, and writes the same table again
/// when neither they nor the game's rules have changed.
/// </summary>
static class Balance
{
    const string Levels = "content/levels", Table = Levels + "/balance.md";

    /// <summary>
    /// The order counts: Run hands the figures to LevelFigures by position, as newcomer, hints and
    /// robot. The newcomer's large random number is cut down to a valid index in Swap.
    /// </summary>
    static readonly (string Name, int Games, PlayedLevel.Move Move)[] Players =
    [
        ("newcomer", 200, static (level, swaps, dice) => Swap(level, swaps, dice.Next(2) == 0 ? 0 : dice.Next(int.MaxValue))),
        ("follows hints", 100, static (level, swaps, _) => Swap(level, swaps, 0)),
        ("robot", 50, static (level, _, _) => LevelRobot.DoSimSwap(level)),
    ];

    /// <summary>
    /// Must stay below Players: static fields are initialised in the order of the text, and this
    /// one reads Players[0].
    /// </summary>
    static readonly string Heading = $"""
        # How hard the levels are

        Written by `./play --balance`, which plays every level {Players[0].Games} times as a newcomer, and less often with the other
        players. `./play --balance 4 7 20-25` shows just these levels and writes nothing.

        The **newcomer** takes the game's hint or any other valid swap, as a coin falls; the second one always **follows hints**;
        the **robot** looks for what the targets need. Of each stand here: games won, then the moves left in the middle game and
        in the worst tenth (– is a loss). All else is the newcomer's:

        - **close**: games won with three moves or fewer, or lost with 85 % of every target done
        - **wait**: seconds from a move to the next one on average, the share over 6 s, and the longest
        - **open**: possible moves at the start, and the fewest later
        - **needed**: moves with which 50, 75 and 90 % win (– for more than twice as many as the level gives)
        - **lost with**: how much of each target lost games had done
        - **seeds**: games won by seed, which should be alike

        A line below the table tells what lies outside a level's band.


        """;

    /// <param name="numbers">Levels or spans of them to play and show alone; without any the whole table is written anew.</param>
    public static int Run(string[] numbers)
    {
        // Cuts off the five letters of "level" and sorts by number, so that level 10 comes after
        // level 9 and not after level 1.
        var all = Directory.GetFiles(Levels, "level*.txt").Select(static file => int.Parse(Path.GetFileNameWithoutExtension(file)[5..])).Order();
        var wanted = numbers.SelectMany(Span).ToHashSet();
        var broken = new List<string>();
        // ToList makes all the reading happen here; a lazy query would leave the list of broken
        // maps empty when it is tested below.
        var maps = all.Where(level => wanted.Count == 0 || wanted.Contains(level)).Select(level => Read(level, broken)).OfType<DrawnLevel>().ToList();
        if (broken.Count > 0)
        {
            Console.Error.WriteLine(string.Join('\n', broken));
            return 1;
        }
        // Nothing is played until the enumerator below asks for it. Each level yields 350 games:
        // 200, 100 and 50. AsOrdered keeps them in that order although they end in another, and
        // NotBuffered lets a level's row appear before the later levels are done. The last
        // argument caps a game at twice the level's moves, lent ones included.
        var games = maps
            .SelectMany(map => Players.SelectMany(player => Enumerable.Range(0, player.Games).Select(game => (map, player, game))))
            .AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(static one => new PlayedLevel(one.map.Config(), one.game, one.player.Move, 2 * one.map.Moves));
        var outside = new List<string>();
        var text = new StringWriter();
        Write("| level | band | moves | newcomer | follows hints | robot | close | wait | open | needed | lost with | seeds |");
        Write("|--:|---|--:|---|---|---|--:|---|---|---|---|---|");
        // One enumerator serves all levels, each call of Take going on where the one before
        // stopped.
        using var played = games.GetEnumerator();
        foreach (var map in maps)
        {
            // ToArray takes the games at once and in the order of Players, before anything else
            // moves the enumerator.
            var figures = Players.Select(player => new PlayerFigures(Take(player.Games))).ToArray();
            // Belts and balloons are found by searching the map's text, upper and lower case being
            // distinct. They decide which limits for waiting LevelAim applies.
            var level = new LevelFigures(figures[0], figures[1], figures[2], map.Drawn.Contains("conveyor") || map.Drawn.Contains("rug "), map.Drawn.Contains("Climber"));
            Write(Row(map, level));
            outside.AddRange(LevelAim.Outside(map.Map.band, level).Select(fault => $"- level {map.Number}, {map.Map.band.ToString().ToLowerInvariant()}: {fault}"));
        }
        // The empty line ends the Markdown table, so that the list after it isn't read as more
        // rows.
        Write("");
        outside.ForEach(Write);
        if (wanted.Count == 0)
            File.WriteAllText(Table, Heading + text);
        return 0;

        // Running out of games would mean that the counts here and in the query differ, hence the
        // exception instead of a short list.
        List<PlayedLevel> Take(int count) => [.. Enumerable.Range(0, count).Select(_ => played.MoveNext() ? played.Current : throw new InvalidOperationException())];

        // Keeps each line for the file as well, there with a bare line feed, so that the table has
        // the same bytes on every system.
        void Write(string line)
        {
            Console.WriteLine(line);
            text.Write(line + "\n");
        }
    }

    static IEnumerable<int> Span(string numbers)
    {
        // "20-25" splits into two ends and gives Range(20, 6). "7" has a single part, which is
        // both first and last, and gives Range(7, 1). The smaller number has to come first.
        var ends = numbers.Split('-');
        int first = int.Parse(ends[0], CultureInfo.InvariantCulture), last = int.Parse(ends[^1], CultureInfo.InvariantCulture);
        return Enumerable.Range(first, last - first + 1);
    }

    sealed record DrawnLevel(int Number, string Drawn, LevelMap Map)
    {
        /// <summary>
        /// Kept as text, which Config parses anew for each game, so that games on different threads
        /// don't share a parsed tree.
        /// </summary>
        readonly string entry = Map.entry.ToJsonString(), seeds = Map.seeds.ToJsonString();

        public int Moves => Map.entry["moves"]!.GetValue<int>();

        public TolmiraJSONObject Seeds => TolmiraJSON.Deserialize(seeds, false)!;

        /// <summary>Reads a new configuration from the map: every game gets its own.</summary>
        public LevelConfig Config()
        {
            var config = new LevelConfig(TolmiraJSON.Deserialize(entry, false)!);
            config.SetSeeds(Seeds["seeds"]);
            return config;
        }
    }

    /// <summary>Reads and checks a level's map; null when it has faults, which then stand in <paramref name="broken"/>.</summary>
    static DrawnLevel? Read(int number, List<string> broken)
    {
        var file = $"{Levels}/level{number}.txt";
        try
        {
            // A MapFault from here on becomes a line in the list, and the other maps are still
            // read. Other exceptions, such as for an unreadable file, end the run.
            var drawn = File.ReadAllText(file);
            var level = new DrawnLevel(number, drawn, LevelMap.Read(number, drawn));
            var faults = Faults(level);
            broken.AddRange(faults.Select(fault => $"{file}: {fault}"));
            return faults.Count == 0 ? level : null;
        }
        catch (MapFault fault)
        {
            broken.Add(fault.At(0, file).Message);
            return null;
        }
    }

    static List<string> Faults(DrawnLevel map)
    {
        // Isn't passed on, but stays open until the check has returned.
        using var stage = new RunningStage(new());
        return LevelCheck.Faults(map.Config(), map.Seeds);
    }

    static string Row(DrawnLevel map, LevelFigures level)
    {
        var newcomers = level.Newcomers;
        // The line breaks only make the template readable; Replace joins its pieces to one row, as
        // a Markdown table needs. A level without lost games leaves the cell for its targets
        // empty.
        return string.Create(CultureInfo.InvariantCulture, $"""
            | {map.Number} | {map.Map.band.ToString().ToLowerInvariant()} | {map.Moves}
             | {Games(newcomers)} | {Games(level.Hints)} | {Games(level.Robot)}
             | {newcomers.Close:0} %
             | {newcomers.MeanWait:0.0} · {newcomers.LongWaits:0} % · {newcomers.LongestWait:0}
             | {newcomers.OpeningMoves} · {newcomers.MovesLater}
             | {Moves(newcomers.Needed(0.5))} · {Moves(newcomers.Needed(0.75))} · {Moves(newcomers.Needed(0.9))}
             | {string.Join(", ", newcomers.DoneAtLoss().Select(Percent))}
             | {string.Join(", ", newcomers.WonBySeed.Select(Percent))} |
            """).Replace("\n", "");

        static string Games(PlayerFigures player) => $"{Percent(player.Won)} · {Moves(player.Left)} · {Moves(player.LeftInWorstTenth)}";

        // Null, from Needed, and −1, from a lost game, both fail the pattern and become a dash,
        // while 0 is a real number of moves.
        static string Moves(int? moves) => moves is >= 0 and var number ? number.ToString(CultureInfo.InvariantCulture) : "–";

        // Expects a value from 0 to 100, not a fraction: 62.4 becomes "62 %".
        static string Percent(double share) => string.Create(CultureInfo.InvariantCulture, $"{share:0} %");
    }

    /// <summary>
    /// Makes the valid swap with this number, 0 being the one that the game would hint at; where there is none it sets off a special piece.
    /// </summary>
    static void Swap(LevelController level, List<SwapablePair>? swaps, int choice)
    {
        // PlayedLevel looks up the swaps before each move and passes them in; null means that
        // there are none.
        if (swaps is null)
        {
            Engine.Instance.TriggerBombByClick(level.level.currentGrid.BombToTap!);
            return;
        }
        // The remainder fits any number to the list: with 7 swaps, 16 picks index 2, and 0 stays
        // the first.
        var swap = swaps[choice % swaps.Count];
        (level.swapActiveCell, level.swapPassiveCell) = (swap.activeCell, swap.passiveCell);
        // Takes no arguments, so both cells must be set before.
        level.DoSwap();
    }
}
