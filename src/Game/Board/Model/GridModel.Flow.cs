using System.Numerics;

namespace Tolmira;

/// <summary>
/// The paths along which pieces fall. Every cell knows the cell that feeds it and the one it feeds; a path starts at a
/// head, which is a generator or a cell that nothing feeds, and ends at a tail.
/// </summary>
public partial class GridModel
{
    public List<CellModel> heads { get; set; } = [];
    public List<CellModel> tails { get; set; } = [];

    /// <summary>Builds the paths of a range of cells anew; the lists of heads and tails hold only these afterwards.</summary>
    public void ResetStreams(GridRange range)
    {
        for (var row = range.minRow; row <= range.maxRow; row++)
            for (var col = range.minCol; col <= range.maxCol; col++)
                GetCellAt(row, col)?.LeavePath();
        heads.Clear();
        tails.Clear();
        UpdateStreaming(range);
        InitStreamingsForUnlinkedCells(range);
        InitPosWeights();
    }

    /// <summary>Builds the paths that start at generators, before the other cells are shared out.</summary>
    public void UpdateStreaming(GridRange range)
    {
        foreach (var generator in generators)
        {
            if (DirectionUtil.AreSame(generator.direction, DirectionUtil.v2None))
                generator.generatorEnable = false;
            else if (range.Contains(generator.pos))
            {
                generator.generatorEnable = true;
                if (generator.root == null)
                    CreateStreamingFromHead(generator, range);
            }
        }
    }

    public void CreateStreamingFromHead(CellModel headCell, GridRange range)
    {
        AddHead(headCell);
        headCell.root = headCell;
        if (!headCell.enable)
            return;
        var cell = headCell;
        while (FindNextOnPath(cell, range) is { } next && next.root != headCell)        // a path that comes back to itself ends here
        {
            if (next.prev != null && !HandleStreamConflict(cell, next))
                return;
            if (DirectionUtil.AreSame(next.direction, DirectionUtil.v2None))
                next.direction = cell.direction;
            next.prev = cell;
            cell.next = next;
            if (next.root != null)
                heads.Remove(next);
            next.root = headCell;
            cell = next;
        }
        AddTail(cell);
    }

    /// <summary>Decides whether a path may go on into a cell that has one already; the path that comes from the side gives way.</summary>
    public bool HandleStreamConflict(CellModel cell, CellModel next)
    {
        var other = next.prev!;
        if (other == cell)
            return true;
        if (DirectionUtil.AreSame(other.direction, next.direction))
        {
            AddTail(cell);
            return false;
        }
        // The other cell feeds the next one from the side, so it gives way.
        other.next = null;
        AddTail(other);
        next.prev = null;
        if (DirectionUtil.AreSame(next.direction, cell.direction))
            return true;
        next.root = next;
        AddHead(next);
        AddTail(cell);
        return false;
    }

    /// <summary>Gives paths of their own to the cells that none has reached: first to those that know their direction.</summary>
    public void InitStreamingsForUnlinkedCells(GridRange range)
    {
        var undecided = new List<CellModel>();
        for (var col = range.minCol; col <= range.maxCol; col++)
            for (var row = range.maxRow; row >= 0; row--)
            {
                if (GetCellAt(row, col) is not { available: true, prev: null, next: null } cell)
                    continue;
                if (DirectionUtil.AreSame(cell.direction, DirectionUtil.v2None))
                    undecided.Add(cell);
                else
                    CreateStreamingFromHead(cell, range);
            }
        foreach (var cell in undecided)
        {
            if (cell is not { prev: null, next: null })
                continue;
            cell.direction = cell.isFill ? Vector2.UnitY : -Vector2.UnitY;
            CreateStreamingFromHead(cell, range);
        }
    }

    /// <summary>Counts how many steps every cell is away from the tail of its path.</summary>
    public void InitPosWeights()
    {
        foreach (var tail in tails)
        {
            var weight = 0;
            for (var cell = tail; cell != null; cell = cell.prev)
            {
                cell.posWeight = weight++;
                cell.element?.InitMinPosWeights(cell);
            }
        }
    }

    public void AddHead(CellModel? cell) => AddOnce(heads, cell);

    public void AddTail(CellModel? cell) => AddOnce(tails, cell);

    /// <summary>Adds the neighbour in a direction to the cell's side feeders, if it flows into the cell from another fall path.</summary>
    public void FindSidePrev(CellModel cell, Vector2 direction)
    {
        if (GetCellByDirection(cell.row, cell.col, direction) is { available: true } neighbour
            && neighbour != cell.prev && AreOpposite(neighbour.direction, direction))
            (cell.sidePrevs ??= []).Add(neighbour);
    }

    public void OnFairyMoveDone() => ResetStreams(range);

    /// <summary>The cell that the given one would feed, whoever else feeds it; null where the path ends.</summary>
    CellModel? FindNextOnPath(CellModel cell, GridRange range)
    {
        var direction = cell.direction;
        var next = cell.isInTeleporter
            ? GetPortalByCell(cell)?.teleOut
            : range.Contains(cell.row + (int)direction.Y, cell.col + (int)direction.X) ? GetCellByDirection(cell.row, cell.col, direction) : null;
        if (next is { enable: true, isShaft: true })
        {
            next = GetCellThroughShafts(next, direction);
            if (next is { enable: true, rawDirection: var way } && way != DirectionUtil.v2None && !DirectionUtil.AreSame(way, direction))
                next.inDirection = direction;
        }
        if (next is not { enable: true } || next.isFill != cell.isFill)
            return null;
        if (!cell.isInTeleporter && AreOpposite(direction, next.direction))
            return null;
        return next.HasGenerator && !DirectionUtil.AreSame(next.direction, direction) ? null : next;
    }

    static bool AreOpposite(Vector2 a, Vector2 b) => Vector2.Dot(a, b) == -1;

    static void AddOnce(List<CellModel> list, CellModel? cell)
    {
        if (cell != null && !list.Contains(cell))
            list.Add(cell);
    }
}
