using System.Diagnostics;

namespace Tolmira.Stage;

public enum LogKind { Info, Warning, Error, Exception }

/// <summary>Lines for the developer, on the console.</summary>
public static class Log
{
    /// <summary>Whether the console shows them. <see cref="Written"/> is raised all the same.</summary>
    public static bool On { get => My.On; set => My.On = value; }

    /// <summary>Kind, text and, for errors, the trace.</summary>
    public static event Action<LogKind, string, string>? Written { add => My.Written += value; remove => My.Written -= value; }

    public static void Write(LogKind kind, string text)
    {
        if (RunningStage.Running is { } stage) stage.Log.Write(kind, text);
        else LogState.Print(kind, text, "");                // tables and tools may speak before any stage runs
    }

    static LogState My => RunningStage.Current.Log;
}

internal sealed class LogState(bool keep)
{
    internal event Action<LogKind, string, string>? Written;

    readonly HashSet<string> faults = [];
    bool on = true;

    internal bool On { get => on; set => on = value || keep; }

    internal void Write(LogKind kind, string text) =>
        Write(kind, text, kind >= LogKind.Error && Written != null ? new StackTrace(2, fNeedFileInfo: true).ToString() : "");

    /// <summary>A callback has thrown. What throws in every frame is told once, not sixty times a second.</summary>
    internal void Fault(Exception fault)
    {
        var trace = fault.StackTrace ?? "";
        if (faults.Add(fault.GetType().FullName + trace))
            Write(LogKind.Exception, $"{fault.GetType().Name}: {fault.Message}", fault.InnerException is null ? trace : fault.ToString());
    }

    void Write(LogKind kind, string text, string trace)
    {
        if (on) Print(kind, text, kind == LogKind.Exception ? trace : "");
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
