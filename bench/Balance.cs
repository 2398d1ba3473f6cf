using System.Globalization;
using Tolmira.Tests;

namespace Tolmira.Bench;

/// <summary>
/// How hard the levels are: three players play each of them many times, all seeds in turn, and the table beside the levels
/// says how often they win and with how many moves left. It reads the maps as they stand, and writes the same table again
/// when neither they nor the game's rules have changed.
/// </summary>
static class Balance
{
    const int Plays = 200;
    const string Levels = "content/levels", Table = Levels + "/balance.md";

    static readonly string Heading = $"""
        # How hard the levels are

        Written by `./play --balance`, which plays every level {Plays} times with each of three players. `./play --balance 4 7`
        shows just these levels and writes nothing.

        The **newcomer** takes the game's hint or any other valid swap, as a coin falls; the second one always **follows hints**;
        the **robot** looks for what the targets need. Of each stand here: games won, then the moves left in the middle game and
        in the worst tenth (– is a loss). The last column has the newcomer's wins by seed, which should be alike.


        """;

    delegate void Move(LevelController level, Random dice);

    static readonly (string Name, Move Move)[] Players =
    [
        ("newcomer", static (level, dice) => Swap(level, dice.Next(2) == 0 ? 0 : dice.Next(int.MaxValue))),
        ("follows hints", static (level, _) => Swap(level, 0)),
        ("robot", static (level, _) => LevelRobot.DoSimSwap(level)),
    ];

    /// <param name="numbers">Levels to play and show alone; without any the whole table is written anew.</param>
    public static int Run(string[] numbers)
    {
        int[] levels = numbers.Length > 0 ? [.. numbers.Select(int.Parse)]
            : [.. Directory.GetFiles(Levels, "level*.txt").Select(static file => int.Parse(Path.GetFileNameWithoutExtension(file)[5..])).Order()];
        var rows = levels.AsParallel().AsOrdered().WithDegreeOfParallelism(2).Select(Row).ToList();
        var table = string.Join('\n', [
            $"| level | moves | {string.Join(" | ", Players.Select(static player => player.Name))} | seeds |",
            $"|--:|--:|{string.Concat(Enumerable.Repeat("---|", Players.Length))}---|",
            .. rows,
            "",
        ]);
        Console.Write(table);
        if (numbers.Length == 0)
            File.WriteAllText(Table, Heading + table);
        return 0;
    }

    static string Row(int number)
    {
        var map = LevelMap.Read(number, File.ReadAllText($"{Levels}/level{number}.txt"));
        string entry = map.entry.ToJsonString(), seeds = map.seeds.ToJsonString();
        var games = Players.Select(player => Enumerable.Range(0, Plays).Select(game => Play(player.Move, game, entry, seeds)).ToList()).ToList();
        var bySeed = games[0].GroupBy(static game => game.Seed).OrderBy(static seed => seed.Key).Select(Won);
        return $"| {number} | {map.entry["moves"]} | {string.Join(" | ", games.Select(Summary))} | {string.Join(", ", bySeed)} |";
    }

    static string Summary(List<Game> games)
    {
        var left = games.Select(static game => game.MovesLeft).Order().ToList();
        return $"{Won(games)} · {Moves(left[Plays / 2])} · {Moves(left[Plays / 10])}";

        static string Moves(int left) => left < 0 ? "–" : left.ToString(CultureInfo.InvariantCulture);
    }

    static string Won(IEnumerable<Game> games) => string.Create(CultureInfo.InvariantCulture, $"{games.Average(static game => game.MovesLeft >= 0 ? 100 : 0):0} %");

    /// <param name="MovesLeft">−1 for a lost game.</param>
    readonly record struct Game(int Seed, int MovesLeft);

    static Game Play(Move move, int game, string entry, string seeds)
    {
        using var stage = Boards.Stage(game);
        var config = new LevelConfig(TolmiraJSON.Deserialize(entry, false)!);
        config.SetSeeds(TolmiraJSON.Deserialize(seeds, false)!["seeds"]);
        var level = new SceneObject("Level").Add(new LevelController { level = new LevelModel(config, config.seeds![game % config.seeds.Count].seedId) });
        var player = new LevelPlayer(stage, level);
        var dice = new Random(game);
        while (level.IsOperatable(false))
            player.Play(() => move(level, dice));
        return new(level.level.seedId, level.level.isComplete ? level.levelLog.moveStepLeft : -1);
    }

    /// <summary>Makes one of the valid swaps, the best of which the game would hint at.</summary>
    static void Swap(LevelController level, int choice)
    {
        var board = level.level.currentGrid;
        if (Engine.Instance.GetAllSwapablePairs(board.activeRange) is { } swaps)
        {
            var swap = swaps[choice % swaps.Count];
            (level.swapActiveCell, level.swapPassiveCell) = (swap.activeCell, swap.passiveCell);
            level.DoSwap();
        }
        else
            Engine.Instance.TriggerBombByClick(board.GetSortedBombs()[0]);
    }
}
