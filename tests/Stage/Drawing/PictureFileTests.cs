using System.Buffers.Binary;
using System.IO.Compression;

namespace Tolmira.Tests.Stage;

/// <summary>Pictures that lie outside the content: whoever made them is unknown.</summary>
public sealed class PictureFileTests : IDisposable
{
    const int Width = 5, Height = 6;

    readonly RunningStage stage = new(new() { Strict = true });
    readonly string file = Path.GetTempFileName();

    public void Dispose()
    {
        stage.Dispose();
        File.Delete(file);
    }

    /// <summary>Makes a PNG file whose rows use the five filters in turn.</summary>
    static byte[] Png(int colours, int width = Width, byte interlace = 0, int rows = Height)
    {
        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), Height);
        (header[8], header[9], header[12]) = (8, (byte)(colours == 3 ? 2 : 6), interlace);
        var packed = new MemoryStream();
        using (var to = new ZLibStream(packed, CompressionMode.Compress, leaveOpen: true))
            for (var y = 0; y < rows; y++)
            {
                to.WriteByte((byte)(y % 5));
                for (var i = 0; i < Width * colours; i++)
                {
                    int left = i < colours ? 0 : Value(i - colours, y), up = y == 0 ? 0 : Value(i, y - 1), corner = i < colours || y == 0 ? 0 : Value(i - colours, y - 1);
                    var paeth = new[] { left, up, corner }.MinBy(near => Math.Abs(left + up - corner - near));
                    to.WriteByte((byte)(Value(i, y) - (y % 5) switch { 0 => 0, 1 => left, 2 => up, 3 => (left + up) / 2, _ => paeth }));
                }
            }
        return [0x89, .. "PNG\r\n\u001a\n"u8, .. Chunk("IHDR"u8, header), .. Chunk("IDAT"u8, packed.ToArray()), .. Chunk("IEND"u8, [])];

        int Value(int i, int y) => colours == 4 && i % 4 == 3 ? 255 : (i * 37 + y * 91) % 256;
    }

    static byte[] Chunk(ReadOnlySpan<byte> kind, byte[] data)
    {
        var length = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(length, data.Length);
        return [.. length, .. kind, .. data, 0, 0, 0, 0];
    }

    Sprite? Read(byte[] bytes)
    {
        File.WriteAllBytes(file, bytes);
        return Assets.PictureFile(file);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    public void A_plain_picture_comes_in_as_it_was_drawn(int colours)
    {
        var sprite = Read(Png(colours))!;
        Assert.Equal((Width, Height), (sprite.Texture.Width, sprite.Texture.Height));
        var pixels = sprite.Texture.Read();
        for (var y = 0; y < Height; y++)
            for (var x = 0; x < Width; x++)
                for (var i = 0; i < 3; i++)
                    Assert.Equal(((x * colours + i) * 37 + y * 91) % 256, pixels[x, Height - 1 - y][i]);
    }

    [Fact]
    public void Anything_else_is_none()
    {
        var good = Png(4);
        Assert.Null(Read([]));
        Assert.Null(Read([.. "GIF89a"u8]));
        Assert.Null(Read(Png(4, width: 1_000_000)));            // would take all memory
        Assert.Null(Read(Png(4, width: -1)));
        Assert.Null(Read(Png(4, interlace: 1)));
        Assert.Null(Read(Png(4, rows: 2)));
        for (var length = 0; length < good.Length - 16; length++)
            Assert.Null(Read(good[..length]));
        good[33 + 3] = 255;                                     // a chunk that claims more than there is
        Assert.Null(Read(good));
        Assert.Null(Assets.PictureFile(Path.Combine(file, "nowhere")));
    }
}
