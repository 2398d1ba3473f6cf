namespace Tolmira;

/// <summary>Limits on the ordinary, weighted flow of pieces, one entry for every kind that has some.</summary>
public class ItemGenerateConditionDefaultConfig
{
    public readonly List<(ElementConfig element, DefaultConditionData limits)> data = [];

    public ItemGenerateConditionDefaultConfig(TolmiraJSONObject? records)
    {
        foreach (var record in records?.list ?? [])
            if (record is not null)
                data.Add((new(record.Require("element")), new(record)));
    }

    /// <summary>Adds limits for the next of the weighted kinds, or for popcorn when all of them have some.</summary>
    public void AddByWeightedItem(WeightedItemsConfig weightedItems)
    {
        var next = weightedItems.weights.Where(static item => item.weight > 0).Skip(data.Count).Select(static item => item.element).FirstOrDefault();
        data.Add((next ?? new(ElementType.Jelly, ElementColor.Popcorn, 1, 0), new()));
    }

    public void Remove(int index)
    {
        if (index < data.Count)
            data.RemoveAt(index);
    }

    public TolmiraJSONObject GetJsonData() => data.Select(entry => entry.limits.GetJsonData(entry.element)).ToJsonList();
}

/// <summary>The limits of one kind.</summary>
public class DefaultConditionData
{
    /// <summary>The most pieces of the kind on the board, and the most that drop in one round; 0 for no limit.</summary>
    public int maxLimit, maxSpawnPerRound;

    /// <summary>The most pieces that drop in the whole level; 0 forbids the kind.</summary>
    public int maxSpawnTotal = ItemGeneratorFactory.MAX_COUNT;

    /// <summary>The percentage of its weight that the kind keeps once its level target is met.</summary>
    public int reductionRate = 100;

    public DefaultConditionData()
    {
    }

    public DefaultConditionData(TolmiraJSONObject record)
    {
        maxLimit = record.GetInt("maxLimit", maxLimit);
        maxSpawnPerRound = record.GetInt("maxSpawnPerRound", maxSpawnPerRound);
        maxSpawnTotal = record.GetInt("maxSpawnTotal", maxSpawnTotal);
        reductionRate = record.GetInt("reductionRate", reductionRate);
    }

    public TolmiraJSONObject GetJsonData(ElementConfig element)
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("element", element.GetJsonData());
        record.AddAboveZero("maxLimit", maxLimit);
        record.AddAboveZero("maxSpawnPerRound", maxSpawnPerRound);
        if (maxSpawnTotal >= 0)
            record.Add("maxSpawnTotal", maxSpawnTotal);
        if (reductionRate != 100)
            record.Add("reductionRate", reductionRate);
        return record;
    }
}

/// <summary>Pieces to drop in order, before anything of lower priority is asked.</summary>
public class ItemGenerateConditionPresetQueueConfig
{
    public readonly List<ElementConfig> elements = [];
    public int cycleTimes = 1;

    public ItemGenerateConditionPresetQueueConfig(TolmiraJSONObject? record)
    {
        if (record == null)
            return;
        elements.AddRange(record.GetList("presetQueue").Select(one => new ElementConfig(one)));
        cycleTimes = record.GetInt("cycleTimes", 1);
    }

    /// <summary>Puts a blue jelly at the end of the queue.</summary>
    public void Add() => elements.Add(new(ElementType.Jelly, ElementColor.Blue, 1, 0));

    /// <summary>Takes the last piece out of the queue; false when it is empty.</summary>
    public bool Remove() => elements.RemoveLast();

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("presetQueue", elements.Select(one => one.GetJsonData()).ToJsonList());
        record.Add("cycleTimes", cycleTimes);
        return record;
    }
}

/// <summary>A piece that drops every few successful swaps. A limit of 0 means no limit.</summary>
public class ItemGenerateConditionRoundConfig
{
    public ElementConfig element = new(ElementType.Jelly, ElementColor.Blue, 1, 0);
    public int maxGenePerRound, maxGeneTotal;

    /// <summary>Numbers of successful swaps before the first drop, one of which is drawn; empty for a drop at once.</summary>
    public readonly List<int> initCountDown = [];

    /// <summary>The fewest and the most successful swaps between later drops; both 0 for no later drop.</summary>
    public int minInterval, maxInterval;

    public bool hasWrongInterval => maxInterval < minInterval || (minInterval == 0) != (maxInterval == 0);

    public ItemGenerateConditionRoundConfig(TolmiraJSONObject? record)
    {
        if (record == null)
            return;
        element = record.Read("element", json => new ElementConfig(json)) ?? element;
        maxGenePerRound = record.GetInt("maxSpawnPerRound", 0);
        maxGeneTotal = record.GetInt("maxSpawnTotal", 0);
        initCountDown = record.GetInts("initCountDown");
        minInterval = record.GetInt("minInterval", 0);
        maxInterval = record.GetInt("maxInterval", 0);
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("element", element.GetJsonData());
        record.AddAboveZero("maxSpawnPerRound", maxGenePerRound);
        record.AddAboveZero("maxSpawnTotal", maxGeneTotal);
        if (initCountDown.Count > 0)
            record.Add("initCountDown", initCountDown.ToJsonList());
        record.AddAboveZero("minInterval", minInterval);
        record.AddAboveZero("maxInterval", maxInterval);
        if (hasWrongInterval)
            TolmiraDebug.LogError("wrong minInterval/maxInterval with GenerateConditionRound !!!!");
        return record;
    }
}

/// <summary>A piece that drops after swaps which cleared none of its kind. A limit of 0 means no limit.</summary>
public class ItemGenerateConditionElimConfig
{
    public ElementConfig element = new(ElementType.Jelly, ElementColor.Blue, 1, 0);
    public int maxGenePerRound, maxGeneTotal, maxOnBoard;

    /// <summary>Whether a side hit later in the round that damages one of the kind stops the drop as well.</summary>
    public bool continuesElimStop;

    public ItemGenerateConditionElimConfig(TolmiraJSONObject? record)
    {
        if (record == null)
            return;
        element = record.Read("element", json => new ElementConfig(json)) ?? element;
        maxGenePerRound = record.GetInt("maxSpawnPerRound", 0);
        maxGeneTotal = record.GetInt("maxSpawnTotal", 0);
        maxOnBoard = record.GetInt("maxOnBoard", 0);
        continuesElimStop = record.GetBool("continuesElimStop", false);
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("element", element.GetJsonData());
        record.AddAboveZero("maxSpawnPerRound", maxGenePerRound);
        record.AddAboveZero("maxSpawnTotal", maxGeneTotal);
        record.AddAboveZero("maxOnBoard", maxOnBoard);
        if (continuesElimStop)
            record.Add("continuesElimStop", true);
        return record;
    }
}

/// <summary>A piece of which the board always holds some while its target needs it.</summary>
public class ItemGenerateConditionKeepConfig
{
    public ElementConfig element = new(ElementType.MusicNote, ElementColor.Red, 1, 0);
    public int minOnBoard = 1, maxOnBoard;

    /// <summary>
    /// How many pieces must drop in a round before the condition's first one, and again after each. A board with too few of them gets one at once.
    /// </summary>
    public int startSpawn;

    /// <summary>Numbers of moves that the level is meant to leave over, one of which is drawn.</summary>
    public readonly List<int> expectedMoves = [];

    public ItemGenerateConditionKeepConfig(TolmiraJSONObject? record)
    {
        if (record == null)
            return;
        element = record.Read("element", json => new ElementConfig(json)) ?? element;
        minOnBoard = record.GetInt("minOnBoard", 1);
        maxOnBoard = record.GetInt("maxOnBoard", 0);
        startSpawn = record.GetInt("startSpawn", 0);
        expectedMoves = record.GetInts("expectedMoves");
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("element", element.GetJsonData());
        record.Add("minOnBoard", minOnBoard);
        record.AddAboveZero("maxOnBoard", maxOnBoard);
        record.AddAboveZero("startSpawn", startSpawn);
        if (expectedMoves.Count > 0)
            record.Add("expectedMoves", expectedMoves.ToJsonList());
        return record;
    }
}
