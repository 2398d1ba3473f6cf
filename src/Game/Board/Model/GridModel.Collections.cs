namespace Tolmira;

/// <summary>The collectibles hidden under the cells, and the random choice of those that a play shows.</summary>
public partial class GridModel
{
    const int Tries = 50;

    public List<CollectionModel> collections { get; set; } = [];

    /// <summary>The collectibles that lost their last cover when a cell was last cleared.</summary>
    public List<CollectionModel> cleanCollections { get; } = [];

    /// <summary>Chooses among the collections that may or may not be there; without settings all of them stay.</summary>
    public void SetRandomCollection(CollectRandomConfig? conf)
    {
        if (conf is not { confList.Count: > 0 })
            return;
        var wanted = new OrderedDictionary<string, int>();
        foreach (var unit in conf.confList)
            wanted[$"{unit.type}_{unit.rowSpan}_{unit.colSpan}"] = unit.numInConf;

        var candidates = new OrderedDictionary<string, List<CollectionModel>>();
        for (var i = collections.Count - 1; i >= 0; i--)
        {
            var collection = collections[i];
            if (collection.occurrence != OccurrenceType.Possible)
                continue;
            collections.RemoveAt(i);
            var key = CollectionConfig.GetKeyByTypeAndSpan(collection.type, collection.rowSpan, collection.colSpan);
            if (!candidates.TryGetValue(key, out var ofKey))
                candidates[key] = ofKey = [];
            ofKey.Add(collection);
        }

        if (!ShuffleCollection(wanted, candidates, out var chosen) && conf.presetCollR is { Count: > 0 } preferred)
            chosen = [.. candidates.Values.SelectMany(ofKey => ofKey).Where(collection => preferred.Contains(collection.pos))];
        collections.AddRange(chosen);
    }

    /// <summary>
    /// Takes as many candidates of every kind as are wanted, so that none overlap. False when that did not work out; the
    /// result then holds a choice that may overlap.
    /// </summary>
    public bool ShuffleCollection(
        OrderedDictionary<string, int> wanted, OrderedDictionary<string, List<CollectionModel>> candidates, out List<CollectionModel> result)
    {
        CutToWhatExists(wanted, candidates);
        result = [];
        for (var i = 0; i < Tries; i++)
        {
            ShuffleAll(candidates);
            result = [.. wanted.SelectMany(want => candidates[want.Key].Take(want.Value))];
            if (CheckCollectionCollision(result))
                return true;
        }
        for (var i = 0; i < Tries; i++)
            if (TryPlaceOneByOne(wanted, candidates) is { } placed)
            {
                result = placed;
                return true;
            }
        TolmiraDebug.LogError("Random collections failed.");
        return false;
    }

    /// <summary>True when no two of the collectibles overlap.</summary>
    public bool CheckCollectionCollision(List<CollectionModel> collections)
    {
        for (var i = 0; i < collections.Count; i++)
            for (var k = i + 1; k < collections.Count; k++)
                if (Overlap(collections[i], collections[k]))
                    return false;
        return true;
    }

    /// <summary>Keeps one collection for each camera point, any one of those that lie in its window.</summary>
    internal void SetRandomCollectionByViewport()
    {
        if (collections.Count == 0)
            return;
        var groups = collections
            .GroupBy(collection => cameraTargets.Values.FirstOrDefault(point => point.cellRangeBelongToThisPoint.Contains(collection.pos)))
            .Where(static group => group.Key is not null).Select(static group => group.ToList()).ToList();
        if (groups.Count != cameraTargets.Count)
        {
            TolmiraDebug.LogError($"[GridModel] SetRandomCollectionByViewport, posDict.Count = {groups.Count}, cameraTargets.Count = {cameraTargets.Count}");
            return;
        }
        groups.ForEach(static group => group.RandomShuffle());
        collections = groups.ConvertAll(static group => group[0]);
    }

    /// <summary>Tells the cells what is hidden under them.</summary>
    public void ResetCellCollections()
    {
        foreach (var collection in collections)
            for (var row = collection.row; row < collection.row + collection.rowSpan; row++)
                for (var col = collection.col; col < collection.col + collection.colSpan; col++)
                    if (GetCellAt(row, col) is { } cell)
                        cell.collectionModel = collection;
    }

    /// <summary>Notes that the cell has lost its cover; <see cref="cleanCollections"/> then lists the collectibles that have none left.</summary>
    public void CleanAddition(CellModel cell)
    {
        cleanCollections.Clear();
        foreach (var collection in collections)
            if (collection.CleanAddition(cell))
                cleanCollections.Add(collection);
    }

    static void CutToWhatExists(OrderedDictionary<string, int> wanted, OrderedDictionary<string, List<CollectionModel>> candidates)
    {
        var complaints = "";
        foreach (var (key, amount) in wanted.ToList())
        {
            if (!candidates.TryGetValue(key, out var ofKey))
                wanted.Remove(key);
            else if (ofKey.Count < amount)
            {
                complaints += $"Random collection({key})'s amount({amount}/{ofKey.Count}) is too big.\n";
                wanted[key] = ofKey.Count;
            }
        }
        if (complaints != "")
            TolmiraDebug.LogError(complaints);
    }

    static void ShuffleAll(OrderedDictionary<string, List<CollectionModel>> candidates)
    {
        foreach (var ofKey in candidates.Values)
            if (ofKey.Count > 1)
                ofKey.RandomShuffle();
    }

    /// <summary>
    /// Draws collectibles one by one and rules out what each overlaps, since drawing all at once rarely fits a crowded board; null when none is left
    /// to draw.
    /// </summary>
    static List<CollectionModel>? TryPlaceOneByOne(OrderedDictionary<string, int> wanted, OrderedDictionary<string, List<CollectionModel>> candidates)
    {
        var bag = wanted.SelectMany(want => Enumerable.Repeat(want.Key, Math.Max(want.Value, 0))).ToList();
        bag.RandomShuffle();
        ShuffleAll(candidates);
        var free = candidates.Values.SelectMany(ofKey => ofKey).ToHashSet();
        var chosen = new List<CollectionModel>();
        foreach (var key in bag)
        {
            if (candidates[key].Find(free.Contains) is not { } taken)
                return null;
            chosen.Add(taken);
            free.RemoveWhere(other => other == taken || Overlap(other, taken));
        }
        return chosen;
    }

    static bool Overlap(CollectionModel a, CollectionModel b) =>
        a.row < b.row + b.rowSpan && b.row < a.row + a.rowSpan && a.col < b.col + b.colSpan && b.col < a.col + a.colSpan;
}
