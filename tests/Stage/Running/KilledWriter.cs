using System.Diagnostics;

namespace Tolmira.Tests.Stage;

/// <summary>
/// Counts frames in the store until it is killed, and says which one has ended. Runs as a process of its own:
/// this assembly's entry point, which the test runner itself doesn't use.
/// </summary>
static class KilledWriter
{
    static int Main(string[] arguments)
    {
        if (arguments is not ["write-store", var folder]) return 2;
        using var stage = new RunningStage(new() { DataFolder = folder });
        stage.Desktop.HasPlayer = true;                     // saves as for a player: the disk is made to write in the background
        for (var frame = Store.Int("frame") + 1; ; frame++)
        {
            Store.Set("frame", frame);
            Store.Set("ballast", new string('x', frame % 30_000));
            Store.Set("same frame", frame);
            stage.Step(0);
            Console.WriteLine(frame);
        }
    }

    internal static Process Start(string folder)
    {
        var dotnet = Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet";
        return Process.Start(new ProcessStartInfo(dotnet, ["exec", typeof(KilledWriter).Assembly.Location, "write-store", folder])
        {
            RedirectStandardOutput = true,
            Environment = { ["DOTNET_EnableDiagnostics"] = "0" },           // a killed process would leave its debuggers' files behind
        })!;
    }
}
