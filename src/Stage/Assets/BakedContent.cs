using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Tolmira.Stage;

/// <summary>
/// The form of the baked content: tools/Bake writes it, Assets reads it. One folder holds
/// <c>index</c> (this class), <c>sheets/…</c> (<see cref="BakedPixels"/>), <c>sound/….qoa</c>
/// and <c>text/…</c> (UTF-8). Paths have no extension; files are named by the path in lower case, so none is ever searched for.
/// </summary>
sealed class BakedContent
{
    const int Form = 0x546F6C35;            // raise it whenever the form changes: an old folder is then refused, not misread

    public List<BakedSheet> Sheets { get; } = [];
    public List<BakedPicture> Pictures { get; } = [];
    public List<BakedFont> Fonts { get; } = [];
    public List<BakedClip> Clips { get; } = [];
    public List<string> Texts { get; } = [];

    public static string IndexFile(string folder) => Path.Combine(folder, "index");
    public static string SheetFile(string folder, string name) => Path.Combine(folder, "sheets", name.ToLowerInvariant());
    public static string ClipFile(string folder, string path) => Path.Combine(folder, "sound", path.ToLowerInvariant() + ".qoa");
    public static string TextFile(string folder, string path) => Path.Combine(folder, "text", path.ToLowerInvariant());

    public static BakedContent Read(string folder)
    {
        using var from = new BinaryReader(new MemoryStream(File.ReadAllBytes(IndexFile(folder))), Encoding.UTF8);
        return Read(from) ?? throw new InvalidDataException($"{IndexFile(folder)} was baked by another version; build the game again.");
    }

    internal static BakedContent? Read(BinaryReader from)
    {
        if (from.ReadInt32() != Form) return null;
        var content = new BakedContent();
        Fill(content.Sheets, from, BakedSheet.Read);
        Fill(content.Pictures, from, BakedPicture.Read);
        Fill(content.Fonts, from, BakedFont.Read);
        Fill(content.Clips, from, BakedClip.Read);
        Fill(content.Texts, from, static f => f.ReadString());
        return content;
    }

    public void Write(string folder)
    {
        var half = IndexFile(folder) + ".half";         // the build trusts any index that it finds
        using (var to = new BinaryWriter(File.Create(half), Encoding.UTF8)) Write(to);
        File.Move(half, IndexFile(folder), overwrite: true);
    }

    internal void Write(BinaryWriter to)
    {
        to.Write(Form);
        Put(Sheets, to, static (x, t) => x.Write(t));
        Put(Pictures, to, static (x, t) => x.Write(t));
        Put(Fonts, to, static (x, t) => x.Write(t));
        Put(Clips, to, static (x, t) => x.Write(t));
        Put(Texts, to, static (x, t) => t.Write(x));
    }

    internal static void Fill<T>(List<T> list, BinaryReader from, Func<BinaryReader, T> read)
    {
        var count = from.ReadInt32();
        list.EnsureCapacity(count);
        for (var i = 0; i < count; i++) list.Add(read(from));
    }

    internal static void Put<T>(List<T> list, BinaryWriter to, Action<T, BinaryWriter> write)
    {
        to.Write(list.Count);
        foreach (var one in list) write(one, to);
    }
}

/// <summary>One large image that holds pictures which are drawn together.</summary>
sealed record BakedSheet(string Name, int Width, int Height)
{
    internal static BakedSheet Read(BinaryReader from) => new(from.ReadString(), from.ReadInt32(), from.ReadInt32());
    internal void Write(BinaryWriter to) { to.Write(Name); to.Write(Width); to.Write(Height); }
}

/// <summary>
/// One picture. <see cref="Place"/> is where its visible part lies on the sheet; everything else is in pixels of the source
/// picture, which is <see cref="Density"/> times smaller than the baked one. Clear margins are cut off:
/// the visible part begins <see cref="Left"/> and <see cref="Top"/> inside the source.
/// </summary>
sealed record BakedPicture(string Path, int Sheet, SheetPlace Place, float Density, float Width, float Height, float Left, float Top)
{
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);          // 0 to 1, from the lower left
    public float PixelsPerUnit { get; init; } = 100;
    public float Border { get; init; }                              // kept at each side when stretched
    public Outline? Outline { get; init; }                          // where the visible part is solid; null for pictures that nobody touches

    internal static BakedPicture Read(BinaryReader from) =>
        new(from.ReadString(), from.ReadInt32(), SheetPlace.Read(from),
            from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle())
        { Pivot = new(from.ReadSingle(), from.ReadSingle()), PixelsPerUnit = from.ReadSingle(), Border = from.ReadSingle(), Outline = Outline.Read(from) };

    internal void Write(BinaryWriter to)
    {
        to.Write(Path); to.Write(Sheet); Place.Write(to); to.Write(Density); to.Write(Width); to.Write(Height); to.Write(Left); to.Write(Top);
        to.Write(Pivot.X); to.Write(Pivot.Y); to.Write(PixelsPerUnit); to.Write(Border);
        Outline.Write(Outline, to);
    }
}

/// <summary>Baked pixels on a sheet, counted from its upper left.</summary>
readonly record struct SheetPlace(int X, int Y, int Width, int Height)
{
    internal static SheetPlace Read(BinaryReader from) => new(from.ReadUInt16(), from.ReadUInt16(), from.ReadUInt16(), from.ReadUInt16());
    internal void Write(BinaryWriter to) { to.Write((ushort)X); to.Write((ushort)Y); to.Write((ushort)Width); to.Write((ushort)Height); }
}

/// <summary>The three pictures of each letter. A word is drawn layer by layer, shadows first, so that no letter darkens its neighbour.</summary>
enum LetterLayer { Shadow, Outline, Face }

/// <summary>
/// Letters, white, in several sizes. All measures are shares of the font size, y upwards from the baseline:
/// times the wanted size they are in whatever unit the text is drawn.
/// </summary>
sealed record BakedFont(string Path, int Sheet, float CapHeight, float Ascender, float Descender, float LineHeight, float[] Sizes)
{
    public Dictionary<char, BakedLetter> Letters { get; } = [];
    public Dictionary<(char, char), float> Kerning { get; } = [];   // space added between two letters; none for a pair that is missing

    /// <summary>Which of <see cref="Sizes"/> is sharp when one em is that many pixels on the screen.</summary>
    public int SizeFor(float screenPixels)
    {
        var size = 0;
        while (size < Sizes.Length - 1 && Sizes[size] * 1.15f < screenPixels) size++;
        return size;
    }

    internal static BakedFont Read(BinaryReader from)
    {
        var sizes = new float[from.ReadByte()];
        for (var i = 0; i < sizes.Length; i++) sizes[i] = from.ReadSingle();
        var font = new BakedFont(from.ReadString(), from.ReadInt32(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), sizes);
        for (var left = from.ReadInt32(); left > 0; left--)
        {
            var letter = (char)from.ReadUInt16();
            var advance = from.ReadSingle();
            var pictures = new LetterPicture[sizes.Length * 3];
            for (var i = 0; i < pictures.Length; i++) pictures[i] = LetterPicture.Read(from);
            font.Letters[letter] = new(advance, pictures);
        }
        for (var left = from.ReadInt32(); left > 0; left--)
            font.Kerning[((char)from.ReadUInt16(), (char)from.ReadUInt16())] = from.ReadSingle();
        return font;
    }

    internal void Write(BinaryWriter to)
    {
        to.Write((byte)Sizes.Length);
        foreach (var size in Sizes) to.Write(size);
        to.Write(Path); to.Write(Sheet); to.Write(CapHeight); to.Write(Ascender); to.Write(Descender); to.Write(LineHeight);
        to.Write(Letters.Count);
        foreach (var (letter, (advance, pictures)) in Letters)
        {
            to.Write((ushort)letter); to.Write(advance);
            foreach (var picture in pictures) picture.Write(to);
        }
        to.Write(Kerning.Count);
        foreach (var ((first, second), by) in Kerning) { to.Write((ushort)first); to.Write((ushort)second); to.Write(by); }
    }
}

/// <summary>How far a letter moves the pen on, and its pictures: the three layers of each size in turn.</summary>
sealed record BakedLetter(float Advance, LetterPicture[] Pictures)
{
    public LetterPicture this[int size, LetterLayer layer] => Pictures[size * 3 + (int)layer];
}

/// <summary>Where a letter's picture lies on the sheet (width 0: a space) and where it is drawn, from the pen on the baseline.</summary>
readonly record struct LetterPicture(SheetPlace Place, float Left, float Bottom, float Width, float Height)
{
    internal static LetterPicture Read(BinaryReader from) =>
        new(SheetPlace.Read(from), from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle());
    internal void Write(BinaryWriter to) { Place.Write(to); to.Write(Left); to.Write(Bottom); to.Write(Width); to.Write(Height); }
}

/// <summary>
/// One clip. If it loops, its file is simply repeated: the end runs into the beginning. Loudness is in decibels above or below an ordinary clip.
/// </summary>
sealed record BakedClip(string Path, float Seconds, float Loudness = 0)
{
    internal static BakedClip Read(BinaryReader from) => new(from.ReadString(), from.ReadSingle(), from.ReadSingle());
    internal void Write(BinaryWriter to) { to.Write(Path); to.Write(Seconds); to.Write(Loudness); }
}

/// <summary>
/// The pixels of a sheet: RGBA from the upper left, colours already multiplied by alpha. Stored in bands that can be unpacked one by one
/// or side by side, each row as its difference to the one above, which packs drawn pictures to a tenth.
/// </summary>
sealed class BakedPixels
{
    public const int BandRows = 128;

    readonly BakedSheet sheet;
    readonly byte[] file;

    public BakedPixels(string folder, BakedSheet sheet) => (this.sheet, file) = (sheet, File.ReadAllBytes(BakedContent.SheetFile(folder, sheet.Name)));

    public static int BandsOf(BakedSheet sheet) => (sheet.Height + BandRows - 1) / BandRows;

    public byte[] Unpack(int band)
    {
        var stride = sheet.Width * 4;
        var rows = GC.AllocateUninitializedArray<byte>(Math.Min(BandRows, sheet.Height - band * BandRows) * stride);
        var ends = MemoryMarshal.Cast<byte, int>(file.AsSpan(0, BandsOf(sheet) * 4));
        var start = band == 0 ? ends.Length * 4 : ends[band - 1];
        using var unpacked = new DeflateStream(new MemoryStream(file, start, ends[band] - start), CompressionMode.Decompress);
        unpacked.ReadExactly(rows);
        for (var at = stride; at < rows.Length; at += stride) AddTo(rows.AsSpan(at, stride), rows.AsSpan(at - stride, stride));
        return rows;
    }

    /// <summary>Unpacks all bands of a sheet into one array.</summary>
    public static byte[] Read(string folder, BakedSheet sheet)
    {
        var packed = new BakedPixels(folder, sheet);
        var pixels = new byte[sheet.Width * 4 * sheet.Height];
        Parallel.For(0, BandsOf(sheet), band => packed.Unpack(band).CopyTo(pixels, band * BandRows * sheet.Width * 4));
        return pixels;
    }

    public static byte[] Pack(BakedSheet sheet, byte[] pixels)
    {
        var stride = sheet.Width * 4;
        var packed = new byte[BandsOf(sheet)][];
        Parallel.For(0, packed.Length, band =>
        {
            var start = band * BandRows * stride;
            var rows = pixels.AsSpan(start, Math.Min(BandRows * stride, pixels.Length - start));
            var differences = rows.ToArray();
            for (var at = stride; at < rows.Length; at++) differences[at] = (byte)(rows[at] - rows[at - stride]);
            var into = new MemoryStream();
            using (var pack = new DeflateStream(into, CompressionLevel.Fastest)) pack.Write(differences);
            packed[band] = into.ToArray();
        });
        var file = new MemoryStream();
        var to = new BinaryWriter(file);
        var end = packed.Length * 4;
        foreach (var band in packed) to.Write(end += band.Length);
        foreach (var band in packed) to.Write(band);
        return file.ToArray();
    }

    static void AddTo(Span<byte> row, ReadOnlySpan<byte> above)
    {
        var wide = MemoryMarshal.Cast<byte, Vector<byte>>(row);
        var wideAbove = MemoryMarshal.Cast<byte, Vector<byte>>(above);
        for (var i = 0; i < wide.Length; i++) wide[i] += wideAbove[i];
        for (var i = wide.Length * Vector<byte>.Count; i < row.Length; i++) row[i] += above[i];
    }
}
