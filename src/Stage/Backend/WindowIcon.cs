using Raylib_cs;

namespace Tolmira.Stage;

/// <summary>The small picture by which desktops show a window in their bars and lists.</summary>
static unsafe class WindowIcon
{
    static readonly int[] sides = [16, 24, 32, 48, 64, 128];            // pixels: few desktops shrink a large one well

    public static void Show(Pixels drawn)
    {
        var colours = drawn.Rgba;
        for (var i = 0; i < colours.Length; i += 4)                     // desktops multiply them by their alpha themselves
            for (var colour = i; colours[i + 3] > 0 && colour < i + 3; colour++)
                colours[colour] = (byte)(colours[colour] * 255 / colours[i + 3]);

        var icons = stackalloc Raylib_cs.Image[sides.Length];
        fixed (byte* pixels = colours)
            for (var i = 0; i < sides.Length; i++)
            {
                icons[i] = Raylib.ImageCopy(new() { Data = pixels, Width = drawn.Width, Height = drawn.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
                Raylib.ImageFlipVertical(&icons[i]);
                Raylib.ImageResize(&icons[i], sides[i], sides[i]);
            }
        Raylib.SetWindowIcons(icons, sides.Length);
        for (var i = 0; i < sides.Length; i++) Raylib.UnloadImage(icons[i]);
    }
}
