using System.Collections;

namespace Tolmira.Stage;

/// <summary>
/// Where a picture is solid, as a finger feels it: a bit for each square of baked pixels, row by row from the upper left.
/// Light, haze and shadows are clear.
/// </summary>
sealed class Outline
{
    const int Square = 12;
    const byte Solid = 150;                     // the least alpha that counts as solid

    readonly int width, columns;
    readonly BitArray squares;

    Outline(int width, BitArray squares) => (this.width, columns, this.squares) = (width, ColumnsOf(width), squares);

    /// <param name="rgba">The pixels of a picture of this width, row by row from the upper left.</param>
    public static Outline Of(int width, ReadOnlySpan<byte> rgba)
    {
        var (columns, height) = (ColumnsOf(width), rgba.Length / 4 / width);
        var squares = new BitArray(columns * ColumnsOf(height));
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                if (rgba[(y * width + x) * 4 + 3] >= Solid) squares[y / Square * columns + x / Square] = true;
        return new(width, squares);
    }

    public bool Covers(float x, float y)
    {
        var square = (int)(y / Square) * columns + (int)(x / Square);
        return x >= 0 && x < width && y >= 0 && square < squares.Length && squares[square];
    }

    internal static Outline? Read(BinaryReader from)
    {
        var width = from.ReadUInt16();
        return width == 0 ? null : new(width, new BitArray(from.ReadBytes(from.ReadUInt16())));
    }

    internal static void Write(Outline? outline, BinaryWriter to)
    {
        to.Write((ushort)(outline?.width ?? 0));
        if (outline is null) return;
        var bytes = new byte[(outline.squares.Length + 7) / 8];
        outline.squares.CopyTo(bytes, 0);
        to.Write((ushort)bytes.Length);
        to.Write(bytes);
    }

    static int ColumnsOf(int pixels) => (pixels + Square - 1) / Square;
}
