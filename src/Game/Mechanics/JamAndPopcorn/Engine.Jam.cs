namespace Tolmira;

/// <summary>Full jam jars throw jam far over the board.</summary>
public partial class Engine
{
    const int JamJarReach = 8;

    bool TriggerJamJars()
    {
        var threw = false;
        foreach (var cell in GetWaitingTriggerCells(ElementType.JamJar))
        {
            var jar = cell.element!;
            var targets = GetJamJarTargets(cell);
            if (currGridView?.GetElement(jar) is { } view)
                view.ShowTriggerAnim();
            SoundManager.Instance?.JamJarEruption();
            foreach (var target in targets)
            {
                EffectController.Current?.PlayTriggerFlyAnim(jar, target.pos);
                threw |= SprawlJam(target, PathFlight.Throw);
            }
            jar.ResetTriggerCD();
        }
        return threw;
    }

    /// <summary>Chooses the cells that a jar throws jam at, also beyond the camera's window; those under an obstacle come last.</summary>
    List<CellModel> GetJamJarTargets(CellModel jar)
    {
        List<CellModel> free = [], covered = [];
        for (var row = jar.row - JamJarReach; row <= jar.row + JamJarReach; row++)
            for (var col = jar.col - JamJarReach; col <= jar.col + JamJarReach; col++)
                if (grid.GetCellAt(row, col) is { CanJam: true } cell && cell != jar)
                    (cell.HasObstacle ? covered : free).Add(cell);

        var wanted = GameConfig.GetSpawnNumber(ElementType.JamJar);
        while (free.Count < wanted && covered.Count > 0)
        {
            var index = Chance.Int(0, covered.Count);
            free.Add(covered[index]);
            covered.RemoveAt(index);
        }
        free.RandomShuffle();
        if (free.Count > wanted)
            free.RemoveRange(0, free.Count - wanted);
        return free;
    }

    public bool SprawlJam(CellModel cell, float delay)
    {
        if (cell.hasJam)
            return false;
        cell.hasJam = true;
        _level?.TryAddElimItemToTargets(ItemType.Jam, 0, ElementColor.None)?.Arrive();
        Begin(new SprawlJamCmd(cell, delay));
        return true;
    }
}
