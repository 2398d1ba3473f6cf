using System.Numerics;

namespace Tolmira;

/// <summary>
/// Which chains a lock holds: those of its colour that are joined to it side by side. A chain has one hit point for each lock that holds it.
/// </summary>
public static class Chains
{
    /// <summary>One part of a chain and the way that leads there, from the lock or from the part before.</summary>
    public readonly record struct Joint(GridPosition From, CellModel To, Vector2 Way);

    /// <summary>Gives each chain one hit point for every lock that holds it, whatever the level file says.</summary>
    public static void CountLocks(GridModel board)
    {
        List<CellModel> chains = [.. board.AllCells().Where(static cell => cell.HasChain)];
        foreach (var cell in chains)
            cell.obstacle!.hp = 0;
        foreach (var padlock in LocksOf(board))
            foreach (var chained in HeldBy(board, padlock))
                chained.obstacle!.hp++;
        foreach (var cell in chains)
            if (cell.obstacle!.isDead)
                TolmiraDebug.LogError("Invalid Chain found at" + cell.pos);
    }

    public static IEnumerable<ElementModel> LocksOf(GridModel board) =>
        board.AllCells().Select(static cell => cell.element).OfType<ElementModel>().Where(static piece => piece.isElementLock);

    public static HashSet<CellModel> HeldBy(GridModel board, ElementModel padlock) => [.. Follow(board, padlock).Select(static joint => joint.To)];

    /// <summary>All parts of the chains that a lock holds, from the lock outwards. A part that several ways lead to comes once for each.</summary>
    public static List<Joint> Follow(GridModel board, ElementModel padlock)
    {
        List<Joint> joints = [];
        HashSet<CellModel> met = [];
        GoOn(padlock.position);
        return joints;

        void GoOn(GridPosition from)
        {
            foreach (var side in Engine.SIDE_DIRECTIONS)
            {
                if (board.GetCellByDirection(from.row, from.col, side) is not { } cell || !IsChained(cell, padlock.color))
                    continue;
                joints.Add(new(from, cell, side));
                if (met.Add(cell))
                    GoOn(cell.pos);
            }
        }
    }

    public static bool IsChained(CellModel cell, ElementColor color) => cell is { HasChain: true } && cell.obstacle!.color == color;
}
