namespace Tolmira.Tests;

public class ExceptionLoggerTests
{
    [Fact]
    public void Errors_of_this_run_are_written_and_nothing_else()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var file = Path.Combine(folder, "exceptionLog.txt");
        File.WriteAllText(file, "an earlier run");
        using (var stage = new RunningStage(new() { DataFolder = folder }))
        {
            Log.On = false;
            new SceneObject("Log").Add(new ExceptionLogger());
            stage.Step(0);
            Log.Write(LogKind.Warning, "a warning");
            Log.Write(LogKind.Error, "a fault");
            new SceneObject("Faulty").Add(new Faulty());
            stage.Step(0);
            Assert.Equal(2, Lines().Count(line => line.StartsWith("Logged at: ")));      // there at once, whatever happens next
        }
        Assert.Contains(" - Log Desc: a fault -Trace: ", Lines()[0]);
        Assert.Single(Lines(), line => line.EndsWith(" - Type: Error"));         // a trace has lines of its own
        Assert.EndsWith(" - Type: Exception", Lines()[^1]);
        Directory.Delete(folder, recursive: true);

        string[] Lines()
        {
            using var reader = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
            return reader.ReadToEnd().TrimEnd('\n').Split('\n');
        }
    }

    /// <summary>The player's progress is read before the first frame is done.</summary>
    [Fact]
    public void Lost_progress_is_in_the_file_that_a_player_sends()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllText(Path.Combine(folder, "player.json"), "damaged");
        using (var stage = new RunningStage(Game.Options with { DataFolder = folder }))
            stage.Step(0);
        Assert.Contains("player.broken-1.json", File.ReadAllText(Path.Combine(folder, "exceptionLog.txt")));
        Directory.Delete(folder, recursive: true);
    }

    sealed class Faulty : Component
    {
        protected internal override void WhenStarted() => throw new InvalidOperationException("broken");
    }
}
