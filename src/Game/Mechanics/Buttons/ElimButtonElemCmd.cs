using System.Numerics;

namespace Tolmira;

/// <summary>
/// A hit on a button tugs at its threads. One that comes off takes all others on the same thread with it: the nearest first,
/// and each thread tears a moment before its button.
/// </summary>
public class ElimButtonElemCmd(ElementModel element) : ElimElementCmd(element)
{
    const float BUTTON_CELL_RECV = 0.5f, BOOM_INTERVAL = 0.17f, ThreadFalls = 0.45f;

    readonly Grid? board = Shown;

    /// <summary>The buttons that still have to go, by their distance.</summary>
    readonly Queue<CellModel[]> batches = [];
    float timeCount;

    public override void Start()
    {
        if (!_element.isDead)
        {
            base.Start();
            ShakeThreads(board, _element.position);
            Done();
            return;
        }
        Engine.SetCellRecvDelayTime(_element.range, BUTTON_CELL_RECV);
        _view.Living?.OnHPChange();
        if (MarkAllRelatedButtonElements())
            BreakThreads(batches.Peek());
        else
            Done();
    }

    public override void Update(float deltaTime)
    {
        if (isDone || (timeCount += deltaTime) <= BOOM_INTERVAL)
            return;
        timeCount = 0;
        var batch = batches.Dequeue();
        if (batches.TryPeek(out var next))
            BreakThreads(next);
        foreach (var cell in batch)
            TakeOff(cell);
        if (batches.Count == 0)
            Done();
    }

    /// <summary>Reserves the other buttons on the thread, so that nothing else hits them; false when there are none.</summary>
    bool MarkAllRelatedButtonElements()
    {
        var related = Engine.GetActiveCells(Engine.grid, IsRelated, false, int.MaxValue) ?? [];
        foreach (var cell in related)
            cell.element!.elimLocker = _element;
        foreach (var batch in related.GroupBy(cell => Steps(cell.pos)).OrderBy(static batch => batch.Key))
            batches.Enqueue([.. batch]);
        return batches.Count > 0;

        bool IsRelated(CellModel cell) => !cell.HasObstacle && cell.element is { isButton: true } other && other.subType == _element.subType;
    }

    /// <summary>Takes a button off: it counts for the level, and takes no others along.</summary>
    void TakeOff(CellModel cell)
    {
        if (cell.element is not { isButton: true } button)
            return;
        var (before, view) = (button.hp, board?.GetElement(button));
        button.elimLocker = null;
        button.hp = 1;
        Engine.Hit(cell, ElimSource.Undefined, silent: true);
        Engine.SetCellRecvDelayTime(button.range, BUTTON_CELL_RECV);
        button.lastHp = before;
        view?.OnHPChange();
    }

    /// <param name="except">A side on which the thread stays still.</param>
    public static void ShakeThreads(Grid? board, GridPosition button, Vector2 except = default)
    {
        foreach (var (_, thread, other, end) in Threads(board, button))
            if (new Vector2(other.col - button.col, other.row - button.row) != except)
                thread.Play("move" + end);
    }

    /// <summary>Tears the threads between each of these buttons and those that are no farther from the one that was hit.</summary>
    void BreakThreads(CellModel[] batch)
    {
        foreach (var cell in batch)
            foreach (var (key, thread, other, end) in Threads(board, cell.pos))
            {
                if (Steps(other) > Steps(cell.pos))
                    continue;
                board!.buttonLines.Remove(key);
                thread.Play("break" + end);
                thread.Object.Parent!.RunActions(new TolmiraDelayTime(ThreadFalls), new TolmiraDestroy(0));
            }
    }

    /// <summary>How far a place is from the button that was hit.</summary>
    int Steps(GridPosition from) => from.DistanceTo(_element.row, _element.col);

    /// <summary>The threads of a button: their keys, their other ends, and the end of the name of the motions that pull them from this one.</summary>
    static IEnumerable<((GridPosition, GridPosition) key, Figure thread, GridPosition other, string end)> Threads(Grid? board, GridPosition button)
    {
        foreach (var (key, thread) in board.Living?.buttonLines.ToArray() ?? [])
            if (thread.Exists && (key.Item1 == button || key.Item2 == button))
                yield return key.Item1 == button ? (key, thread, key.Item2, "_l") : (key, thread, key.Item1, "_r");
    }
}
