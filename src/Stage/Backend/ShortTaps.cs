using System.Runtime.InteropServices;

namespace Tolmira.Stage;

/// <summary>
/// Finds taps that are too short for the library, which only tells how a button stands now: touch screens, remote desktops and the touchpads of Macs
/// send press and release at once. On Windows and Macs we hear each press before the library does. On Linux the system remembers it; one that is held
/// and that the library never sees was taken by the desktop, to move the window for instance, and doesn't count.
/// </summary>
sealed unsafe partial class ShortTaps : IDisposable
{
    const string X11 = Desktops.X11, Xi = "libXi.so.6";
    const int LeftButton = 1;
    const int Underway = 30;                        // milliseconds: the library may learn of a press that much later than we do
    const int AllMasters = 1, RawPress = 15, RawRelease = 16, RawTouch = 22, RawTouchEnd = 24;

    readonly nint screen;                           // on Linux a connection of our own, for the library reads its events away
    bool went, isDown;
    long since;                                     // when the button went down
    int fingers;                                    // on the touch screen now

    /// <param name="window">The library's window, as the system knows it.</param>
    public ShortTaps(nint window)
    {
        if (OperatingSystem.IsWindows()) HearMessages(window);
        if (OperatingSystem.IsMacOS()) HearPresses();
        if (!NativeLibrary.TryLoad(Xi, out _) || (screen = Desktops.OpenScreen()) == 0) return;
        int major = 2, minor = 2, wanted = 1 << RawPress | 1 << RawRelease;
        if (XIQueryVersion(screen, &major, &minor) != 0) return;
        if (minor >= 2) wanted |= 1 << RawTouch | 1 << RawTouchEnd;             // a finger presses no button, and older screens know of none
        var mask = new EventMask { Device = AllMasters, Length = sizeof(int), Bits = (byte*)&wanted };
        XISelectEvents(screen, Desktops.RootOf(screen), &mask, 1);
        XFlush(screen);
    }

    /// <summary>
    /// Whether the button has gone down and up and the library doesn't tell of it. On Linux we wait one call to be sure: the library may learn of a
    /// press that much later than we do.
    /// </summary>
    /// <param name="seen">Whether the library says that the button is down.</param>
    public bool Missed(bool seen)
    {
        if (screen == 0)
        {
            (var pressed, heard) = (heard, false);
            return pressed && !seen;
        }
        var (missed, held) = (went && !seen && !isDown, isDown);
        if (missed) went = false;
        ReadEvents();
        if (!held) since = Environment.TickCount64;
        if (seen || isDown && Environment.TickCount64 - since > Underway) went = false;
        return missed;
    }

    void ReadEvents()
    {
        while (XPending(screen) > 0)
        {
            Event it;
            XNextEvent(screen, &it);
            if (XGetEventData(screen, &it) == 0) continue;
            switch (it.Kind)
            {
                case RawTouch:
                    isDown = true;
                    went |= fingers++ == 0;                                     // the mouse follows the first finger alone, not one that joins it
                    break;
                case RawTouchEnd:
                    isDown = false;
                    fingers = Math.Max(fingers - 1, 0);
                    break;
                case var kind when it.Data->Button == LeftButton:
                    isDown = kind == RawPress;
                    went |= isDown;
                    break;
            }
            XFreeEventData(screen, &it);
        }
    }

    public void Dispose()
    {
        if (screen != 0) Desktops.CloseScreen(screen);
    }

    struct EventMask { public int Device, Length; public byte* Bits; }

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Event { [FieldOffset(36)] public int Kind; [FieldOffset(48)] public RawEvent* Data; }

    [StructLayout(LayoutKind.Explicit)]
    struct RawEvent { [FieldOffset(56)] public int Button; }

    [LibraryImport(X11)] private static partial int XFlush(nint screen);
    [LibraryImport(X11)] private static partial int XPending(nint screen);
    [LibraryImport(X11)] private static partial int XNextEvent(nint screen, Event* it);
    [LibraryImport(X11)] private static partial int XGetEventData(nint screen, Event* it);
    [LibraryImport(X11)] private static partial void XFreeEventData(nint screen, Event* it);
    [LibraryImport(Xi)] private static partial int XIQueryVersion(nint screen, int* major, int* minor);
    [LibraryImport(Xi)] private static partial int XISelectEvents(nint screen, nint window, EventMask* masks, int count);
}
