using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tolmira.Stage;

/// <summary>
/// The game's window: any size, the picture letterboxed into it and drawn at the window's own resolution.
/// Hands mouse and keys to the stage. F11 fills the screen.
/// </summary>
sealed unsafe class Window : IDisposable
{
    const float ShareOfScreen = 0.82f;              // a new window's: GNOME lets larger ones fill the screen
    const float Nearby = 60;                        // pixels of the picture: a click counts although the mouse has moved on that far
    const int LongestSwipe = 300;                   // milliseconds: the library recognises none that takes longer
    const int BetweenMonitorLooks = 1000;           // milliseconds: asking the system takes a while
    const int MostFollowed = 200;                   // pictures a second: a busy level leaves no time for more

    static readonly Dictionary<KeyboardKey, Key> keys = new()
    {
        [KeyboardKey.A] = Key.A, [KeyboardKey.B] = Key.B, [KeyboardKey.C] = Key.C, [KeyboardKey.Q] = Key.Q,
        [KeyboardKey.Escape] = Key.Escape, [KeyboardKey.KpEnter] = Key.KeypadEnter,
        [KeyboardKey.F1] = Key.F1, [KeyboardKey.F2] = Key.F2, [KeyboardKey.F3] = Key.F3, [KeyboardKey.F4] = Key.F4, [KeyboardKey.F5] = Key.F5,
    };

    const string NoScreen = "There is no screen to open a window on.", NoDriver = "The graphics driver offers no OpenGL 3.3, which the game draws with.";

    static readonly (string Sign, string Reason)[] lastWords =
    [
        ("Failed to initialize GLFW", NoScreen), ("Failed to determine Monitor", NoScreen),
        ("Error: 65542", NoDriver), ("Error: 65543", NoDriver), ("Error: 65545", NoDriver), ("WGL: Failed", NoDriver),
    ];

    readonly RunningStage stage;
    readonly Painter painter;
    readonly ShortTaps taps;
    ProcessorCanvas? canvas;
    Vector2 mouse = new(float.NaN), before;         // where it was seen last, and before that
    bool pressed, focused = true, seen;
    int x, y, width, height;                        // where the picture lies in the window, in the window's pixels
    // The monitors' places and sizes, as one number, when the window was last fitted to them: as a plain window, and while it filled a monitor.
    int monitors, monitorsCovered;
    int monitorsSeen;                               // the monitors' places and sizes, as one number, at the last look
    long watched, rated, pressedAt;                 // when the monitors were last looked at, when their rates were, and when the mouse went down

    public Window(RunningStage stage)
    {
        this.stage = stage;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.HiddenWindow | ConfigFlags.AlwaysRunWindow
            | ConfigFlags.VSyncHint | (OperatingSystem.IsMacOS() ? ConfigFlags.HighDpiWindow : 0));
        Raylib.InitWindow((int)picture.X / 2, (int)picture.Y / 2, stage.Options.Title);
        taps = new((nint)Raylib.GetWindowHandle());
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize((int)picture.X / 4, (int)picture.Y / 4);
        FillScreen();
        Raylib.SwapScreenBuffer();                                      // or the first picture would still have the old size
        painter = new(hasCard: !ProcessorCanvas.IsNeeded);
    }

    Vector2 picture => stage.Picture;

    /// <summary>Whether the player has closed the window.</summary>
    public bool Closed { get; private set; }
    public bool Hidden => Raylib.IsWindowMinimized();
    public int DrawCalls => painter.Calls;

    /// <summary>The highest rate of a monitor that the game follows, in pictures a second; 0 when it follows none.</summary>
    public int MonitorRate { get; private set; }

    /// <summary>How many pixels of the screen lie along one pixel of the game's picture.</summary>
    public float Density => height / picture.Y;

    /// <summary>
    /// Passes on what the player has done since the last call. Only the state at this moment is known,
    /// so it is called several times a frame: a quick swipe must not go lost between two looks.
    /// </summary>
    public void Listen()
    {
        Raylib.PollInputEvents();
        Closed |= Raylib.WindowShouldClose();
        FollowRate();
        FollowMonitors();
        Fit();
        ListenToMouse();
        while (Raylib.GetKeyPressed() is not 0 and var code)
        {
            if (code == (int)KeyboardKey.F11) ToggleFullScreen();
            else if (keys.TryGetValue((KeyboardKey)code, out var key)) stage.Type(key);
        }
    }

    static void ToggleFullScreen()
    {
        if (Desktops.ToggleFullScreen()) return;
        Raylib.ToggleBorderlessWindowed();
        if (OperatingSystem.IsWindows()) Raylib.ClearWindowState(ConfigFlags.TopmostWindow);        // or no other program could come before it
    }

    void ListenToMouse()
    {
        var position = Raylib.GetMousePosition();
        var (last, at) = (mouse, PlaceOf(position));
        var moved = at != last;
        mouse = at;
        if (moved) stage.Hover(at);
        if (Raylib.GetMouseWheelMove() is not 0 and var wheel) stage.Roll(wheel);

        bool down = Raylib.IsMouseButtonDown(MouseButton.Left);
        // Linux tells of every press, also of those that other windows get.
        var missed = taps.Missed(down) && (!OperatingSystem.IsLinux() || Raylib.IsCursorOnScreen() && focused);
        // By the time the game looks, a fast finger may be on the next piece, but the library keeps its way since the press, which tells where that
        // was. Once the mouse has moved on after its release, that way begins at the window's corner, and the place of the press can only be guessed.
        var way = Raylib.GetGestureDragVector() * new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        var movedOn = !down && Vector2.Distance(position, way) <= 1;
        if (missed || down && !pressed)
        {
            if (!movedOn) stage.Press(PlaceOf(position - way));
            else if (Vector2.Distance(before, at) <= Nearby) stage.Press(before);
            if (!movedOn && way != default) stage.Drag(at);
        }
        else if (pressed && moved && (!movedOn || WasSwipe(last))) stage.Drag(at);          // a flick may be over by then
        if (missed || pressed && !down) stage.Release();
        if (!pressed) pressedAt = Environment.TickCount64;
        pressed = down;
        before = last;

        bool focus = Raylib.IsWindowFocused();
        if (focused && !focus)
        {
            stage.CancelTouches();
            // Pictures that the card has taken leave 200 MB of garbage behind, which a game at rest has no reason to collect. Now nobody sees it
            // halt.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        }
        focused = focus;
    }

    /// <summary>
    /// Whether the press that has just ended was a swipe, asked when the mouse has already moved on after its release. On the board it nearly always
    /// was. Elsewhere the library recognises quick swipes, and a slower one counts only where something can be dragged.
    /// </summary>
    bool WasSwipe(Vector2 from)
    {
        var under = PointerModule.At(from);
        if (under is null && Camera.Main?.ToWorld(from) is { } world && TouchArea.At(new(world.X, world.Y)) != null) return true;
        if (Environment.TickCount64 - pressedAt < LongestSwipe) return Raylib.GetGestureDetected() >= Gesture.SwipeRight;
        return under is not null && PointerState.Receiver(under, PointerNews.Drag) != null;
    }

    /// <summary>The point of the game's picture that lies at a place in the window.</summary>
    Vector2 PlaceOf(Vector2 mouse)
    {
        mouse *= new Vector2((float)Raylib.GetRenderWidth() / Raylib.GetScreenWidth(), (float)Raylib.GetRenderHeight() / Raylib.GetScreenHeight());
        return new((mouse.X - x) / width * picture.X, (1 - (mouse.Y - y) / height) * picture.Y);
    }

    /// <summary>Makes room on the graphics card for a sheet whose pictures will soon be shown.</summary>
    public void Expect(Sheet sheet) => painter.Expect(sheet);

    public void Resize((int Width, int Height)? size)
    {
        if (size is { } wanted) Raylib.SetWindowSize(wanted.Width, wanted.Height);
        else FillScreen();
    }

    /// <summary>Shows what the brush has drawn in the window, and saves it as PNG when a path is given.</summary>
    public void Show(Brush brush, Color back, string? saveAs)
    {
        if (x > 0 || y > 0) Clear(default);
        if (canvas != null) canvas.Begin(width, height);
        else
        {
            Rlgl.Viewport(x, y, width, height);
            Rlgl.EnableScissorTest();
            Rlgl.Scissor(x, y, width, height);
        }
        Clear(back);
        Rlgl.DisableScissorTest();
        painter.Paint(brush, picture, upsideDown: canvas != null);
        canvas?.CopyTo(x, y);
        if (saveAs != null) Save(saveAs);
        if (!seen)
        {
            seen = true;                            // shown only now, with its size and its first picture, never as a black hole
            Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
            // The desktop may put the window on a smaller monitor: then it is fitted again.
            if (Raylib.GetMonitorCount() > 1) (monitors, watched) = (0, Environment.TickCount64);
        }
        Raylib.SwapScreenBuffer();
        if (!painter.HasCard) canvas ??= new();         // not before: to copy the first picture would only make it late
    }

    static void Clear(Color color)
    {
        Rlgl.ClearColor((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255), 255);
        Rlgl.ClearScreenBuffers();
    }

    void Save(string path)
    {
        var (all, down) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        SavePart(path, all, down, new(x, down - y - height, width, height));
    }

    /// <summary>Draws into a picture of that size, which the window doesn't show, and saves it as PNG.</summary>
    public void SaveOwn(Brush brush, Color back, string path, int wide, int high)
    {
        var frame = Rlgl.LoadFramebuffer();
        var texture = Rlgl.LoadTexture(null, wide, high, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.FramebufferAttach(frame, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, wide, high);
        Clear(back);
        painter.Paint(brush, picture, upsideDown: false);
        SavePart(path, wide, high, new(0, 0, wide, high));
        Rlgl.DisableFramebuffer();
        Rlgl.UnloadFramebuffer(frame);
        Rlgl.UnloadTexture(texture);
    }

    /// <summary>
    /// Saves a part of what has been drawn as PNG; <paramref name="wide"/> and <paramref name="high"/> are the size of the whole drawing.
    /// </summary>
    static void SavePart(string path, int wide, int high, Rectangle part)
    {
        var image = new Raylib_cs.Image
        {
            Data = Rlgl.ReadScreenPixels(wide, high), Width = wide, Height = high, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
        };
        Raylib.ImageCrop(ref image, part);
        using var type = new Utf8Buffer(".png");
        int size;
        var file = Raylib.ExportImageToMemory(image, type.AsPointer(), &size);
        File.WriteAllBytes(path, new ReadOnlySpan<byte>(file, size));
        Raylib.MemFree(file);
        Raylib.UnloadImage(image);
    }

    // The largest picture of the game's shape that the window holds, in its middle.
    void Fit()
    {
        int all = Raylib.GetRenderWidth(), down = Raylib.GetRenderHeight();
        var scale = Math.Min(all / picture.X, down / picture.Y);
        width = Math.Max(1, (int)MathF.Round(picture.X * scale));
        height = Math.Max(1, (int)MathF.Round(picture.Y * scale));
        (x, y) = ((all - width) / 2, (down - height) / 2);
    }

    void FillScreen()
    {
        monitors = monitorsCovered = monitorsSeen = Monitors();
        var (corner, screen) = Monitor;
        var size = Desktops.HaveWindows ? picture * (Math.Min(screen.X / picture.X, screen.Y / picture.Y) * ShareOfScreen) : screen;
        Place(corner + (screen - size) / 2, size);
        Fit();
    }

    void FollowRate()
    {
        var time = Environment.TickCount64;
        if (!painter.HasCard || time - rated < BetweenMonitorLooks) return;
        rated = time;
        MonitorRate = 0;
        for (var i = 0; i < Raylib.GetMonitorCount(); i++)
        {
            if (Raylib.GetMonitorWidth(i) == 0) continue;               // it has just gone: asked for its rate, the library crashes
            var rate = Raylib.GetMonitorRefreshRate(i);
            while (rate > MostFollowed) rate /= 2;                      // half the monitor's rate looks as even
            MonitorRate = Math.Max(MonitorRate, rate);
        }
    }

    /// <summary>Fits the window to its monitor when that has changed, so that it is neither too large nor out of sight.</summary>
    void FollowMonitors()
    {
        var time = Environment.TickCount64;
        // Desktops may let a window fly back to its place: it is looked at when it has arrived.
        if (Hidden || Raylib.IsWindowMaximized()) watched = time;
        if (time - watched < BetweenMonitorLooks || Raylib.GetMonitorCount() == 0) return;
        watched = time;
        var before = monitorsSeen;
        var now = monitorsSeen = Monitors();
        if (now != before || now == monitors && now == monitorsCovered) return;     // after a change the desktop first moves windows by itself
        var (corner, screen) = Monitor;
        Vector2 at = Raylib.GetWindowPosition(), size = new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        var covers = size == screen || Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
        ref var known = ref covers ? ref monitorsCovered : ref monitors;            // back from F11 it is fitted, too
        if (now == known) return;
        known = now;
        if (covers) Place(corner, screen);
        else if (Vector2.Clamp(at, corner, corner + screen - size) != at) FillScreen();
    }

    /// <summary>Corner and size of the monitor that the window is on.</summary>
    static (Vector2 Corner, Vector2 Size) Monitor
    {
        get
        {
            var monitor = Raylib.GetCurrentMonitor();
            return (Raylib.GetMonitorPosition(monitor), new(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor)));
        }
    }

    /// <summary>The places and sizes of all monitors as one number, to notice when any of them has changed.</summary>
    static int Monitors()
    {
        var all = new HashCode();
        for (var i = 0; i < Raylib.GetMonitorCount(); i++)
            all.Add((Raylib.GetMonitorPosition(i), Raylib.GetMonitorWidth(i), Raylib.GetMonitorHeight(i)));
        return all.ToHashCode();
    }

    static void Place(Vector2 at, Vector2 size)
    {
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)at.X, (int)at.Y);
    }

    // The library goes on after a failed start and crashes. Its last words before that are the only place to step in.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Hear(int level, sbyte* text, sbyte* values)
    {
        var said = Logging.GetLogMessage((nint)text, (nint)values);
        foreach (var (sign, reason) in lastWords)
        {
            if (!said.Contains(sign)) continue;
            Desktops.SayLast(RunningStage.Current.Options.Title, reason);
            Environment.Exit(1);
        }
    }

    public void Dispose()
    {
        taps.Dispose();
        canvas?.Dispose();
        painter.Dispose();
        Raylib.CloseWindow();
    }
}
