using System.Numerics;

namespace Tolmira;

/// <summary>The shakes of pieces when something next to them goes. Only views move, so a board without views has no shakes.</summary>
public partial class Engine
{
    const float ShakeTime = 0.2f;               // for the push, and as long for the way back

    readonly Dictionary<CellModel, ElementShakeInfo[]> sideShakeCells = [];

    /// <summary>Queues a push and its return for the neighbours of a cell; the first shake of a cell wins.</summary>
    public void TryAddSideShake(GridPosition startPos, Vector2[]? sideDirs, float magnitude)
    {
        if (currGridView is null)
            return;
        foreach (var side in sideDirs ?? SIDE_DIRECTIONS)
            if (grid.GetActiveCellAt(startPos.row + (int)side.Y, startPos.col + (int)side.X) is { } cell && CanShake(cell))
                sideShakeCells.Add(cell, [new(side * magnitude, ShakeTime), new(-side * magnitude, ShakeTime)]);
    }

    public void TryShakeElementOnCell(CellModel cell, ElementShakeInfo[] shakeInfos)
    {
        if (CanShake(cell))
            sideShakeCells.Add(cell, shakeInfos);
    }

    bool CanShake(CellModel cell) => cell is { isForbidReceive: true, HasObstacle: false } && !sideShakeCells.ContainsKey(cell);

    void StartSideShake()
    {
        if (currGridView is { } view)
            foreach ((var cell, var steps) in sideShakeCells)
            {
                if (cell.element is not { isDead: false } element || view.GetElement(element) is not { } piece)
                    continue;
                if (steps[0].direction.Length() > MatchShake)
                    piece.PlayAffectedAni();
                if (element is { isMovable: true, isMoving: false })
                    piece.ShakeSlightly(steps);
            }
        sideShakeCells.Clear();
    }

    /// <summary>Sends a wave of shakes outwards from a square blast, unless one is under way.</summary>
    public void PlayShakeSquareEffect(GridPosition pos)
    {
        if (!SquareElementShakeCmd.isCommandActive)
            Begin(new SquareElementShakeCmd(pos.row, pos.col));
    }
}
