using System.Diagnostics;
using System.Net.NetworkInformation;

namespace Tolmira.Stage;

/// <summary>The machine around the game.</summary>
public static class Desktop
{
    /// <summary>The folder of the player's files; asking for it creates it.</summary>
    public static string DataFolder => My.Folder;
    public static bool Online => My.Online;
    /// <summary>Frames per second that the window aims at, or more where a monitor shows more.</summary>
    public static int FrameRate { get => My.FrameRate; set => My.FrameRate = Math.Max(1, value); }

    /// <summary>Gives the window that many pixels; null fits it to the screen again.</summary>
    public static void Resize((int Width, int Height)? size) => RunningStage.Current.Window?.Resize(size);

    /// <summary>Opens a page or begins an e-mail in the player's own program. Nothing but web and mail addresses is opened.</summary>
    /// <returns>Whether a program was found for it.</returns>
    public static bool Open(string address) => My.Open(address);

    /// <summary>Ends the game after this frame.</summary>
    public static void Quit() => My.Leaving = true;
    public static event Action? Quitting { add => My.Quitting += value; remove => My.Quitting -= value; }

    /// <summary>Raised some ten times a second while the window is minimised and the game stands still, for what goes on, like music.</summary>
    public static event Action? Minimised { add => My.Minimised += value; remove => My.Minimised -= value; }

    static DesktopState My => RunningStage.Current.Desktop;
}

sealed class DesktopState(RunningStage stage)
{
    const double OnlineSeconds = 5;             // asking the system is slow, and pages ask in every frame

    internal event Action? Quitting, Minimised;
    internal int FrameRate = 60;
    internal bool Leaving;
    /// <summary>Whether there is a window, and so a player.</summary>
    internal bool HasPlayer;
    /// <summary>Whether the player's own folder can't be had, so that another one serves until the game ends.</summary>
    internal bool FolderRefused;

    static readonly int[] inUse = [11, 35, unchecked((int)0x80070020)];        // how Linux, macOS and Windows say that another program has a file

    string? folder;
    FileStream? claim;
    bool online;
    double askedOnline = double.NegativeInfinity;

    internal string Folder => folder ??= MakeFolder();

    /// <summary>
    /// Keeps other games out of the player's folder until this one has said its last word: two would undo each other's progress. False when another
    /// one still has it after <paramref name="patience"/> seconds.
    /// </summary>
    internal bool ClaimFolder(double patience)
    {
        for (var waited = Stopwatch.StartNew(); ; Thread.Sleep(20))
        {
            try { claim = new(Path.Combine(Folder, "running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException fault) when (inUse.Contains(fault.HResult))
            {
                if (waited.Elapsed.TotalSeconds < patience) continue;
                return false;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { }      // the store will say what is wrong there
            return true;
        }
    }

    /// <summary>Takes a temporary folder instead, because another game has the player's own.</summary>
    internal void LeaveFolder() => folder = Directory.CreateDirectory(TemporaryFolders.Next()).FullName;

    internal void ReleaseFolder() => claim?.Dispose();

    internal bool Online
    {
        get
        {
            if (stage.Clock.RealNow - askedOnline < OnlineSeconds) return online;
            askedOnline = stage.Clock.RealNow;
            return online = NetworkInterface.GetIsNetworkAvailable();
        }
    }

    internal void SayGoodbye() => stage.Raise(Quitting);
    internal void SayMinimised() => stage.Raise(Minimised);

    internal bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("https" or "http" or "mailto"))
        {
            stage.Log.Write(LogKind.Warning, $"Not an address that can be opened: \"{address}\".");
            return false;
        }
        if (!HasPlayer) return false;
        try
        {
            Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();
            return true;
        }
        catch (Exception fault)
        {
            stage.Log.Write(LogKind.Warning, $"\"{page}\" could not be opened: {fault.Message}");
            return false;
        }
    }

    string MakeFolder()
    {
        if (stage.Options.DataFolder is null && !HasPlayer) return Directory.CreateDirectory(TemporaryFolders.Next()).FullName;
        try { return Directory.CreateDirectory(stage.Options.DataFolder ?? PlayersOwn).FullName; }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            FolderRefused = true;
            stage.Log.Write(LogKind.Warning, $"Progress can't be saved and ends with this game: {fault.Message}");
            return Directory.CreateDirectory(TemporaryFolders.Next()).FullName;
        }
    }

    string PlayersOwn
    {
        get
        {
            var title = string.Concat(stage.Options.Title.Split(Path.GetInvalidFileNameChars())).Trim(' ', '.');
            return Path.Combine(
                Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
                title.Length > 0 ? title : "Stage");
        }
    }
}

/// <summary>
/// Folders for stages without a player, and for games that can't have the player's own. They are only deleted when the process ends, so that one
/// stage may still read what another has left.
/// </summary>
static class TemporaryFolders
{
    static readonly string home = Path.Combine(Path.GetTempPath(), $"stage-{Environment.ProcessId}-{Guid.NewGuid():N}");
    static int count;

    static TemporaryFolders() => AppDomain.CurrentDomain.ProcessExit += static (_, _) =>
    {
        try { Directory.Delete(home, recursive: true); } catch (IOException) { } catch (UnauthorizedAccessException) { }
    };

    internal static string Next() => Path.Combine(home, Interlocked.Increment(ref count).ToString());
}
