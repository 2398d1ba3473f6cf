using System.Text.Json;

namespace Tolmira.Stage;

/// <summary>
/// The player's values. A write is visible at once and reaches the disk at the end of the frame.
/// A value of another type reads as missing.
/// </summary>
public static class Store
{
    public static int Int(string key, int missing = 0) => My.Values.GetValueOrDefault(key) is int value ? value : missing;
    public static float Float(string key, float missing = 0) => My.Values.GetValueOrDefault(key) is float value ? value : missing;
    public static string Text(string key, string missing = "") => My.Values.GetValueOrDefault(key) is string value ? value : missing;

    public static void Set(string key, int value) => My.Set(key, value);
    public static void Set(string key, float value) => My.Set(key, value);
    public static void Set(string key, string value) => My.Set(key, value);

    /// <summary>All values by key, each an int, a float or a string.</summary>
    public static IReadOnlyDictionary<string, object> Values => My.Values;

    public static bool Has(string key) => My.Values.ContainsKey(key);
    public static void Remove(string key) => My.Remove(key);
    public static void Clear() => My.Clear();

    /// <summary>False while the disk refuses to take the values: they would end with the game.</summary>
    public static bool IsKept => !My.Refused && !RunningStage.Current.Desktop.FolderRefused;

    /// <summary>Whether there were files of an earlier game and none of them could be read. They are kept in the data folder.</summary>
    public static bool BeganAnew => My.BeganAnew;

    static StoreState My => RunningStage.Current.Store;
}

/// <summary>
/// The store, written whole into a second file, which then takes the place of the first; the one before stays as a copy. So whenever the process
/// dies, there is a whole file with everything up to the last frame that ended.
/// </summary>
sealed class StoreState(RunningStage stage)
{
    const string Name = "player.json", Unfinished = "player.new.json", Before = "player.before.json";
    const double RetrySeconds = 1;              // a full disk is not asked again in every frame
    const int MostBytes = 1_000_000;            // a player's file has some thousand

    Dictionary<string, object>? values;         // int, float or string
    bool changed;
    double notBefore = double.NegativeInfinity;
    int unflushed;
    int saves;                                  // how many there have been; it goes into the file, so that of two whole ones the newer counts

    /// <summary>Whether the last save has failed.</summary>
    internal bool Refused { get; private set; }

    internal bool BeganAnew
    {
        get
        {
            values ??= Read();
            return field;
        }
        private set;
    }

    internal Dictionary<string, object> Values => values ??= Read();

    internal void Set(string key, object value)
    {
        if (value.Equals(Values.GetValueOrDefault(key))) return;
        Values[key] = value;
        changed = true;
    }

    internal void Remove(string key) => changed |= Values.Remove(key);

    internal void Clear()
    {
        changed |= Values.Count > 0;
        Values.Clear();
    }

    /// <summary>Writes the values if they have changed; called at the end of each frame and of the stage.</summary>
    internal void Save(bool last = false)
    {
        if (!changed || stage.Clock.RealNow < notBefore && !last) return;
        try
        {
            saves++;
            Write(PathOf(Unfinished));
            PutInPlace();
            changed = Refused = false;
            if (stage.Desktop.HasPlayer && Interlocked.Increment(ref unflushed) == 1) ThreadPool.QueueUserWorkItem(FlushToDisk, PathOf(Name));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Refused = true;
            notBefore = stage.Clock.RealNow + RetrySeconds;
            stage.Log.Fault(fault);
        }
    }

    void PutInPlace()
    {
        // Only what the disk is known to have becomes the copy: a power cut may empty every younger file. Windows replaces a file that is still being
        // flushed, but moves none over it.
        if (File.Exists(PathOf(Name)))
            try
            {
                File.Replace(PathOf(Unfinished), PathOf(Name), Volatile.Read(ref unflushed) == 0 ? PathOf(Before) : null);
                return;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { }      // somebody holds the copy: then it stays
        File.Move(PathOf(Unfinished), PathOf(Name), overwrite: true);
    }

    string PathOf(string name) => Path.Combine(stage.Desktop.Folder, name);

    /// <summary>
    /// Reads the newest file that is whole and that nobody has changed. The copy from before serves only when the player's own file is broken, so
    /// that a file brought back from a backup counts, though it is older. If others have changed all files, the first one counts.
    /// </summary>
    Dictionary<string, object> Read()
    {
        var broken = new List<(string Path, string Reason)>();
        Dictionary<string, object>? good = null, altered = null;
        var (from, alteredFrom, isOwnGood) = ("", "", false);
        foreach (var name in (ReadOnlySpan<string>)[Name, Unfinished, Before])
        {
            var path = PathOf(name);
            if (!File.Exists(path) && !(name == Name && Directory.Exists(path)) || name == Before && isOwnGood) continue;
            try
            {
                using var file = ReadPatiently(path);
                var read = Parse(file.RootElement, out var sum, out var number);
                if (sum is null || sum == SumOf(read, number))
                {
                    isOwnGood |= name == Name;
                    if (good is null || number > saves) (good, saves, from) = (read, number, name);
                    continue;
                }
                if (altered is null) (altered, alteredFrom) = (read, path);
                broken.Add((path, "its values have changed since they were saved"));
            }
            catch (Exception fault) when (fault
                is JsonException or InvalidOperationException or FormatException or KeyNotFoundException or IOException or UnauthorizedAccessException)
            {
                broken.Add((path, fault.Message));
            }
        }
        var best = good ?? altered;
        foreach (var (path, reason) in broken)
            if (best is null) PutAside(path, reason, "there is no good copy");
            else if (path == PathOf(Name) && (good is not null || path != alteredFrom)) PutAside(path, reason, "the last good copy is used");
        if (from == Unfinished)
            try { PutInPlace(); }               // before the next save writes over it
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { }
        BeganAnew = best is null && broken.Count > 0;
        return best ?? [];
    }

    /// <summary>Reads a file, and tries again when a virus scanner or a backup has it for a moment: that must not cost the player anything.</summary>
    static JsonDocument ReadPatiently(string path)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                using var file = File.OpenRead(path);
                return file.Length <= MostBytes ? JsonDocument.Parse(file) : throw new FormatException("It is far too large.");
            }
            catch (IOException) when (tries < 10) { Thread.Sleep(50); }
        }
    }

    void PutAside(string path, string reason, string instead)
    {
        var number = 1;
        string aside;
        while (Path.Exists(aside = PathOf($"player.broken-{number}.json"))) number++;
        stage.Log.Write(LogKind.Error, $"{path} could not be read ({reason}). It is kept as {Path.GetFileName(aside)}; {instead}.");
        try { Directory.Move(path, aside); }    // also moves files
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { stage.Log.Fault(fault); }
    }

    // One section for each type, because 2 and 2.0 are the same number to most programs that write such files.

    static Dictionary<string, object> Parse(JsonElement file, out string? sum, out int number)
    {
        var read = new Dictionary<string, object>();
        sum = file.TryGetProperty("sum", out var kept) ? kept.GetString() : null;
        number = file.TryGetProperty("save", out var save) ? save.GetInt32() : 0;
        foreach (var it in file.GetProperty("whole").EnumerateObject()) read[it.Name] = it.Value.GetInt32();
        foreach (var it in file.GetProperty("real").EnumerateObject())
            read[it.Name] = it.Value.ValueKind == JsonValueKind.String ? float.Parse(it.Value.GetString()!) : it.Value.GetSingle();
        foreach (var it in file.GetProperty("text").EnumerateObject())
            read[it.Name] = it.Value.GetString() ?? throw new FormatException($"\"{it.Name}\" has no text.");
        return read;
    }

    void Write(string path)
    {
        using var file = Make(path);
        using var json = new Utf8JsonWriter(file, new() { Indented = true });
        json.WriteStartObject();
        Section("whole", static (json, key, value) => { if (value is int whole) json.WriteNumber(key, whole); });
        Section("real", static (json, key, value) =>
        {
            if (value is not float real) return;
            if (float.IsFinite(real)) json.WriteNumber(key, real); else json.WriteString(key, real.ToString());
        });
        Section("text", static (json, key, value) => { if (value is string text) json.WriteString(key, text); });
        json.WriteNumber("save", saves);
        if (SumOf(Values, saves) is { } sum) json.WriteString("sum", sum);
        json.WriteEndObject();

        void Section(string name, Action<Utf8JsonWriter, string, object> write)
        {
            json.WriteStartObject(name);
            foreach (var (key, value) in Values) write(json, key, value);
            json.WriteEndObject();
        }
    }

    /// <summary>
    /// Makes a file anew. An old one that can't be written over is deleted first: it is another user's, or a link that leads nowhere.
    /// </summary>
    static FileStream Make(string path)
    {
        try { return File.Create(path); }
        catch (Exception fault) when (fault is UnauthorizedAccessException or FileNotFoundException or DirectoryNotFoundException)
        {
            File.Delete(path);
            return File.Create(path);
        }
    }

    /// <summary>The checksum of a file; null for a game that has none. Files from before the saves were counted have the number 0.</summary>
    string? SumOf(Dictionary<string, object> values, int number) =>
        stage.Options.Checksum?.Invoke(
            string.Join('\n', values.OrderBy(static it => it.Key, StringComparer.Ordinal).Select(static it => $"{it.Key}={it.Value}"))
            + (number > 0 ? $"\n={number}" : ""));

    /// <summary>
    /// Makes the disk keep a file for good, in the background: what is written survives the end of the game, but not yet a power cut.
    /// </summary>
    void FlushToDisk(object? path)
    {
        int seen;
        do
        {
            seen = Volatile.Read(ref unflushed);
            try
            {
                using var file = File.OpenHandle((string)path!, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete);
                RandomAccess.FlushToDisk(file);
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { }      // the file itself is whole
        }
        while (Interlocked.Add(ref unflushed, -seen) > 0);
    }
}
