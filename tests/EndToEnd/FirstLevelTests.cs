using System.Net.Sockets;

namespace Tolmira.Tests.EndToEnd;

/// <summary>The real program in a window, played by mouse.</summary>
public sealed class FirstLevelTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tolmira-end-to-end").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [ScreenFact]
    public void The_first_level_is_won_by_mouse_and_its_star_is_there_the_next_time()
    {
        using var screen = new VirtualScreen(960, 600);         // not the picture's shape: the mouse must hit all the same
        string left;
        using (var game = new PlayedGame(screen, folder))
        {
            game.WaitFor("HomeScene: level 1, stars 0");
            Assert.True(screen.Picture.ToArray().Distinct().Count() > 1000, "The home screen is blank.");
            game.ClickInHitch("Play");
            game.WaitFor("LevelScene");
            game.Use(until: "level 2, stars 1", "swap", "Play on");     // one game in 300 takes more moves than the level gives
            game.Use(until: "Continue (", "Skip");              // the bonus for the moves that are left takes its time
            game.Use(until: "HomeScene: level 2, stars 1", "Continue");
            left = game.Standing;
            screen.CloseWindows();
            game.WaitForEnd();
        }
        using var hangingService = new Socket(AddressFamily.Unix, SocketType.Stream, default);
        var sound = Path.Combine(folder, "sound");
        hangingService.Bind(new UnixDomainSocketEndPoint(sound));
        hangingService.Listen();                                // and never answer: a game ends without it
        foreach (var isMinimised in new[] { false, true })
            using (var game = new PlayedGame(screen, folder, $"unix:{sound}"))
            {
                game.WaitFor(left);
                if (isMinimised)
                {
                    screen.MinimiseWindows();
                    Thread.Sleep(500);                          // until it knows
                }
                game.Terminate();
                game.WaitForEnd();
            }
    }
}

/// <summary>A test that needs a screen of its own, which only X can give it.</summary>
sealed class ScreenFactAttribute : FactAttribute
{
    public ScreenFactAttribute()
    {
        if (!OperatingSystem.IsLinux())
            Skip = "It plays on a virtual X screen, which Windows and macOS don't have.";
    }
}
