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
            if (board.Exists)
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
        foreach (var batch in related.GroupBy(cell => Math.Abs(cell.row - _element.row) + Math.Abs(cell.col - _element.col)).OrderBy(static batch => batch.Key))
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
    public static void ShakeThreads(Grid board, GridPosition button, Vector2 except = default)
    {
        foreach (var side in Engine.SIDE_DIRECTIONS)
            if (side != except && Thread(board, button, (int)side.Y, (int)side.X) is (_, { } thread, var end))
                thread.Play("move" + end);
    }

    /// <summary>Tears the threads between each of these buttons and the neighbours that are nearer to the one that was hit.</summary>
    void BreakThreads(CellModel[] batch)
    {
        foreach (var cell in batch)
        {
            Break(cell.pos, Math.Sign(_element.row - cell.row), 0);
            Break(cell.pos, 0, Math.Sign(_element.col - cell.col));
        }
    }

    void Break(GridPosition from, int rows, int cols)
    {
        if (Thread(board, from, rows, cols) is not (var key, { } thread, var end))
            return;
        board!.buttonLines.Remove(key);
        thread.Play("break" + end);
        thread.Object.Parent!.RunActions(new TolmiraDelayTime(ThreadFalls), new TolmiraDestroy(0));
    }

    /// <summary>The thread between a cell and its neighbour, its key, and the end of the name of the motions that pull it from that cell.</summary>
    static ((GridPosition, GridPosition) key, Figure? thread, string end) Thread(Grid? board, GridPosition from, int rows, int cols)
    {
        var to = from.Add(rows, cols);
        var back = rows + cols < 0;
        var key = back ? (to, from) : (from, to);
        return (key, board.Living?.buttonLines.GetValueOrDefault(key).Living, back ? "_r" : "_l");
    }
}
