using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tolmira.Stage;

/// <summary>
/// The canvas to draw on where the processor stands in for a graphics card. The processor fills upright pictures several times faster when there is
/// no depth buffer and colours lie as blue, green, red. No window offers that, so the picture is drawn here and copied. It lies upside down, like the
/// window's own pixels in memory: the copy is then a plain one.
/// </summary>
sealed unsafe partial class ProcessorCanvas : IDisposable
{
    /// <summary>
    /// The most quads in one call where the processor draws. The driver splits longer ones, and then finds no upright pictures in them.
    /// </summary>
    public const int QuadsAtOnce = 170;

    const string Graphics = "libGL.so.1";

    const int Texture2D = 0x0DE1, Rgba = 0x1908, Bgra = 0x80E1, Bytes = 0x1401, Colours = 0x4000, Renderer = 0x1F01;
    const uint From = 0x8CA8, To = 0x8CA9;

    readonly uint frame = Rlgl.LoadFramebuffer();
    uint texture;
    int width, height;

    static readonly string[] noCards = ["llvmpipe", "softpipe", "SWR"];

    /// <summary>
    /// Whether the processor does the drawing, because there is no card. Asked once the window is there; a driver that reaches the screen without the
    /// usual graphics library gives no answer, and counts as a card.
    /// </summary>
    public static bool IsNeeded =>
        NativeLibrary.TryLoad(Graphics, out _) && Marshal.PtrToStringUTF8(glGetString(Renderer)) is { } card && noCards.Any(card.Contains);

    public static uint LoadTexture(int width, int height)
    {
        // One pixel, only for the handle: the library can't lay colours as blue, green, red.
        var texture = Rlgl.LoadTexture(null, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.EnableTexture(texture);
        glTexImage2D(Texture2D, 0, Rgba, width, height, 0, Bgra, Bytes, null);
        Rlgl.DisableTexture();
        return texture;
    }

    /// <summary>Lets all drawing land on a canvas of this size, until <see cref="CopyTo"/>.</summary>
    public void Begin(int wide, int high)
    {
        if ((wide, high) != (width, height))
        {
            if (texture != 0) Rlgl.UnloadTexture(texture);
            (width, height) = (wide, high);
            texture = LoadTexture(width, height);
            Rlgl.FramebufferAttach(frame, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        }
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, width, height);
    }

    /// <summary>Copies the picture to this place in the window.</summary>
    public void CopyTo(int x, int y)
    {
        Rlgl.BindFramebuffer(From, frame);
        Rlgl.BindFramebuffer(To, 0);
        rlBlitFramebuffer(0, 0, width, height, x, y + height, x + width, y, Colours);
        Rlgl.DisableFramebuffer();
    }

    public void Dispose()
    {
        Rlgl.UnloadFramebuffer(frame);
        Rlgl.UnloadTexture(texture);
    }

    [LibraryImport(Graphics)]
    private static partial nint glGetString(int what);

    [LibraryImport(Graphics)]
    private static partial void glTexImage2D(int target, int level, int keptAs, int width, int height, int border, int order, int type, void* pixels);

    [LibraryImport("raylib")]
    private static partial void rlBlitFramebuffer(int fromX, int fromY, int fromX2, int fromY2, int toX, int toY, int toX2, int toY2, int what);
}
