namespace Tolmira;

/// <summary>
/// What is wrong with a level although it can be read: things that would leave a player with an empty column, a piece that
/// can never be matched or a target that can never be met. Each fault names seed, board and cell.
/// </summary>
public static class LevelCheck
{
    public static IEnumerable<string> Faults(LevelConfig level)
    {
        if (level.seeds is not { Count: > 0 } seeds)
            return ["it has no boards"];
        return seeds.SelectMany(seed => SeedFaults(seed).Select(fault => $"seed {seed.seedId}, {fault}")).Concat(TargetFaults(level)).Distinct();
    }

    static IEnumerable<string> SeedFaults(SeedConfig seed)
    {
        var drops = seed.itemGeneratorManager;
        if (drops is { useNewMethod: true })
        {
            foreach (var (element, _) in drops.weightedItems.weights)
                if (element is { type: ElementType.Jelly, color: ElementColor.None })
                    yield return "drops: a jelly without a colour can never be matched";
            for (var i = 0; i < drops.itemGenerators.Count; i++)
                foreach (var fault in GeneratorFaults(drops, drops.itemGenerators[i]))
                    yield return $"generator {i + 1}: {fault}";
        }
        foreach (var key in seed.collR.collNumConf.Keys)
            if (key.Split('_') is [_, var first, var second] && int.Parse(first) < int.Parse(second))
                yield return $"hidden toys: \"{key}\" must name the larger span first, or all toys vanish";
        foreach (var board in seed.grids)
            foreach (var fault in BoardFaults(board, drops?.itemGenerators.Count ?? 0))
                yield return $"board {board.id}, {fault}";
    }

    static IEnumerable<string> GeneratorFaults(ItemGeneratorManagerConfig drops, ItemGeneratorConfig generator)
    {
        if (generator.defaultConfig == null)
            yield return "without \"geneConditionDefault\" it drops nothing";
        foreach (var (element, _) in generator.defaultConfig?.data ?? [])
            if (!drops.weightedItems.weights.Any(item => item.element.IsSameType(element)))
                yield return $"its limit for {element.type} {element.color} belongs to nothing that drops";
    }

    static IEnumerable<string> BoardFaults(GridConfig conf, int generators)
    {
        if ((conf.rowSpan > conf.cameraRowCount || conf.colSpan > conf.cameraColCount) && conf.gridTargets.Count < 2)
            yield return $"{conf.rowSpan} × {conf.colSpan} cells: more than the window shows, and there are no camera points";

        var board = GridModel.Create(conf);
        foreach (var cell in board.AllCells())
        {
            var place = $"cell ({cell.row}, {cell.col})";
            var wanted = conf.cells[cell.row][cell.col]?.generatorId ?? 0;
            if (wanted > generators)
                yield return $"{place}: there is no generator {wanted}";
            if (cell.element is { rowSpan: > 1 } or { colSpan: > 1 } && !IsFree(board, cell))
                yield return $"{place}: {cell.element!.type} needs {cell.element.rowSpan} × {cell.element.colSpan} free cells up and right of it";
            if (conf.cells[cell.row][cell.col] is { isFill: true } || cell.element?.type == ElementType.WaterPot)
                yield return $"{place}: water does not work yet";
        }
        foreach (var head in board.heads)
            if (head is { HasGenerator: false, isTeleporter: false })
                yield return $"cell ({head.row}, {head.col}): the top of its column, but nothing drops in there";
        foreach (var toy in conf.collections)
            if (toy.type is CollectionType.ToyDuck or CollectionType.ToyUnicorn && !Covered(conf, toy))
                yield return $"cell ({toy.row}, {toy.col}): a {toy.type} with nothing over it is collected at once";
    }

    static bool IsFree(GridModel board, CellModel anchor)
    {
        var piece = anchor.element!;
        for (var row = anchor.row; row < anchor.row + piece.rowSpan; row++)
            for (var col = anchor.col; col < anchor.col + piece.colSpan; col++)
                if (board.GetCellAt(row, col) is not { } cell || cell.element != null && cell.element != piece)
                    return false;
        return true;
    }

    static bool Covered(GridConfig conf, CollectionConfig toy)
    {
        for (var row = toy.row; row < Math.Min(conf.rowSpan, toy.row + toy.rowSpan); row++)
            for (var col = toy.col; col < Math.Min(conf.colSpan, toy.col + toy.colSpan); col++)
                if (conf.cells[row][col]?.addition is { type: not AdditionType.None })
                    return true;
        return false;
    }

    static IEnumerable<string> TargetFaults(LevelConfig level)
    {
        if (level.targets.Count is 0 or > 3)
            yield return $"{level.targets.Count} targets: the bar shows one to three";
        foreach (var seed in level.seeds!)
            foreach (var target in new LevelModel(level, seed.seedId).targets)
                if (target.numReq == 0)
                    yield return $"seed {seed.seedId}: there is no {target.resource} on its boards to collect";
    }
}
