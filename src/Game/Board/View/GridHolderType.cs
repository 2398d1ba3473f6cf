namespace Tolmira;

/// <summary>The layers of a board's view, from the bottom up.</summary>
public enum GridHolderType
{
    Tiles = 1, Conveyors, DyeRug, Road, Jams, Addition, RedCarpet, Elements,
    Foams, Obstacles, Locks, Borders, Guides, OutElements, GridEffects, Curtains,
}
