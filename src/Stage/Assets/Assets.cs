namespace Tolmira.Stage;

/// <summary>Templates and baked files by path, without extension and in any letter case. A missing path gives null and logs nothing.</summary>
public static class Assets
{
    static readonly StageLocal<Library> library = new(() => new(RunningStage.Current.Options));

    static Library Mine => library.Value;

    /// <summary>
    /// Makes an object from a template and wakes it; it keeps the template's name and place. Null when there is no such template, or when making it
    /// fails, which is logged.
    /// </summary>
    public static SceneObject? Make(string path) => RunningStage.Current.Nursery.Make(path);

    /// <summary>A template's one object that never wakes, to read pictures from. It is in no scene, and nobody may change it.</summary>
    public static SceneObject? Template(string path) => RunningStage.Current.Nursery.Original(path);

    public static string? Text(string path) => Mine.Text(path);
    public static Sprite? Sprite(string path) => Mine.Sprite(path);
    public static Texture? Texture(string path) => Mine.Texture(path);
    public static Font? Font(string path) => Mine.Font(path);
    public static Clip? Clip(string path) => Mine.Clip(path);

    /// <summary>The names of all clips.</summary>
    public static IEnumerable<string> Clips => Mine.Clips;

    /// <summary>Reads a PNG file from outside the content, anew at each call; null when it is missing or can't be used.</summary>
    public static Sprite? PictureFile(string path) =>
        PngFile.Read(path) is { } pixels ? new(new(path, pixels), new(0, 0, pixels.Width, pixels.Height), new(0.5f, 0.5f)) : null;

    /// <summary>All pictures that somebody has asked for, without those that <see cref="Trim"/> has dropped.</summary>
    public static IEnumerable<Texture> Textures => Mine.Textures;

    /// <summary>Begins to read the sheet of a picture that will soon be shown. Does nothing without a window.</summary>
    public static void Expect(string path)
    {
        if (RunningStage.Current.Window is { } window && Mine.Texture(path)?.Sheet is { } sheet && sheet.Read()) window.Expect(sheet);
    }

    /// <summary>
    /// Lets the graphics card forget the sheet of a picture that won't be shown for a while. To show the picture, the sheet is read again.
    /// </summary>
    public static void Dismiss(string path)
    {
        if (Mine.Texture(path)?.Sheet is { Handle: not 0 } sheet) sheet.Dropped = true;
    }

    /// <summary>
    /// Drops cached pictures and clips that nobody uses any more. Where there is a window, the memory in which pictures were unpacked for the card
    /// goes back to the machine, too.
    /// </summary>
    public static void Trim() => Mine.Trim(RunningStage.Current.Window is null ? GCCollectionMode.Default : GCCollectionMode.Aggressive);

    /// <summary>Begins to read one more sheet before it is needed. Does nothing without a window.</summary>
    internal static void ReadAhead()
    {
        if (RunningStage.Current.Window is { } window && Mine.ReadAhead() is { } sheet) window.Expect(sheet);
    }

    /// <summary>Unpacks the first sheet, which holds what a game starts with, while the window opens.</summary>
    internal static void ReadFirst() => Mine.ReadAhead();
}
