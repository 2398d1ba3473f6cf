using System.Text.RegularExpressions;

namespace TolmiraKit.Utils;

/// <summary>The plain material, pictures of one colour, and addresses of local files. The game's own pictures come from <c>Assets</c>.</summary>
public static partial class AssetManager
{
    const string ArchiveStart = "jar:file://", FileStart = "file://";

    static readonly StageLocal<Dictionary<Color, Texture>> smallTextures = new(static () => []);

    /// <summary>Draws a picture as it is, as if it had no material.</summary>
    public static Material spritesDefaultMaterial { get; } = new("plain");

    /// <summary>A picture of one colour, 4 × 4 pixels large; the same one every time.</summary>
    public static Texture GetSmallTexture(Color color)
    {
        const int size = 4;
        if (smallTextures.Value.TryGetValue(color, out var made))
            return made;
        var pixels = new Pixels(size, size, new byte[size * size * 4]);
        ReadOnlySpan<byte> one = [Byte(color.R * color.A), Byte(color.G * color.A), Byte(color.B * color.A), Byte(color.A)];
        for (var i = 0; i < size * size; i++)
            one.CopyTo(pixels[i % size, i / size]);
        return smallTextures.Value[color] = new("small", pixels);

        static byte Byte(float share) => (byte)MathF.Round(Math.Clamp(share, 0, 1) * 255);
    }

    /// <summary>The address of a local file. What may not stand in an address is escaped.</summary>
    public static string GetFileURL(string path) =>
        Forbidden().Replace(path.StartsWith(ArchiveStart, StringComparison.Ordinal) ? path : FileStart + Slashed(path), match => Uri.EscapeDataString(match.Value));

    // In an address a path of Windows begins with a slash before its drive.
    static string Slashed(string path) => OperatingSystem.IsWindows() ? "/" + path.Replace('\\', '/').TrimStart('/') : path;

    [GeneratedRegex(@"[^A-Za-z0-9\-._~:/\[\]@!$&'()*+,;=]+")]
    private static partial Regex Forbidden();
}
