using System.Runtime.InteropServices;

namespace Tolmira.Stage;

/// <summary>What the system offers around the game's window: a console, message boxes, a window manager.</summary>
static class Desktops
{
    public const string X11 = "libX11.so.6";
    const int ParentProcess = -1, ErrorBox = 0x10;
    const int ClientMessage = 33, ToManager = 0x180000, Toggle = 2, Program = 1;

    /// <summary>Lets a developer's game write to the console that it was started from: Windows gives a program with a window none.</summary>
    public static void ShareConsole()
    {
        if (OperatingSystem.IsWindows()) AttachConsole(ParentProcess);
    }

    /// <summary>Tells the player why the game can't go on: on the console and, on Windows, where players have none, in a message box.</summary>
    public static void SayLast(string title, string words)
    {
        Console.Error.WriteLine(words);
        if (OperatingSystem.IsWindows()) MessageBoxW(0, words, title, ErrorBox);
    }

    /// <summary>
    /// False on a Linux screen without a window manager: there windows have no frame to move and close them by, so a game has the screen to itself.
    /// </summary>
    public static bool HaveWindows
    {
        get
        {
            var screen = OpenScreen();
            if (screen == 0) return true;
            var manager = XGetSelectionOwner(screen, XInternAtom(screen, "WM_S0", 0));
            CloseScreen(screen);
            return manager != 0;
        }
    }

    /// <summary>
    /// Asks the window manager to let the active window fill its monitor, or to give it back its place. False where none can be asked,
    /// as on Windows.
    /// </summary>
    public static bool ToggleFullScreen()
    {
        var screen = HaveWindows ? OpenScreen() : 0;
        if (screen == 0) return false;
        XGetInputFocus(screen, out var window, out _);
        XSendEvent(screen, RootOf(screen), 0, ToManager, new Message
        {
            Kind = ClientMessage, Window = window, Type = XInternAtom(screen, "_NET_WM_STATE", 0), Bits = 32,
            Deed = Toggle, State = XInternAtom(screen, "_NET_WM_STATE_FULLSCREEN", 0), From = Program,
        });
        CloseScreen(screen);
        return true;
    }

    /// <summary>A connection of our own to the screen of X; 0 where there is none, as on Windows.</summary>
    public static nint OpenScreen() => OperatingSystem.IsLinux() && NativeLibrary.TryLoad(X11, out _) ? XOpenDisplay(0) : 0;

    public static void CloseScreen(nint screen) => XCloseDisplay(screen);

    /// <summary>The window behind all others, which hears what concerns the whole screen.</summary>
    public static nint RootOf(nint screen) => XDefaultRootWindow(screen);

    [DllImport("kernel32.dll")] static extern int AttachConsole(int process);
    [DllImport("user32.dll", CharSet = CharSet.Unicode)] static extern int MessageBoxW(nint window, string words, string title, int kind);

    [DllImport(X11)] static extern nint XOpenDisplay(nint name);
    [DllImport(X11)] static extern int XCloseDisplay(nint screen);
    [DllImport(X11)] static extern nint XInternAtom(nint screen, [MarshalAs(UnmanagedType.LPStr)] string name, int onlyKnown);
    [DllImport(X11)] static extern nint XGetSelectionOwner(nint screen, nint atom);
    [DllImport(X11)] static extern int XGetInputFocus(nint screen, out nint window, out int back);
    [DllImport(X11)] static extern nint XDefaultRootWindow(nint screen);
    [DllImport(X11)] static extern int XSendEvent(nint screen, nint to, int toAll, nint listeners, in Message it);

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Message
    {
        [FieldOffset(0)] public int Kind;
        [FieldOffset(32)] public nint Window;
        [FieldOffset(40)] public nint Type;
        [FieldOffset(48)] public int Bits;
        [FieldOffset(56)] public nint Deed;
        [FieldOffset(64)] public nint State;
        [FieldOffset(80)] public nint From;
    }
}
