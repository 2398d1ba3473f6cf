using System.Text;

namespace Tolmira.Tests;

/// <summary>
/// Plays a short game of every level, with good moves, odd ones and boosters. Without a window it must run as players see it, to the frame, and the
/// rules must stay as they are. After a change that is meant to play differently, RECORD_GAMES=$PWD/tests/Engine/Games ./test writes the games anew.
/// </summary>
public class SameGameTests
{
    const int Moves = 10;

    /// <summary>Every level with its game, played without views, for both tests.</summary>
    static readonly Lazy<(Level Level, string Game)[]> unseen = new(static () =>
        [.. Levels().AsParallel().AsOrdered().Select(static level => (level, level.Play(shown: false)))]);

    [Fact]
    public void Levels_play_alike_whether_they_are_seen_or_not() =>
        Assert.Empty(unseen.Value.AsParallel().Where(static it => it.Level.Play(shown: true) != it.Game).Select(static it => it.Level.Id).Order());

    /// <summary>Levels drawn anew since the recording are passed over, as long as most are known.</summary>
    [Fact]
    public void Levels_play_as_before()
    {
        var games = unseen.Value.Select(static it => $"{it.Level.Id} {Hash(it.Level.Entry + it.Level.File)} {Hash(it.Game)}").ToList();
        if (Environment.GetEnvironmentVariable("RECORD_GAMES") is { Length: > 0 } folder)
        {
            File.WriteAllLines(Path.Combine(folder, "levels.txt"), games);
            return;                             // the next build brings the new games along, to compare with
        }

        var recorded = File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "Engine", "Games", "levels.txt")).ToHashSet();
        var maps = recorded.Select(MapOf).ToHashSet();
        var same = games.FindAll(game => maps.Contains(MapOf(game)));
        var others = same.FindAll(game => !recorded.Contains(game)).Select(static game => game[..game.IndexOf(' ')]).ToList();
        Assert.True(others.Count == 0, $"play differently: levels {string.Join(", ", others)}; if that is meant, record the games anew");
        Assert.True(same.Count > games.Count / 2, "most levels are new: record their games");

        static string MapOf(string game) => game[..game.LastIndexOf(' ')];
    }

    sealed record Level(int Id, string Entry, string File)
    {
        /// <summary>
        /// Each move with the frame, the targets and the board that it leads to. A win ends the game: what follows takes time only where it is seen.
        /// </summary>
        public string Play(bool shown)
        {
            using var stage = new RunningStage(Game.Options with { FirstScene = null, Strict = true, Seed = Id });
            var config = new LevelConfig(TolmiraJSON.Deserialize(Entry, false)!);
            config.SetSeeds(TolmiraJSON.Deserialize(File, false)!["seeds"]);
            var level = new LevelModel(config, config.seeds![0].seedId);
            var play = new LevelController { level = level, board = shown ? new("Board") : null! };
            new SceneObject("Level").Add(play);
            if (shown)
                ShownBoard.ShowEffects(play);
            var player = new LevelPlayer(stage, play, Id) { SkipsBonus = true };
            var text = new StringBuilder();
            for (var move = 0; move < Moves && play.IsOperatable(false) && player.PlayMove(best: move % 2 == 0) && !level.isComplete; move++)
            {
                text.Append($"{player.LastMove} {player.Frames} {Chance.Int(0, int.MaxValue)}");
                foreach (var target in level.targets)
                    text.Append($" {target.numElim}/{target.numReq}");
                foreach (var cell in level.currentGrid.ActiveCells())
                    text.Append($" {CellWord.Of(cell):x}");
                text.Append('\n');
            }
            return text.ToString();
        }
    }

    static List<Level> Levels()
    {
        using var stage = new RunningStage(Game.Options with { FirstScene = null, Strict = true, Seed = 1 });
        GameConfig.Instance.Load();
        return [.. GameConfig.Instance.GetConfig("DataAllLevel-levels")!.RequireList("levels").Select(static entry =>
            new Level(entry!.GetInt("id", 0), TolmiraJSON.Serialize(entry, true), Assets.Text("Data/level" + entry.GetInt("id", 0))!))];
    }

    static string Hash(string text) => Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..12];
}
