using System.Runtime.InteropServices;

namespace Tolmira.Stage;

/// <summary>On Windows and Macs our answer to a press stands before the library's, and hands it on.</summary>
unsafe partial class ShortTaps
{
    const string ObjectiveC = "/usr/lib/libobjc.dylib";
    const int Answer = -4, LeftDown = 0x201;

    static bool heard;
    static nint answerMessage;                                                      // the library's answers
    static delegate* unmanaged<nint, nint, nint, void> answerMotion, answerPress;

    static void HearMessages(nint window) => answerMessage = Environment.Is64BitProcess
        ? SetWindowLongPtrW(window, Answer, &HearMessage)
        : SetWindowLongW(window, Answer, &HearMessage);

    [UnmanagedCallersOnly]
    static nint HearMessage(nint window, int message, nint first, nint second)
    {
        heard |= message == LeftDown;
        return CallWindowProcW(answerMessage, window, message, first, second);
    }

    static void HearPresses()
    {
        var view = objc_getClass("GLFWContentView");
        answerMotion = method_getImplementation(class_getInstanceMethod(view, sel_registerName("mouseMoved:")));
        answerPress = method_setImplementation(class_getInstanceMethod(view, sel_registerName("mouseDown:")), &HearPress);
    }

    [UnmanagedCallersOnly]
    static void HearPress(nint view, nint name, nint press)
    {
        heard = true;
        // Macs tell only the active window of motions: a click that brings the game back would count where the mouse was when it left.
        answerMotion(view, name, press);
        answerPress(view, name, press);
    }

    [LibraryImport("user32.dll")]
    private static partial nint SetWindowLongPtrW(nint window, int what, delegate* unmanaged<nint, int, nint, nint, nint> now);
    [LibraryImport("user32.dll")]
    private static partial nint SetWindowLongW(nint window, int what, delegate* unmanaged<nint, int, nint, nint, nint> now);
    [LibraryImport("user32.dll")] private static partial nint CallWindowProcW(nint answer, nint window, int message, nint first, nint second);

    [LibraryImport(ObjectiveC, StringMarshalling = StringMarshalling.Utf8)] private static partial nint objc_getClass(string name);
    [LibraryImport(ObjectiveC, StringMarshalling = StringMarshalling.Utf8)] private static partial nint sel_registerName(string name);
    [LibraryImport(ObjectiveC)] private static partial nint class_getInstanceMethod(nint type, nint name);
    [LibraryImport(ObjectiveC)] private static partial delegate* unmanaged<nint, nint, nint, void> method_getImplementation(nint method);
    [LibraryImport(ObjectiveC)]
    private static partial delegate* unmanaged<nint, nint, nint, void> method_setImplementation(nint method, delegate* unmanaged<nint, nint, nint, void> now);
}
