using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Tolmira.Stage;

public sealed partial class RunningStage
{
    const double Look = 0.002;                  // seconds between two looks at the mouse while a frame waits
    const int Nap = 100;                        // milliseconds between two looks at a window that is minimised
    const double LongestFarewell = 2.5;         // seconds that a closed game may take to end while the next one is started already

    // Frames are due a little more often than the monitor shows pictures, and wait for it: so it alone sets the pace. Macs don't let
    // them wait; there one in many is dropped.
    static readonly double ahead = OperatingSystem.IsMacOS() ? 1.002 : 1.02;

    /// <summary>How large the game's picture is.</summary>
    internal Vector2 Picture { get => field == default ? Options.Picture : field; set; }

    DrawList? drawList;
    string? pictureFile;
    (string Path, int Width, int Height)? ownPicture;

    /// <summary>The window; null before the first frame is done, and for a stage that runs without one.</summary>
    internal Window? Window { get; private set; }
    internal Speaker? Speaker { get; private set; }
    /// <summary>Called for every voice that begins, with or without a sound device, so that others can measure the sound.</summary>
    internal Action<Voice>? Listener { get; set; }

    /// <summary>Opens a window and runs frames until the player closes it or <see cref="Tolmira.Stage.Desktop.Quit"/> is called.</summary>
    public void Run()
    {
        current = this;
        Desktop.HasPlayer = true;
        if (OperatingSystem.IsWindows())
            AppDomain.CurrentDomain.UnhandledException += (_, it) => Desktops.SayLast(Options.Title, ((Exception)it.ExceptionObject).Message);
        if (!Desktop.ClaimFolder(LongestFarewell))
        {
            Console.Error.WriteLine($"{Options.Title} is already running.");
            Environment.ExitCode = 1;
            if (Options.SecondScene is not { } told) return;
            Desktop.LeaveFolder();
            Scenes.Load(told, hold: false);
        }
        using var ended = CloseOn(PosixSignal.SIGTERM);
        using var interrupted = CloseOn(PosixSignal.SIGINT);
        using var hungUp = CloseOn(PosixSignal.SIGHUP);
        Clock.FollowsMachine = Options.Date is null;
        using var speaker = Speaker = new();
        var brush = new Brush();
        long last = Stopwatch.GetTimestamp(), due = last;
        var firstFrame = Task.Run(() => Begin(brush));
        using var window = new Window(this);
        firstFrame.GetAwaiter().GetResult();
        Window = window;                                // only now: the first frame must not reach for it
        speaker.Open();
        window.Listen();
        Draw(window, brush);
        Post(ShowIcon);                                 // the first picture doesn't wait for it
        while (!Desktop.Leaving && !window.Closed)
        {
            window.Listen();
            var seconds = (float)Stopwatch.GetElapsedTime(last).TotalSeconds;
            last = Stopwatch.GetTimestamp();
            if (window.Hidden)
            {
                StandStill(seconds);
                speaker.Update(onlyMusic: true);
                Thread.Sleep(Nap);
                continue;
            }
            Frame(Math.Min(seconds, LongestFrame), seconds);
            Draw(window, brush);
            speaker.Update();
            window.Listen();                            // the library first tells what came while it drew, and the rest when asked again
            due = Math.Max(due + FrameLength(window), Stopwatch.GetTimestamp());
            for (var rest = Rest(due); rest > 0 && !window.Closed; rest = Rest(due))
            {
                Thread.Sleep(TimeSpan.FromSeconds(Math.Min(rest, Look)));
                window.Listen();
            }
        }
        (Window, Speaker) = (null, null);
    }

    // The system takes its time to open a window. Meanwhile the first frame runs, which needs none, and its picture is laid out once,
    // so that all that draws it is compiled when the window is there.
    void Begin(Brush brush)
    {
        current = this;
        try
        {
            Assets.ReadFirst();
            Clock.CountFrom((DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds);
            Frame(0, 0);
            Arrange().Draw(brush);
        }
        finally { current = null; }
    }

    /// <summary>Lets only real time pass, in place of a frame, while the window is minimised.</summary>
    internal void StandStill(float seconds)
    {
        Clock.Advance(0, seconds);
        RunPosted();                                    // the system may ask the game to go
        Desktop.SayMinimised();
    }

    void ShowIcon()
    {
        if (Options.Icon is { } icon && !OperatingSystem.IsMacOS() && Assets.Texture(icon) is { } drawn) WindowIcon.Show(drawn.Read());
    }

    // Ends the game as usual when the system asks for it.
    PosixSignalRegistration CloseOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, asked =>
    {
        asked.Cancel = true;
        Post(Tolmira.Stage.Desktop.Quit);
    });

    long FrameLength(Window window) => (long)(Stopwatch.Frequency / (Math.Max(Desktop.FrameRate, window.MonitorRate) * ahead));

    static double Rest(long due) => (due - Stopwatch.GetTimestamp()) / (double)Stopwatch.Frequency;

    void Draw(Window window, Brush brush)
    {
        var list = Arrange();
        if (ownPicture is var (path, width, height))
        {
            brush.Density = height / Picture.Y;
            list.Draw(brush);
            window.SaveOwn(brush, Camera.Main?.Back ?? default, path, width, height);
            ownPicture = null;
        }
        brush.Density = window.Density;
        list.Draw(brush);
        window.Show(brush, Camera.Main?.Back ?? default, pictureFile);
        pictureFile = null;
    }

    /// <summary>What a drawing would show now, back to front.</summary>
    public IReadOnlyList<Drawable> Drawn() => Arrange().Shown();

    internal DrawList Arrange()
    {
        drawList ??= new(this);
        drawList.Collect();
        return drawList;
    }

    /// <summary>Saves the window's next picture as a PNG file.</summary>
    public void SavePicture(string path) => pictureFile = path;

    /// <summary>Draws the next picture once more beside the window, in a size of its own, and saves it as PNG.</summary>
    public void SavePicture(string path, int width, int height) => ownPicture = (path, width, height);
}
