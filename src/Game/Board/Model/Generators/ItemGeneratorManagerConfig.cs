namespace Tolmira;

/// <summary>What drops into the boards of a level: its generators, the weights they share and double drops.</summary>
public class ItemGeneratorManagerConfig
{
    /// <summary>False for a level that uses its older generators; all other settings are then ignored.</summary>
    public bool useNewMethod;

    /// <summary>The level's generators; the n-th, counted from 1, serves the cells whose generator id is n.</summary>
    public readonly List<ItemGeneratorConfig> itemGenerators = [];

    public WeightedItemsConfig weightedItems = new(null);
    public MultiDropModeConfig? multiDrop;

    /// <summary>Red carpet that the roll condition keeps on the board; 0 for no such condition.</summary>
    public int MinRedCarpetOnBoard { get; }

    /// <summary>
    /// Whether rolls of red carpet also stop dropping once the board holds, or will hold, all the carpet that the targets still need.
    /// </summary>
    public bool ContinuesRedCarpetRollsStop { get; }

    public ItemGeneratorManagerConfig(TolmiraJSONObject? record)
    {
        if (record == null)
            return;
        useNewMethod = record.GetBool("UseNewMethod", false);
        itemGenerators.AddRange(record.GetList("itemGenerators").Select((one, index) => Records.In(
            $"generator {index + 1}", () => new ItemGeneratorConfig(one))));
        weightedItems = new(record["weightedItems"]);
        multiDrop = record.Read("multiDrop", json => new MultiDropModeConfig(json));
        MinRedCarpetOnBoard = record.GetInt("minRedCarpetOnBoard", 0);
        ContinuesRedCarpetRollsStop = record.GetBool("continuesRedCarpetRollsStop", false);
    }

    public void AddGenerator() => itemGenerators.Add(new(null) { generatorID = itemGenerators.Count + 1, defaultConfig = new(null) });

    /// <summary>Takes the last generator away; false when there is none.</summary>
    public bool RemoveGenerator() => itemGenerators.RemoveLast();

    /// <summary>Lets pieces drop in twos now and then; false when they do already.</summary>
    public bool AddMultiDrop()
    {
        if (multiDrop != null)
            return false;
        multiDrop = new(null);
        return true;
    }

    /// <summary>Ends the double drops; false when there are none.</summary>
    public bool RemoveMultiDrop()
    {
        if (multiDrop == null)
            return false;
        multiDrop = null;
        return true;
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("UseNewMethod", useNewMethod);
        if (itemGenerators.Count > 0)
            record.Add("itemGenerators", itemGenerators.Select(one => one.GetJsonData()).ToJsonList());
        record.Add("weightedItems", weightedItems.GetJsonData());
        if (multiDrop != null)
            record.Add("multiDrop", multiDrop.GetJsonData());
        record.AddAboveZero("minRedCarpetOnBoard", MinRedCarpetOnBoard);
        if (ContinuesRedCarpetRollsStop)
            record.Add("continuesRedCarpetRollsStop", true);
        return record;
    }
}
