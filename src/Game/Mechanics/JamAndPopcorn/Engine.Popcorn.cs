namespace Tolmira;

/// <summary>Full buckets throw popcorn at pieces of other colours.</summary>
public partial class Engine
{
    readonly List<ElementModel> replaceList = [];

    bool TriggerPopcorns()
    {
        var buckets = GetWaitingTriggerCells(ElementType.PopcornBucket);
        if (buckets.Count == 0)
            return false;
        Begin(new TriggerPopcornBucketCmd(buckets));
        return true;
    }

    /// <summary>Random pieces for a bucket's popcorn; two buckets of one round never choose the same.</summary>
    public CellModel[] GetReplaceablePopcornTarget(int amount)
    {
        List<CellModel> targets = [];
        foreach (var filter in (ReadOnlySpan<CellFilter>)[CellModel.VerifySpawnPopcorn, CellModel.VerifySpawnPopcornMarkedJelly])
            foreach (var cell in GetActiveCells(grid, filter, true, int.MaxValue) ?? [])
                if (targets.Count < amount && CanReplaceElement(cell.element!))
                    targets.Add(cell);
        return [.. targets];
    }

    bool CanReplaceElement(ElementModel element)
    {
        if (replaceList.Contains(element))
            return false;
        replaceList.Add(element);
        return true;
    }

    public void ChangePopcorn(ElementModel elementToReplace, float delay)
    {
        var popcorn = elementToReplace.isMarkedJelly ? ElementModel.CreateMarkedPopcorn() : ElementModel.CreatePopcorn();
        Begin(new JammingTimeCmd(elementToReplace, popcorn, delay, JammingTimeCmd.Source.PopcornBucket));
    }
}
