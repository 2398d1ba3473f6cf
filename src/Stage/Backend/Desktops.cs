using System.Runtime.InteropServices;

namespace Tolmira.Stage;

/// <summary>What kind of screen the window opens on.</summary>
static class Desktops
{
    const string X11 = "libX11.so.6";

    /// <summary>
    /// False on a bare Linux screen, where no program gives windows a frame to move and close them by: there a game has the screen to itself.
    /// </summary>
    public static bool HaveWindows
    {
        get
        {
            if (!OperatingSystem.IsLinux()) return true;
            var screen = XOpenDisplay(0);
            if (screen == 0) return true;
            var manager = XGetSelectionOwner(screen, XInternAtom(screen, "WM_S0", 0));
            XCloseDisplay(screen);
            return manager != 0;
        }
    }

    [DllImport(X11)] static extern nint XOpenDisplay(nint name);
    [DllImport(X11)] static extern int XCloseDisplay(nint screen);
    [DllImport(X11)] static extern nint XInternAtom(nint screen, [MarshalAs(UnmanagedType.LPStr)] string name, int onlyKnown);
    [DllImport(X11)] static extern nint XGetSelectionOwner(nint screen, nint atom);
}
