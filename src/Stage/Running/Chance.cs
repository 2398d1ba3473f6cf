#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public static class Chance { public static int Int(int from, int below) => throw new NotImplementedException(); public static float Float(float from = 0, float to = 1) => throw new NotImplementedException(); public static int Seed { get; set; } }
