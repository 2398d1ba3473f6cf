using System.Buffers.Binary;
using System.Diagnostics;
using System.Drawing;
using System.Runtime.InteropServices;

namespace Tolmira.Tests.EndToEnd;

/// <summary>An X screen that nobody sees, with a mouse of its own. Where somebody works, theirs stays untouched.</summary>
sealed class VirtualScreen : IDisposable
{
    const string X11 = "libX11.so.6", XTest = "libXtst.so.6";
    const int LeftButton = 1, Longs = 32;

    public readonly Size size;
    public readonly string name;

    readonly string folder = Directory.CreateTempSubdirectory("tolmira-screen").FullName;
    readonly Process server;
    readonly nint connection;

    public VirtualScreen(int width, int height)
    {
        size = new(width, height);
        server = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", $"{width}x{height}x24", "-fbdir", folder, "-nolisten", "tcp", "-terminate"])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        server.BeginErrorReadLine();
        name = $":{server.StandardOutput.ReadLine()}";
        connection = XOpenDisplay(name);
        Assert.True(connection != 0, $"The virtual screen did not start, or there is none at \"{name}\".");
    }

    public void MoveMouse(Point to)
    {
        XTestFakeMotionEvent(connection, -1, to.X, to.Y, 0);
        XFlush(connection);
    }

    public void Press(bool down)
    {
        XTestFakeButtonEvent(connection, LeftButton, down ? 1 : 0, 0);
        XFlush(connection);
    }

    /// <summary>Closes all windows, as the cross in their frames does.</summary>
    public void CloseWindows()
    {
        const int clientMessage = 33;
        ForEachWindow(window =>
        {
            var message = new nint[24];                         // type, serial, sent, connection, window, kind, format, data
            (message[0], message[4], message[5], message[6], message[7]) = (clientMessage, window, Atom("WM_PROTOCOLS"), Longs, Atom("WM_DELETE_WINDOW"));
            XSendEvent(connection, window, 0, 0, message);
        });
    }

    /// <summary>Tells all windows that they are minimised, as a desktop does.</summary>
    public void MinimiseWindows()
    {
        const int iconic = 3;
        ForEachWindow(window => XChangeProperty(connection, window, Atom("WM_STATE"), Atom("WM_STATE"), Longs, 0, [iconic, 0], 2));
    }

    void ForEachWindow(Action<nint> act)
    {
        XQueryTree(connection, XDefaultRootWindow(connection), out _, out _, out var windows, out var count);
        for (var i = 0; i < count; i++)
            act(Marshal.ReadIntPtr(windows, i * nint.Size));
        XFree(windows);
        XFlush(connection);
    }

    nint Atom(string name) => XInternAtom(connection, name, 0);

    /// <summary>What is on the screen, a number for each pixel.</summary>
    public ReadOnlySpan<int> Picture
    {
        get
        {
            // The server keeps the picture in a file: a header of big-endian numbers, colour tables, the pixels.
            const int colours = 19 * 4, colourSize = 12;
            var file = File.ReadAllBytes(Path.Combine(folder, "Xvfb_screen0"));
            var start = Number(0) + Number(colours) * colourSize;
            return MemoryMarshal.Cast<byte, int>(file.AsSpan(start, size.Width * size.Height * 4));

            int Number(int at) => BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(at));
        }
    }

    /// <summary>Saves what is on the screen as a plain bitmap.</summary>
    public void SavePicture(string path)
    {
        const int header = 54, infoHeader = 40, planesAndBits = 1 | 32 << 16;
        using var file = new BinaryWriter(File.Create(path));
        file.Write("BM"u8);
        foreach (var number in new[] { header + size.Width * size.Height * 4, 0, header, infoHeader, size.Width, -size.Height, planesAndBits, 0, 0, 0, 0, 0, 0 })
            file.Write(number);
        file.Write(MemoryMarshal.AsBytes(Picture));
    }

    public void Dispose()
    {
        if (connection != 0)
            XCloseDisplay(connection);
        server.Kill();
        server.WaitForExit();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [DllImport(X11)] static extern nint XOpenDisplay([MarshalAs(UnmanagedType.LPStr)] string name);
    [DllImport(X11)] static extern int XCloseDisplay(nint connection);
    [DllImport(X11)] static extern int XFlush(nint connection);
    [DllImport(X11)] static extern int XFree(nint memory);
    [DllImport(X11)] static extern nint XInternAtom(nint connection, [MarshalAs(UnmanagedType.LPStr)] string name, int onlyKnown);
    [DllImport(X11)] static extern nint XDefaultRootWindow(nint connection);
    [DllImport(X11)] static extern int XQueryTree(nint connection, nint window, out nint root, out nint parent, out nint children, out uint count);
    [DllImport(X11)] static extern int XSendEvent(nint connection, nint window, int propagate, nint mask, nint[] message);
    [DllImport(X11)] static extern int XChangeProperty(nint connection, nint window, nint name, nint type, int format, int how, nint[] values, int count);
    [DllImport(XTest)] static extern int XTestFakeMotionEvent(nint connection, int screen, int x, int y, nuint delay);
    [DllImport(XTest)] static extern int XTestFakeButtonEvent(nint connection, uint button, int down, nuint delay);
}
