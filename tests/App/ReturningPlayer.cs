namespace Tolmira.Tests.App;

/// <summary>A player who starts the game on the same folder again and again, at dates of the test's choice.</summary>
sealed class ReturningPlayer : IDisposable
{
    public static readonly DateTime FirstDay = new(2025, 6, 10, 12, 0, 0);

    public readonly string folder = Directory.CreateTempSubdirectory("tolmira-player").FullName;

    /// <summary>One run, from the launch to the end of a frame after the player's doings.</summary>
    public void Run(DateTime date, Action<UserConfig>? play = null, bool killed = false)
    {
        var stage = new RunningStage(Game.Options with { FirstScene = null, DataFolder = folder, Date = date, Strict = true });
        stage.Step(1f / 60);
        UserConfig.Instance.Init();
        play?.Invoke(UserConfig.Instance);
        stage.Step(1f / 60);
        if (!killed)
            stage.Dispose();
    }

    public void Run(TimeSpan later, Action<UserConfig>? play = null) => Run(FirstDay + later, play);

    public string FileOf(string name) => Path.Combine(folder, name);

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
