using System.Collections.Concurrent;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Tolmira.Bake;

/// <summary>
/// Keeps what is slow to make, named by everything it was made from, so that nothing has to be asked whether it is still fresh. What a run doesn't
/// ask for is thrown away at its end. Packed, because pictures are mostly transparent.
/// </summary>
sealed class Cache(string folder)
{
    static readonly string baker = typeof(Cache).Module.ModuleVersionId.ToString();       // a changed baker bakes anew

    readonly ConcurrentDictionary<string, bool> used = new();

    /// <summary>Whether the cache keeps also what this run didn't ask for.</summary>
    public bool KeepsAll { get; set; }

    /// <param name="maker">The code that the result depends on; null when it is the whole baker.</param>
    public byte[] Get(string madeFrom, Func<byte[]> make, string? maker = null)
    {
        var name = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes((maker ?? baker) + '\0' + madeFrom)), 0, 16) + ".packed";
        used[name] = true;
        var file = Path.Combine(folder, name);
        if (File.Exists(file) && Read(file) is { } kept) return kept;
        var made = make();
        Directory.CreateDirectory(folder);
        var half = $"{file}.{Environment.ProcessId}-{Environment.CurrentManagedThreadId}";           // a killed build leaves no half entry
        Write(half, made);
        File.Move(half, file, overwrite: true);
        return made;
    }

    /// <returns>Null when a power cut has emptied or spoilt the entry: it is made anew.</returns>
    static byte[]? Read(string file)
    {
        try
        {
            using var from = new BinaryReader(File.OpenRead(file));
            var made = GC.AllocateUninitializedArray<byte>(from.ReadInt32());
            using var unpacked = new DeflateStream(from.BaseStream, CompressionMode.Decompress);
            unpacked.ReadExactly(made);
            return made.Length > 0 ? made : null;
        }
        catch (Exception) { return null; }
    }

    static void Write(string file, byte[] made)
    {
        using var to = new BinaryWriter(File.Create(file));
        to.Write(made.Length);
        using var pack = new DeflateStream(to.BaseStream, CompressionLevel.Fastest);
        pack.Write(made);
    }

    public void Trim()
    {
        if (KeepsAll || !Directory.Exists(folder)) return;
        foreach (var file in Directory.EnumerateFiles(folder))
            if (!used.ContainsKey(Path.GetFileName(file))) File.Delete(file);
    }
}
