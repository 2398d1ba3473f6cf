#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

[Flags]
public enum ElimSource { None, Undefined, Match, Side = 4, Bomb = 8, FireWork = 16, Spoon = 32, ColorBomb = 64, Umbrella = 128, Lawnmower = 256 }
