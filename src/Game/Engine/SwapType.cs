#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public enum SwapType { None, Square_Normal, Striped_Normal, Cross_Normal, Normal = 5, Fish_Fish, Striped_Fish = 10, Striped_Striped = 12, Square_Fish = 18, Square_Square = 20, Square_Striped = 24, Cross_Square = 26, Cross_Striped, Cross_Cross, Color = 33, Color_Fish, Color_Square, Color_Striped, Color_Cross = 41, Color_Color = 48, Dye = 65, Dye_Fish, Dye_Striped = 68, Dye_Square = 72, Dye_Color = 80, Dye_Dye = 96 }
