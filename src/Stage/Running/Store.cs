#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public static class Store
{
    public static int Int(string key, int missing = 0) => throw new NotImplementedException(); public static float Float(string key, float missing = 0) => throw new NotImplementedException(); public static string Text(string key, string missing = "") => throw new NotImplementedException();
    public static void Set(string key, int value) { } public static void Set(string key, float value) { } public static void Set(string key, string value) { }
    public static bool Has(string key) => throw new NotImplementedException(); public static void Remove(string key) { } public static void Clear() { }
}
