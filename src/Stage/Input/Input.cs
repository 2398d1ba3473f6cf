#pragma warning disable CS8618, CS0067, CS0649, CS9113, CS8619
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tolmira.Stage;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

public readonly record struct Touch(int Finger, Vector2 Position, TouchPhase Phase, float Seconds);

public enum Key { A, B, C, Q, Escape, KeypadEnter }

public static class Input { public static IReadOnlyList<Touch> Touches { get; } public static Vector2 Mouse { get; } public static float Wheel { get; } public static bool Pressed(Key key) => throw new NotImplementedException(); }
