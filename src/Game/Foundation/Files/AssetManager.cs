using System.Text.RegularExpressions;

namespace TolmiraKit.Utils;

public static partial class AssetManager
{
    const string ArchiveStart = "jar:file://", FileStart = "file://";

    /// <summary>The address of a local file. What may not stand in an address is escaped.</summary>
    public static string GetFileURL(string path) =>
        Forbidden().Replace(path.StartsWith(ArchiveStart, StringComparison.Ordinal) ? path : FileStart + path, match => Uri.EscapeDataString(match.Value));

    [GeneratedRegex(@"[^A-Za-z0-9\-._~:/?#\[\]@!$&'()*+,;=]+")]
    private static partial Regex Forbidden();
}
