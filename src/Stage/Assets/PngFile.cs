using System.Buffers.Binary;
using System.IO.Compression;

namespace Tolmira.Stage;

/// <summary>
/// Pictures from outside the content. Whoever made them is unknown: only the plain kind of PNG is read, with 8 bits for each of
/// three or four colours, and everything in it is doubted.
/// </summary>
static class PngFile
{
    const int Most = 2048;                      // pixels on a side
    const int HeaderLength = 13;

    static ReadOnlySpan<byte> Signature => [0x89, (byte)'P', (byte)'N', (byte)'G', 0x0D, 0x0A, 0x1A, 0x0A];

    /// <summary>Reads a PNG file; null when it is missing, too large or of another kind.</summary>
    public static Pixels? Read(string path)
    {
        try
        {
            var file = new FileInfo(path);
            return file.Exists && file.Length <= Most * Most * 4 ? Decode(File.ReadAllBytes(path)) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException)
        {
            return null;
        }
    }

    static Pixels? Decode(ReadOnlySpan<byte> file)
    {
        if (!file.StartsWith(Signature)) return null;
        int width = 0, height = 0, colours = 0;
        var packed = new MemoryStream();
        for (var rest = file[Signature.Length..]; rest.Length >= 12;)
        {
            var length = BinaryPrimitives.ReadUInt32BigEndian(rest);
            if (length > rest.Length - 12) return null;
            var kind = rest[4..8];
            var data = rest.Slice(8, (int)length);
            if (kind.SequenceEqual("IHDR"u8))
            {
                if (data.Length != HeaderLength || data[8] != 8 || data[9] is not (2 or 6) || data[12] != 0) return null;
                (width, height, colours) = (BinaryPrimitives.ReadInt32BigEndian(data), BinaryPrimitives.ReadInt32BigEndian(data[4..]), data[9] == 2 ? 3 : 4);
            }
            else if (kind.SequenceEqual("IDAT"u8)) packed.Write(data);
            rest = rest[((int)length + 12)..];
        }
        if (width is < 1 or > Most || height is < 1 or > Most) return null;
        packed.Position = 0;
        using var unpacked = new ZLibStream(packed, CompressionMode.Decompress);
        return Unfilter(unpacked, width, height, colours);
    }

    /// <summary>
    /// Undoes PNG's filters: each row begins with the number of the one that was used, and its bytes are differences to their neighbours.
    /// </summary>
    static Pixels Unfilter(Stream from, int width, int height, int colours)
    {
        var pixels = new Pixels(width, height, new byte[width * height * 4]);
        var (row, above) = (new byte[width * colours], new byte[width * colours]);
        for (var y = 0; y < height; y++)
        {
            var filter = from.ReadByte();
            from.ReadExactly(row);
            for (var i = 0; i < row.Length; i++)
            {
                int left = i < colours ? 0 : row[i - colours], up = above[i], corner = i < colours ? 0 : above[i - colours];
                row[i] += (byte)(filter switch
                {
                    0 => 0,
                    1 => left,
                    2 => up,
                    3 => (left + up) / 2,
                    4 => Nearest(left, up, corner),
                    _ => throw new InvalidDataException(),
                });
            }
            for (var x = 0; x < width; x++)
            {
                var alpha = colours == 4 ? row[x * 4 + 3] : 255;
                var to = pixels[x, height - 1 - y];
                for (var i = 0; i < 3; i++) to[i] = (byte)(row[x * colours + i] * alpha / 255);         // multiplied by alpha, as in all pictures
                to[3] = (byte)alpha;
            }
            (row, above) = (above, row);
        }
        return pixels;
    }

    static int Nearest(int left, int up, int corner)
    {
        var guess = left + up - corner;
        int byLeft = Math.Abs(guess - left), byUp = Math.Abs(guess - up), byCorner = Math.Abs(guess - corner);
        return byLeft <= byUp && byLeft <= byCorner ? left : byUp <= byCorner ? up : corner;
    }
}
