using System.Globalization;
using System.Text;

namespace Tolmira;

/// <summary>Copies the errors of a run into a text file in the data folder, so that a player can send it in.</summary>
public class ExceptionLogger : Component
{
    public string LogFileName = "exceptionLog.txt";

    /// <summary>The log of the last earlier run that had errors, kept for a player who comes back after a crash.</summary>
    public string LastLogFileName = "exceptionLog.last.txt";

    StreamWriter? SW;

    /// <summary>Listens before the rest of its scene wakes: then the player's progress is read, and nothing that goes wrong matters more.</summary>
    protected override void WhenCreated()
    {
        Log.Written += HandleLog;
        try
        {
            var path = Path.Combine(Desktop.DataFolder, LogFileName);
            if (new FileInfo(path) is { Exists: true, Length: > 0 })
                File.Move(path, Path.Combine(Desktop.DataFolder, LastLogFileName), overwrite: true);
            // Whoever wants to read or delete the file needn't wait for the game's end.
            var file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
            SW = new(file, new UTF8Encoding(false)) { NewLine = "\n" };
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            SW = null;
        }
    }

    /// <summary>Later than others, since what is kept first also goes first at the game's end.</summary>
    protected override void WhenStarted() => Object.Keep();

    protected override void WhenDestroyed()
    {
        Log.Written -= HandleLog;
        Write(() => SW?.Dispose());
    }

    void HandleLog(LogKind type, string logString, string stackTrace)
    {
        if (Enabled && type is LogKind.Error or LogKind.Exception)
            Append($"Logged at: {Clock.Local.ToString(CultureInfo.CurrentCulture)} - Log Desc: {logString} -Trace: {stackTrace} - Type: {type}");
    }

    void Append(string line) => Write(() =>
    {
        SW?.WriteLine(line);
        SW?.Flush();            // the next fault may be the last
    });

    /// <summary>Writes to the log. If the disk is full the line is lost, and the game goes on.</summary>
    static void Write(Action write)
    {
        try
        {
            write();
        }
        catch (IOException)
        {
        }
    }
}
