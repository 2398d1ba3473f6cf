namespace Tolmira;

/// <summary>A level map that cannot be read: where, and why.</summary>
public sealed class MapFault(string reason, int line = 0, string file = "") : Exception(Place(file, line) + reason)
{
    public readonly string reason = reason;
    public readonly int line = line;

    /// <summary>The fault with this file, and with this line where none was known yet.</summary>
    public MapFault At(int line, string file = "") => new(reason, this.line == 0 ? line : this.line, file);

    static string Place(string file, int line) => (file, line) switch
    {
        ("", 0) => "",
        ("", _) => $"line {line}: ",
        (_, 0) => $"{file}: ",
        _ => $"{file}:{line}: ",
    };
}
