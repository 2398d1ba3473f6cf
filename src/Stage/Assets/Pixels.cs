namespace Tolmira.Stage;

/// <summary>A picture as bytes: red, green, blue and alpha of each pixel, row by row from the lower left. Colours are multiplied by alpha.</summary>
public sealed record Pixels(int Width, int Height, byte[] Rgba)
{
    /// <summary>How many of these pixels lie along one pixel of the picture as it was drawn.</summary>
    public float Density { get; init; } = 1;

    /// <summary>The four bytes of a pixel.</summary>
    public Span<byte> this[int x, int y] => Rgba.AsSpan((x + y * Width) * 4, 4);

    // The picture gets a sheet of its own. The sheet's upper left corner is white, as on all sheets, and the picture's edge is there twice, so that
    // smoothing finds no gap.
    const int Left = 1, Top = 2;

    internal (BakedPicture, Sheet) Bake(string name)
    {
        int wide = Width + 2 * Left, high = Height + Top + 1;
        var sheet = new byte[wide * high * 4];
        sheet.AsSpan(0, 4).Fill(255);
        for (var y = 1; y < high; y++)
            for (var x = 0; x < wide; x++)
                this[Math.Clamp(x - Left, 0, Width - 1), Height - 1 - Math.Clamp(y - Top, 0, Height - 1)].CopyTo(sheet.AsSpan((x + y * wide) * 4));
        return (new(name, 0, new(Left, Top, Width, Height), Density, Width / Density, Height / Density, 0, 0), new("", new(name, wide, high)) { Made = sheet });
    }
}
