namespace TolmiraKit.Utils;

public static partial class FileUtil
{
    const string MetaEnding = ".meta";

    /// <summary>
    /// Copies a folder with all below it; of the files, those whose names fit the filter. With <paramref name="sync"/>,
    /// whatever was not copied is deleted from the destination.
    /// </summary>
    public static void CopyDirectory(string sourcePath, string destinationPath, string fileFilter, bool skipMetaFile, bool sync)
    {
        var (source, destination) = (Path.GetFullPath(sourcePath), Path.GetFullPath(destinationPath));
        if (source == destination || !Directory.Exists(source))
            return;
        if (Holds(source, destination) || Holds(destination, source))
            throw new ArgumentException($"\"{source}\" and \"{destination}\" lie within each other.");

        string CopyOf(string path) => Path.Combine(destination, Path.GetRelativePath(source, path));
        var kept = new HashSet<string>();
        Directory.CreateDirectory(destination);
        foreach (var folder in Directory.EnumerateDirectories(source, "*", SearchOption.AllDirectories))
        {
            Directory.CreateDirectory(CopyOf(folder));
            kept.Add(CopyOf(folder));
        }
        foreach (var file in Directory.EnumerateFiles(source, fileFilter, SearchOption.AllDirectories))
        {
            if (skipMetaFile && file.EndsWith(MetaEnding))
                continue;
            File.Copy(file, CopyOf(file), overwrite: true);
            kept.Add(CopyOf(file));
        }
        if (sync)
            DeleteOthers(destination, kept, skipMetaFile);
    }

    /// <summary>Deletes whatever was not copied; with <paramref name="keepMetaFiles"/> the meta files of copied files stay.</summary>
    static void DeleteOthers(string folder, HashSet<string> kept, bool keepMetaFiles)
    {
        foreach (var path in Directory.GetDirectories(folder, "*", SearchOption.AllDirectories))
            if (!kept.Contains(path) && Directory.Exists(path))
                Directory.Delete(path, recursive: true);
        foreach (var path in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
            if (!kept.Contains(path) && !(keepMetaFiles && path.EndsWith(MetaEnding) && kept.Contains(path[..^MetaEnding.Length])))
                File.Delete(path);
    }

    static bool Holds(string folder, string other) =>
        other.StartsWith(Path.TrimEndingDirectorySeparator(folder) + Path.DirectorySeparatorChar, StringComparison.OrdinalIgnoreCase);
}
