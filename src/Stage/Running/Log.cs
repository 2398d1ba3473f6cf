using System.Diagnostics;

namespace Tolmira.Stage;

public enum LogKind { Info, Warning, Error, Exception }

/// <summary>Lines for the developer, on the console.</summary>
public static class Log
{
    /// <summary>
    /// Whether the console shows warnings and errors; with <see cref="StageOptions.KeepLog"/> it always shows the whole log.
    /// <see cref="Written"/> is raised either way.
    /// </summary>
    public static bool On { get => My.On; set => My.On = value; }

    /// <summary>Raised for each line of the log, with its kind, its text and, for errors, the trace.</summary>
    public static event Action<LogKind, string, string>? Written { add => My.Written += value; remove => My.Written -= value; }

    public static void Write(LogKind kind, string text)
    {
        if (RunningStage.Running is { } stage) stage.Log.Write(kind, text);
        else LogState.Print(kind, text, "");                // tables and tools may speak before any stage runs
    }

    static LogState My => RunningStage.Current.Log;
}

sealed class LogState(bool keep)
{
    internal event Action<LogKind, string, string>? Written;

    readonly HashSet<string> faults = [];                       // with their whole traces
    readonly Dictionary<string, List<string[]>> methods = [];   // the methods of each trace that was told, the innermost first, by kind of fault
    bool on = true;

    internal bool On { get => on; set => on = value || keep; }

    internal void Write(LogKind kind, string text) =>
        Write(kind, text, kind >= LogKind.Error && Written != null ? new StackTrace(2, fNeedFileInfo: true).ToString() : "");

    /// <summary>Logs what a callback has thrown: once, even if it throws in every frame.</summary>
    internal void Fault(Exception fault, Component? from = null)
    {
        var trace = fault.StackTrace ?? "";
        var kind = $"{fault.GetType().FullName} {from?.GetType().FullName}";
        if (faults.Add(kind + trace) && IsNew(kind, trace))
            Write(LogKind.Exception, $"{fault.GetType().Name}: {fault.Message}", fault.InnerException is null ? trace : fault.ToString());
    }

    // Once a method has run often, the runtime builds others into it, and they vanish from the traces of a fault that was told before.
    bool IsNew(string kind, string trace)
    {
        if (!methods.TryGetValue(kind, out var told)) methods[kind] = told = [];
        string[] now = [.. trace.Split('\n').Select(line => line.Split(" in ")[0].Trim())];
        if (told.Exists(before => now.Length < before.Length && IsPart(now, before))) return false;
        told.Add(now);
        return true;
    }

    static bool IsPart(string[] some, string[] all)
    {
        var found = 0;
        foreach (var one in all)
            if (found < some.Length && one == some[found]) found++;
        return found == some.Length;
    }

    void Write(LogKind kind, string text, string trace)
    {
        if (on && (keep || kind >= LogKind.Warning)) Print(kind, text, kind == LogKind.Exception ? trace : "");
        try { Written?.Invoke(kind, text, trace); }
        catch (Exception fault) { Print(LogKind.Exception, "A listener of the log failed: " + fault.Message, fault.StackTrace ?? ""); }
    }

    internal static void Print(LogKind kind, string text, string trace)
    {
        var to = kind >= LogKind.Error ? Console.Error : Console.Out;
        to.WriteLine(kind == LogKind.Info ? text : $"{kind}: {text}");
        if (trace.Length > 0) to.WriteLine(trace);
    }
}
