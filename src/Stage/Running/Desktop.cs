#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public static class Desktop
{
    public static string DataFolder { get; } public static bool Online { get; } public static int FrameRate { get; set; }
    public static void Open(string address) { } public static void Quit() { } public static event Action? Quitting;
}
