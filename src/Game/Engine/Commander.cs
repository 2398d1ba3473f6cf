namespace Tolmira;

/// <summary>
/// Runs all commands of a board side by side. Falling pieces are stepped before everything else,
/// and a command that is added without a delay starts inside the call.
/// </summary>
public class Commander
{
    readonly List<(CellModel cell, float left)> delayRecvCells = [];
    readonly Dictionary<BaseCommand, float> waitingTimes = [];
    readonly List<BaseCommand?> moveElemCmds = [];
    readonly List<BaseCommand?> otherCmds = [];
    readonly List<ElimSquareCmd> secondBombCmds = [];
    readonly List<BaseCommand> delayStartCmds = [];
    int clearCount;

    /// <summary>Whether no command runs and no cell is held closed. Square bombs that wait for their second blast don't count.</summary>
    public bool isEmpty => moveElemCmds.Count == 0 && otherCmds.Count == 0 && delayRecvCells.Count == 0;

    public void AddCommand(BaseCommand cmd, float delay = 0, bool delayStart = false)
    {
        QueueOf(cmd).Add(cmd);
        if (delay > 0)
            waitingTimes[cmd] = delay;
        else if (delayStart)
            delayStartCmds.Add(cmd);
        else
            Start(cmd);
    }

    /// <summary>
    /// Drops every command as it is, except square bombs that wait for their second blast. Cells that are held closed still open when their
    /// time is over.
    /// </summary>
    public void ClearAllCommand()
    {
        clearCount++;
        moveElemCmds.Clear();
        otherCmds.Clear();
        waitingTimes.Clear();
        delayStartCmds.Clear();
    }

    public void Update(float deltaTime)
    {
        UpdateCmds(moveElemCmds, deltaTime);
        UpdateCmds(otherCmds, deltaTime);
        StartDelayed();
        Engine.Instance.FinishHits();
        UpdateDelayRecvCells(deltaTime);
    }

    /// <summary>Keeps an emptied cell closed to falling pieces; of several requests the longest wins.</summary>
    public void SetCellRecvDelayTime(CellModel cell, float delayTime)
    {
        var index = IndexOfDelay(cell);
        if (index < 0)
            delayRecvCells.Add((cell, delayTime));
        else if (delayTime > delayRecvCells[index].left)
            delayRecvCells[index] = (cell, delayTime);
    }

    /// <summary>Whether a cell is held closed to falling pieces.</summary>
    internal bool IsContainDelayRecvs(CellModel cell) => IndexOfDelay(cell) >= 0;

    /// <summary>Lets the square bombs that went off once go off again; true when there was one.</summary>
    public bool StartSecondBombCmds()
    {
        var anyStarted = false;
        for (var i = 0; i < secondBombCmds.Count;)
        {
            var cmd = secondBombCmds[i];
            if (!cmd.StartSecondBomb())
            {
                i++;
                continue;
            }
            secondBombCmds.RemoveAt(i);
            otherCmds.Add(cmd);
            anyStarted = true;
        }
        return anyStarted;
    }

    // Only the commands that stand in the list at the start are stepped. A command is taken off its place before
    // its step and put back after it: one that throws is gone, and cannot stop the board for ever.
    void UpdateCmds(List<BaseCommand?> cmds, float deltaTime)
    {
        var count = cmds.Count;
        var clearedBefore = clearCount;
        var emptyPlaces = 0;
        try
        {
            for (var i = 0; i < count && clearedBefore == clearCount; i++)
            {
                var cmd = cmds[i]!;
                if (IsHeldBack(cmd, deltaTime))
                    continue;
                cmds[i] = null;
                emptyPlaces++;
                cmd.Update(deltaTime);
                if (cmd.isDone || clearedBefore != clearCount)
                    continue;
                if (cmd is ElimSquareCmd { bombCount: 1, isSecondBombStart: false } square)
                {
                    secondBombCmds.Add(square);
                    continue;
                }
                cmds[i] = cmd;
                emptyPlaces--;
            }
        }
        finally
        {
            if (emptyPlaces > 0)
                cmds.RemoveAll(static cmd => cmd is null);
        }
    }

    bool IsHeldBack(BaseCommand cmd, float deltaTime)
    {
        if (waitingTimes.Count > 0 && waitingTimes.TryGetValue(cmd, out var left))
        {
            left -= deltaTime;
            if (left > 0)
            {
                waitingTimes[cmd] = left;
            }
            else
            {
                waitingTimes.Remove(cmd);
                Start(cmd);
            }
            return true;
        }
        return delayStartCmds.Count > 0 && delayStartCmds.Contains(cmd);
    }

    void StartDelayed()
    {
        for (var count = delayStartCmds.Count; count > 0 && delayStartCmds.Count > 0; count--)
        {
            var cmd = delayStartCmds[0];
            delayStartCmds.RemoveAt(0);
            Start(cmd);
        }
    }

    List<BaseCommand?> QueueOf(BaseCommand cmd) => cmd is MoveElementCmd ? moveElemCmds : otherCmds;

    /// <summary>Starts a command; one that throws is dropped.</summary>
    void Start(BaseCommand cmd)
    {
        try
        {
            cmd.Start();
        }
        catch
        {
            QueueOf(cmd).Remove(cmd);
            throw;
        }
    }

    void UpdateDelayRecvCells(float deltaTime)
    {
        for (var i = delayRecvCells.Count - 1; i >= 0; i--)
        {
            (var cell, var left) = delayRecvCells[i];
            left -= deltaTime;
            if (left > 0)
            {
                delayRecvCells[i] = (cell, left);
                continue;
            }
            delayRecvCells.RemoveAt(i);
            Engine.Instance.SetCellAllowReceive(cell);
        }
    }

    int IndexOfDelay(CellModel cell)
    {
        for (var i = 0; i < delayRecvCells.Count; i++)
            if (ReferenceEquals(delayRecvCells[i].cell, cell))
                return i;
        return -1;
    }
}
