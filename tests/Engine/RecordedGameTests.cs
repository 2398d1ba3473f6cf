namespace Tolmira.Tests;

/// <summary>
/// Games that were played once: the same seed and the same moves must give the same board after every round. They guard
/// the whole engine at once. After a change that is meant to play differently, RECORD_GAMES=$PWD/tests/Engine/Games ./test
/// writes them anew.
/// </summary>
public class RecordedGameTests
{
    [Theory]
    [InlineData("plain", 3, true)]
    [InlineData("crowded", 10, false)]
    [InlineData("walls-and-teleporter", 13, false)]
    [InlineData("small", 1, false)]
    public void The_same_moves_give_the_same_game(string name, int seed, bool best)
    {
        if (Environment.GetEnvironmentVariable("RECORD_GAMES") is { Length: > 0 } folder)
        {
            File.WriteAllText(Path.Combine(folder, name + ".txt"), Play(seed, player => player.PlayMove(best)));
            return;                             // the next build brings the new games along, to compare with
        }

        var recorded = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Engine", "Games", name + ".txt")).ReplaceLineEndings("\n");
        Queue<string> moves = new(recorded.Split("\n\n").Skip(1).Select(static round => round[..round.IndexOf('\n')]));
        Assert.Equal(recorded, Play(seed, player => moves.TryDequeue(out var move) && Repeat(player, move)));
    }

    /// <summary>The opening board, then each move with the board that it leaves.</summary>
    static string Play(int seed, Func<LevelPlayer, bool> move)
    {
        using var stage = Boards.Stage(seed);
        var level = new LevelController { level = new LevelModel(RandomLevels.Create(seed), 0) };
        new SceneObject("Level").Add(level);
        var player = new LevelPlayer(stage, level, seed);
        List<string> rounds = [Boards.Text(Engine.Instance.grid, RandomLevels.Legend)];
        while (level.IsOperatable(false) && move(player))
            rounds.Add($"{player.LastMove}\n{Boards.Text(Engine.Instance.grid, RandomLevels.Legend)}");
        return string.Join("\n\n", rounds);
    }

    static bool Repeat(LevelPlayer player, string move)
    {
        switch (move.Split(' '))
        {
            case [var cell]:
                player.Tap(Cell(cell));
                break;
            case [var booster, var cell] when Enum.TryParse(booster, out PropsType type) && char.IsLetter(booster[0]):
                player.UseBooster(type, Cell(cell));
                break;
            case [var from, var to]:
                player.Swap(Cell(from), Cell(to));
                break;
        }
        return true;
    }

    static CellModel Cell(string place)
    {
        int[] numbers = [.. place.Split(',').Select(int.Parse)];
        return Engine.Instance.grid.GetCellAt(numbers[0], numbers[1])!;
    }
}
