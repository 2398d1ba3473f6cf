namespace Tolmira.Tests;

/// <summary>The game's texts with one table broken. Pictures and sounds are left out: without a window nobody reads them.</summary>
sealed class BrokenContent : IDisposable
{
    public readonly string Folder = Directory.CreateTempSubdirectory("tolmira-content").FullName;

    /// <param name="text">What the table holds; null makes a folder of it, which can't be read, whoever runs this.</param>
    public BrokenContent(string table, string? text)
    {
        var whole = Path.Combine(AppContext.BaseDirectory, "content");
        File.Copy(BakedContent.IndexFile(whole), BakedContent.IndexFile(Folder));
        var broken = BakedContent.TextFile(Folder, "Data/" + table);
        Directory.CreateDirectory(text is null ? broken : Path.GetDirectoryName(broken)!);
        if (text is not null)
            File.WriteAllText(broken, text);
        foreach (var file in Directory.GetFiles(BakedContent.TextFile(whole, "Data")))
            if (BakedContent.TextFile(Folder, "Data/" + Path.GetFileName(file)) is var copy && copy != broken)
                File.Copy(file, copy);
    }

    public void Dispose() => Directory.Delete(Folder, recursive: true);
}
