namespace Tolmira;

/// <summary>What may happen to an item. Every kind lists its own in <see cref="ItemKind.Rules"/>.</summary>
[Flags]
public enum ItemRules
{
    None = 0,
    Steady = 1 << 0,                // a fixed object: its hit points never change
    Exitable = 1 << 1,              // may leave the board through an exit cell
    Swappable = 1 << 2,
    Movable = 1 << 3,               // falls and slides
    MatchElement = 1 << 4,          // forms colour matches, may be dyed, is a partner for colour bombs
    ElimByMatch = 1 << 5,
    SideElimByMatch = 1 << 6,       // hit when a neighbour is taken by a match
    SideElimByPoint = 1 << 7,       // hit when a neighbour is taken by anything
    ElimByBomb = 1 << 8,
    ElimOnUpDead = 1 << 9,          // additions: hit when the piece above dies
    ElimByMatchElimDown = 1 << 10,  // obstacles: hit when the piece beneath is matched
    CoverColor = 1 << 11,           // obstacles: the piece beneath can't be matched
    PassElim = 1 << 12,             // obstacles: lets hits through to the piece beneath
    Reverse = 1 << 13,              // obstacles: the piece beneath does not slide out diagonally
    Invincible = 1 << 14,
    ElimByFireWork = 1 << 15,       // hit by candlesticks, even if no other blast hits it
    MoveToLawnmower = 1 << 16,      // has a motion for being drawn into a lawnmower
    BlockConveyor = 1 << 17,
    Trigger = 1 << 18,              // counts hits down and then fires
    MultiSideElim = 1 << 19,        // takes every side hit of a wave, not only one

    /// <summary>
    /// The rules of pieces that match; <see cref="Loose"/> is for those that lie loose, <see cref="Fixed"/> for what stands fast until it is hit.
    /// </summary>
    Matches = Swappable | Movable | MatchElement | ElimByMatch | ElimByBomb,
    Loose = Swappable | Movable | SideElimByMatch | ElimByBomb,
    Fixed = SideElimByMatch | ElimByBomb,

    /// <summary>What an item keeps when its rules are set anew.</summary>
    Lasting = Invincible | ElimByFireWork | MoveToLawnmower | BlockConveyor | Trigger | MultiSideElim,
}
