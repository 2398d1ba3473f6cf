#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public enum GridHolderType { Tiles = 1, Conveyors, DyeRug, Road, Jams, Addition, RedCarpet, Elements, Foams, Obstacles, Locks, Borders, Guides, OutElements, GridEffects, Curtains }
