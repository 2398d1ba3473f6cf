using System.Collections.Concurrent;
using System.Diagnostics;
using System.Drawing;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

namespace Tolmira.Tests.EndToEnd;

/// <summary>
/// The built program, reached by nothing but the mouse on its window. As a developer's game it says on the console where it
/// stands and what is in reach: that takes the place of the player's eyes.
/// </summary>
sealed class PlayedGame : IDisposable
{
    const int Patience = 90, LongestFarewell = 30, SecondTry = 5;           // seconds; a machine with much else to do is slow
    const int FingerDown = 120;                                 // milliseconds

    readonly VirtualScreen screen;
    readonly Process program;
    readonly BlockingCollection<string> said = [];
    readonly ConcurrentQueue<string> errors = [];
    string now = "";

    /// <param name="soundService">Where the sound service listens; null for the machine's own, if there is one.</param>
    public PlayedGame(VirtualScreen screen, string dataFolder, string? soundService = null)
    {
        this.screen = screen;
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Tolmira"), ["--dev"]) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = screen.name;
        start.Environment["XDG_DATA_HOME"] = dataFolder;
        if (soundService != null)
            start.Environment["PULSE_SERVER"] = soundService;
        start.Environment["LP_NUM_THREADS"] = "2";              // drawing without a graphics card leaves the other tests their share
        program = Process.Start(start)!;
        program.OutputDataReceived += (_, line) =>
        {
            if (line.Data?.Contains("In reach: ") == true)
                said.Add(line.Data);
        };
        program.ErrorDataReceived += (_, line) =>
        {
            if (line.Data is { } error)
                errors.Enqueue(error);
        };
        program.BeginOutputReadLine();
        program.BeginErrorReadLine();
    }

    /// <summary>The scene, and what the player has.</summary>
    public string Standing => now.Split("In reach: ")[0];

    /// <summary>Waits until the game names one of the signs, and answers the first that it does.</summary>
    public string WaitFor(params string[] signs)
    {
        for (var waited = Stopwatch.StartNew(); ; Listen(seconds: 0.5f))
        {
            if (signs.FirstOrDefault(now.Contains) is { } sign)
                return sign;
            if (program.HasExited)
                Fail($"The game has ended with {program.ExitCode}");
            if (waited.Elapsed.TotalSeconds > Patience)
                Fail($"Nothing came for {Patience} seconds");
        }

        void Fail(string what)
        {
            var picture = Path.Combine(AppContext.BaseDirectory, "end-to-end.bmp");
            screen.SavePicture(picture);
            Assert.Fail($"{what}, while the test waited for \"{string.Join("\" or \"", signs)}\".\nIt last said: {now}\nIts errors: {string.Join('\n', errors)}\nIts picture: {picture}");
        }
    }

    /// <summary>Presses whichever of the buttons is in reach, or makes the swap that the game knows, until the game names the sign.</summary>
    public void Use(string until, params string[] things)
    {
        string[] signs = [until, .. things.Select(static thing => $"{thing} (")];
        while (WaitFor(signs) is var thing && thing != until)
        {
            var before = now;
            var places = Regex.Matches(now[now.IndexOf(thing)..].Split("), ")[0], @"(\d+), (\d+)");
            Drag(PlaceOf(places[0]), PlaceOf(places[^1]));
            for (var waited = Stopwatch.StartNew(); now == before && waited.Elapsed.TotalSeconds < SecondTry;)
                Listen(seconds: 0.5f);
        }
    }

    /// <summary>
    /// Taps a place, in no time at all, as a remote desktop does; or drags to another one, as slowly as a hand. A slow frame may still miss the
    /// hand.
    /// </summary>
    void Drag(Point from, Point to)
    {
        var time = from == to ? 0 : FingerDown;
        screen.MoveMouse(from);
        screen.Press(down: true);
        Thread.Sleep(time);
        screen.MoveMouse(to);
        Thread.Sleep(time);
        screen.Press(down: false);
    }

    /// <summary>Clicks a button while the game hangs: it misses how the mouse is let go, and finds it elsewhere when it runs again.</summary>
    public void ClickInHitch(string button)
    {
        const int stop = 19, goOn = 18;
        WaitFor($"{button} (");
        screen.MoveMouse(PlaceOf(Regex.Match(now, $@"{button} \((\d+), (\d+)")));
        screen.Press(down: true);
        Thread.Sleep(FingerDown * 5);                           // until the game has seen it
        kill(program.Id, stop);
        screen.Press(down: false);
        screen.MoveMouse(new(screen.size.Width / 2, screen.size.Height / 2));
        Thread.Sleep(FingerDown);
        kill(program.Id, goOn);
    }

    /// <summary>Where on the screen a place lies that the game has named. Its picture is in the middle, as large as it fits.</summary>
    Point PlaceOf(Match place)
    {
        const float width = 1920, height = 1080;
        var (across, down) = (int.Parse(place.Groups[1].Value), int.Parse(place.Groups[2].Value));
        var scale = Math.Min(screen.size.Width / width, screen.size.Height / height);
        return new((int)(screen.size.Width / 2 + (across - width / 2) * scale), (int)(screen.size.Height / 2 + (down - height / 2) * scale));
    }

    /// <summary>Waits for the game to say something, for so many seconds at most, and reads on to its newest line.</summary>
    void Listen(float seconds)
    {
        for (var wait = TimeSpan.FromSeconds(seconds); said.TryTake(out var line, wait); wait = default)
            now = line;
    }

    /// <summary>Waits until the game has ended, in whatever way it was asked to, and checks that it did so without an error.</summary>
    public void WaitForEnd()
    {
        Assert.True(program.WaitForExit(TimeSpan.FromSeconds(LongestFarewell)), $"The game still runs {LongestFarewell} seconds after it was closed.");
        program.WaitForExit();                                  // and all of its last words are read
        Assert.Equal(0, program.ExitCode);
        Assert.DoesNotContain(errors, error => error.Contains("Exception") || error.StartsWith("Error"));
    }

    /// <summary>Ends the game as the system does when it shuts down.</summary>
    public void Terminate() => kill(program.Id, signal: 15);

    public void Dispose()
    {
        if (!program.HasExited)
            program.Kill();
        program.Dispose();
    }

    [DllImport("libc")] static extern int kill(int process, int signal);
}
