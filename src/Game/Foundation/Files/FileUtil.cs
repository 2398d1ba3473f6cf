using System.Globalization;
using System.Text;
using System.Text.Json;

namespace TolmiraKit.Utils;

/// <summary>Reads and writes whole files: null when one can't be read, false when one can't be written.</summary>
public static partial class FileUtil
{
    const string CompanionEnding = "_temp";

    static readonly UTF8Encoding utf8NoBOM = new(encoderShouldEmitUTF8Identifier: false);
    static readonly string[] SizeSuffixes = ["Bytes", "KB", "MB", "GB", "TB", "PB", "EB", "ZB", "YB"];
    static readonly JsonSerializerOptions objects = new() { IncludeFields = true };

    public static byte[]? ReadAllBytes(string path) => Try(() => File.ReadAllBytes(path));
    public static bool WriteAllBytes(string path, byte[] bytes) => Try(() => File.WriteAllBytes(path, bytes));

    // Texts are UTF-8 without a byte-order mark, unless the caller names another encoding.

    public static string? ReadAllText(string path, Encoding? encoding = null) => Try(() => File.ReadAllText(path, encoding ?? utf8NoBOM));
    public static bool WriteAllText(string path, string contents, Encoding? encoding = null) =>
        Try(() => File.WriteAllBytes(path, StringToByteArr(contents, encoding)));
    public static string ByteArrToString(byte[] content, Encoding? encoding = null) => (encoding ?? utf8NoBOM).GetString(content);
    public static byte[] StringToByteArr(string content, Encoding? encoding = null) => (encoding ?? utf8NoBOM).GetBytes(content);

    public static bool SafeWriteAllText(string path, string contents) => SafeWriteAllBytes(path, StringToByteArr(contents));

    /// <summary>
    /// Writes a companion file first, which then takes the place of the old one: whenever the game dies, one of them is whole. It doesn't wait for
    /// the disk: what must outlast a power cut belongs in the store.
    /// </summary>
    public static bool SafeWriteAllBytes(string path, byte[] bytes) => Try(() =>
    {
        File.WriteAllBytes(path + CompanionEnding, bytes);
        File.Move(path + CompanionEnding, path, overwrite: true);
    });

    public static string? SafeReadAllText(string path) => Try(() => File.ReadAllText(path)) ?? Try(() => File.ReadAllText(path + CompanionEnding));
    public static byte[]? SafeReadAllBytes(string path) => ReadAllBytes(path) ?? ReadAllBytes(path + CompanionEnding);

    // Objects are stored as JSON. The reader says what it expects, so a file can't make anything else.

    public static T? ReadObject<T>(string path) where T : class => Try(() => JsonSerializer.Deserialize<T>(File.ReadAllBytes(path), objects));
    public static bool WriteObject(string path, object o) => Try(() => File.WriteAllBytes(path, JsonSerializer.SerializeToUtf8Bytes(o, objects)));
    public static bool SafeBinaryFormatterWrite(string path, object contents) =>
        Try(() => JsonSerializer.SerializeToUtf8Bytes(contents, objects)) is { } bytes && SafeWriteAllBytes(path, bytes);
    public static string? SafeBinartFormatterReadText(string path) => ReadNewest<string>(path);
    public static List<T> SafeBinartFormatterReadList<T>(string path) => ReadNewest<List<T>>(path) ?? [];

    /// <summary>Reads the companion file first: one that is still there, and whole, is the newer one.</summary>
    static T? ReadNewest<T>(string path) where T : class => ReadObject<T>(path + CompanionEnding) ?? ReadObject<T>(path);

    /// <summary>Renames a file or a folder where it is.</summary>
    public static bool RenameFile(string path, string newName)
    {
        var newPath = Path.Combine(Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(path)) ?? "", newName);
        return File.Exists(path) ? Try(() => File.Move(path, newPath)) : Directory.Exists(path) && Try(() => Directory.Move(path, newPath));
    }

    /// <summary>A size such as "1.5 KB"; from 1000 on in the next larger unit.</summary>
    public static string SizeSuffix(long value, int decimalPlaces)
    {
        var size = Math.Abs((decimal)value);
        var unit = 0;
        for (; Math.Round(size, decimalPlaces) >= 1000; unit++)
            size /= 1024;
        return (value < 0 ? "-" : "") + size.ToString("N" + decimalPlaces, CultureInfo.CurrentCulture) + " " + SizeSuffixes[unit];
    }

    /// <summary>The folder in which the player's folder lies, with a slash at its end.</summary>
    public static string BaseURL() => Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(Desktop.DataFolder)) + "/";

    /// <summary>
    /// Whether a file is there whose name has exactly these letters, large and small. Windows and Mac also open one whose letters differ.
    /// </summary>
    public static bool FileExistsWithDifferentCase(string fileName) =>
        File.Exists(fileName) && new FileInfo(fileName) is { Directory: { } folder, Name: var name } && folder.EnumerateFiles().Any(file => file.Name == name);

    public static bool FileEquals(string file1, string file2) =>
        File.Exists(file1) && File.Exists(file2) && new FileInfo(file1).Length == new FileInfo(file2).Length
        && File.ReadAllBytes(file1).AsSpan().SequenceEqual(File.ReadAllBytes(file2));

    static T? Try<T>(Func<T?> read) where T : class
    {
        try
        {
            return read();
        }
        catch (Exception)
        {
            return null;
        }
    }

    static bool Try(Action write) => Try(() =>
    {
        write();
        return "";
    }) is not null;
}
