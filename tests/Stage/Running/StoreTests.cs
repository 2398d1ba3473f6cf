using System.Text;

namespace Tolmira.Tests.Stage;

public sealed class StoreTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("store-test-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    string Player => Path.Combine(folder, "player.json");

    RunningStage Begin(bool quiet = false)
    {
        var stage = new RunningStage(new() { Strict = true, DataFolder = folder, Checksum = static text => $"{text.Length}-{text.Sum(static letter => letter * 7 % 1009)}" });
        if (quiet) Log.On = false;
        return stage;
    }

    void Save(params (string Key, int Value)[] values)
    {
        using var stage = Begin();
        foreach (var (key, value) in values)
        {
            Store.Set(key, value);
            stage.Step(0);
        }
    }

    [Fact]
    public void Values_are_there_at_once_and_after_a_restart_and_another_type_reads_as_missing()
    {
        using (Begin())
        {
            Store.Set("coins", 2000);
            Store.Set("share", 2f);
            Store.Set("odd", float.NaN);
            Store.Set("name", "Zoë \"7\"\n\0");
            Store.Set("gone", 1);
            Store.Remove("gone");
            Assert.Equal(2000, Store.Int("coins"));
        }
        using (Begin())
        {
            Assert.Equal((2000, 2f, "Zoë \"7\"\n\0"), (Store.Int("coins"), Store.Float("share"), Store.Text("name")));
            Assert.True(float.IsNaN(Store.Float("odd")));
            Assert.Equal((7, 7f, "none"), (Store.Int("share", 7), Store.Float("coins", 7), Store.Text("coins", "none")));
            Assert.Equal((true, false), (Store.Has("coins"), Store.Has("gone")));
            Store.Set("coins", "many");
            Assert.Equal((0, "many"), (Store.Int("coins"), Store.Text("coins")));
            Store.Clear();
            Assert.False(Store.Has("name"));
        }
        using (Begin()) Assert.False(Store.Has("name"));
    }

    [Fact]
    public void It_is_written_at_the_end_of_a_frame_that_changed_it_and_only_then()
    {
        using var stage = Begin();
        Store.Set("a", 1);
        Store.Remove("none");
        Assert.False(File.Exists(Player));
        stage.Step(0);
        Assert.True(File.Exists(Player));
        File.Delete(Player);
        Store.Set("a", 1);
        stage.Step(0);
        Assert.False(File.Exists(Player));
    }

    [Theory]
    [InlineData("")]
    [InlineData("cut")]
    [InlineData("long")]
    [InlineData("[1, 2]")]
    [InlineData("{}")]
    [InlineData("null")]
    [InlineData("""{ "whole": { "a": 1.5 }, "real": {}, "text": {} }""")]
    [InlineData("""{ "whole": { "a": 1 }, "real": {}, "text": { "b": null } }""")]
    public void A_damaged_file_is_kept_aside_and_the_last_good_copy_used(string damage)
    {
        Save(("a", 1), ("a", 2));
        var whole = File.ReadAllText(Player);
        var damaged = damage switch { "cut" => whole[..(whole.Length / 2)], "long" => whole.PadRight(1_000_001), _ => damage };
        File.WriteAllText(Player, damaged);
        using var stage = Begin(quiet: true);
        var lines = new List<string>();
        Log.Written += (kind, text, _) => lines.Add($"{kind} {text}");
        Assert.Equal(1, Store.Int("a"));
        Assert.Contains("player.json", Assert.Single(lines));
        Assert.Equal(damaged, File.ReadAllText(Path.Combine(folder, "player.broken-1.json")));
        Store.Set("a", 3);
        stage.Step(0);
        stage.Dispose();
        using (Begin()) Assert.Equal(3, Store.Int("a"));
    }

    [Fact]
    public void Values_changed_by_others_give_way_to_a_good_copy_and_count_where_there_is_none()
    {
        Save(("a", 1), ("a", 2));
        var changed = File.ReadAllText(Player).Replace("\"a\": 2", "\"a\": 7");
        File.WriteAllText(Player, changed);
        using (Begin(quiet: true)) Assert.Equal((1, false), (Store.Int("a"), Store.BeganAnew));
        Assert.Equal(changed, File.ReadAllText(Path.Combine(folder, "player.broken-1.json")));

        File.Delete(Path.Combine(folder, "player.before.json"));
        File.WriteAllText(Player, changed);
        using (Begin(quiet: true)) Assert.Equal(7, Store.Int("a"));
        // Saved before there were checksums, and by an editor that marks its files.
        File.WriteAllText(Player, """{ "whole": { "a": 3 }, "real": {}, "text": {} }""", Encoding.UTF8);
        using (Begin()) Assert.Equal(3, Store.Int("a"));
    }

    [Fact]
    public void Without_any_good_copy_it_begins_anew_says_so_and_keeps_them_all()
    {
        Save(("a", 1), ("a", 2));
        foreach (var name in new[] { "player.json", "player.before.json" }) File.WriteAllText(Path.Combine(folder, name), "lost");
        using (Begin(quiet: true)) Assert.Equal((true, 0), (Store.BeganAnew, Store.Int("a")));
        Assert.Equal(2, Directory.GetFiles(folder, "player.broken-*").Length);
        using (Begin()) Assert.False(Store.BeganAnew);
    }

    [Fact]
    public void A_write_that_was_cut_off_harms_nothing_and_a_whole_one_without_successor_counts()
    {
        Save(("a", 1), ("a", 2));
        File.WriteAllText(Path.Combine(folder, "player.new.json"), "{ \"whole\": {");
        using (Begin()) Assert.Equal(2, Store.Int("a"));
        File.Move(Player, Path.Combine(folder, "player.new.json"), overwrite: true);
        using (Begin()) Assert.Equal(2, Store.Int("a"));
    }

    [Theory]
    [InlineData("3", "2", "1", 3)]
    [InlineData("2", "3", "1", 3)]          // could be written, but not put in its place
    [InlineData("", "1", "2", 2)]           // an old one lies about
    [InlineData("1", "", "3", 1)]           // brought back from a backup
    [InlineData("/", "", "3", 3)]
    [InlineData("3", "", "/", 3)]
    public void Of_several_whole_files_the_newest_counts_and_the_game_can_save(string own, string unfinished, string before, int expected)
    {
        var saved = new Dictionary<string, string> { [""] = "{" };
        for (var value = 1; value <= 3; value++)
        {
            Save(("a", value));
            saved[$"{value}"] = File.ReadAllText(Player);
        }
        foreach (var (name, left) in new[] { ("player.json", own), ("player.new.json", unfinished), ("player.before.json", before) })
        {
            File.Delete(Path.Combine(folder, name));
            if (left == "/") Directory.CreateDirectory(Path.Combine(folder, name));
            else File.WriteAllText(Path.Combine(folder, name), saved[left]);
        }
        using (var stage = Begin(quiet: true))
        {
            Assert.Equal(expected, Store.Int("a"));
            Store.Set("b", 1);
            stage.Step(0);
            Assert.True(Store.IsKept);
        }
        using (Begin(quiet: true)) Assert.Equal((expected, 1), (Store.Int("a"), Store.Int("b")));
    }

    [Fact]
    public void Killed_at_any_moment_it_has_lost_nothing_older_than_the_last_frame()
    {
        const int Kills = 15;
        var moments = new Random(7);
        for (var kill = 0; kill < Kills; kill++)
        {
            using var writer = KilledWriter.Start(folder);
            var last = int.Parse(writer.StandardOutput.ReadLine()!);
            Thread.Sleep(TimeSpan.FromMilliseconds(moments.NextDouble() * 30));
            writer.Kill();
            // A line that was cut off doesn't count.
            foreach (var line in writer.StandardOutput.ReadToEnd().Split('\n')[..^1]) last = int.Parse(line);
            writer.WaitForExit();

            using (Begin())
            {
                Assert.InRange(Store.Int("frame"), last, last + 1);
                Assert.Equal(Store.Int("frame"), Store.Int("same frame"));
            }
            Assert.Empty(Directory.GetFiles(folder, "*broken*"));
        }
    }

    [Fact]
    public void When_the_disk_refuses_it_says_so_once_and_writes_later()
    {
        using var stage = Begin(quiet: true);
        var lines = 0;
        Log.Written += (_, _, _) => lines++;
        var obstacle = Directory.CreateDirectory(Path.Combine(folder, "player.new.json"));
        Store.Set("a", 1);
        stage.Step(0.5f, 10);
        Assert.Equal((1, false, false), (lines, File.Exists(Player), Store.IsKept));
        obstacle.Delete();
        stage.Step(0.5f, 3);
        Assert.True(File.Exists(Player) && Store.IsKept);
    }

    [Fact]
    public async Task A_second_game_on_the_same_folder_is_refused_unless_the_first_is_just_ending()
    {
        using var first = Begin();
        using var second = Begin();
        Assert.True(first.Desktop.ClaimFolder(patience: 0));
        Assert.False(second.Desktop.ClaimFolder(patience: 0.1));
        var claim = Task.Run(() => second.Desktop.ClaimFolder(patience: 60));
        await Task.Delay(100);
        Assert.False(claim.IsCompleted);
        first.Dispose();
        Assert.True(await claim);
    }

    [Fact]
    public void Without_a_folder_to_write_to_the_game_runs_and_says_once_that_progress_will_be_lost()
    {
        var obstacle = Path.Combine(folder, "file");
        File.WriteAllText(obstacle, "");
        using var stage = new RunningStage(new() { Strict = true, DataFolder = Path.Combine(obstacle, "data") });
        Log.On = false;
        var lines = new List<string>();
        Log.Written += (kind, text, _) => lines.Add($"{kind} {text}");
        Assert.True(stage.Desktop.ClaimFolder(patience: 0));
        Store.Set("a", 1);
        stage.Step(0, 3);
        Assert.Equal(1, Store.Int("a"));
        Assert.StartsWith("Warning Progress can't be saved", Assert.Single(lines));
        Assert.False(Store.IsKept);
    }
}
