namespace Tolmira;

/// <summary>A board of any size with nothing but jellies, to try pieces on without drawing a level.</summary>
static class PlainBoard
{
    const int FirstSize = 5, LargestSize = 12;
    const int FewestColours = 3;        // with fewer, matches never end

    static readonly string[] rules = ["round", "elim"];

    static readonly StageLocal<SeedConfig> plan = new(static () =>
    {
        var seed = new SeedConfig(TolmiraJSON.Deserialize("""{ "grids": [] }""", omitError: false)!);
        seed.itemGeneratorManager = new(null) { useNewMethod = true };
        seed.AddGridConfig(new());
        seed.itemGeneratorManager.AddGenerator();
        return seed;
    });

    static GridConfig Board => plan.Value.grids[0];
    static ItemGeneratorManagerConfig Drops => plan.Value.itemGeneratorManager!;
    static ItemGeneratorConfig Generator => Drops.itemGenerators[0];

    /// <summary>Makes the board larger: five by five at first, and a row and a column more each time, up to twelve; then it begins again.</summary>
    public static LevelConfig Grow()
    {
        var size = Board.rowSpan is 0 or >= LargestSize ? FirstSize : Board.rowSpan + 1;
        Board.ChangeSize(size, size);
        return Build();
    }

    /// <summary>Lets jellies drop in twos, or each for itself again.</summary>
    public static LevelConfig SwitchDoubles()
    {
        if (Drops.AddMultiDrop())
            Drops.multiDrop!.minInterval = Drops.multiDrop.maxInterval = 1;         // after every swap
        else
            Drops.RemoveMultiDrop();
        return Build();
    }

    /// <summary>
    /// Gives the right half a generator of its own with one more rule, then with another one, and at last lets it share the first again.
    /// </summary>
    public static LevelConfig ChangeRule()
    {
        if (Drops.itemGenerators.Count == 1)
            Drops.AddGenerator();
        var right = Drops.itemGenerators[1];
        var next = Array.FindIndex(rules, right.RemoveGeneratorCondition) + 1;
        if (next == rules.Length)
            Drops.RemoveGenerator();
        else
            right.AddGeneratorCondition(rules[next]);
        right.roundConfigs.ForEach(static rule => rule.maxGenePerRound = 1);
        right.elimConfigs.ForEach(static rule => rule.maxGenePerRound = 1);
        return Build();
    }

    /// <summary>Lets nine blue jellies drop before all others, then one fewer each time.</summary>
    public static LevelConfig ChangeQueue()
    {
        if (Generator.AddGeneratorCondition("presetQueue"))
            for (var i = 0; i < 9; i++)
                Generator.presetQueueConfig!.Add();
        else if (!Generator.presetQueueConfig!.Remove())
            Generator.RemoveGeneratorCondition("presetQueue");
        return Build();
    }

    /// <summary>Lets one colour fewer drop, and after the fewest all six again.</summary>
    public static LevelConfig ChangeColours()
    {
        FreeAll();
        if (Drops.weightedItems.weights.Count > FewestColours)
            Drops.weightedItems.Remove();
        else
            Drops.weightedItems.CreateWeightedItemsConfigByOldConfig([1000, 1000, 1000, 1000, 1000, 1000]);
        return Build();
    }

    /// <summary>Holds one more colour at three pieces, as long as enough others are free.</summary>
    public static LevelConfig ChangeLimits()
    {
        var limits = Generator.defaultConfig!;
        if (limits.data.Count < Drops.weightedItems.weights.Count - FewestColours)
        {
            limits.AddByWeightedItem(Drops.weightedItems);
            limits.data[^1].limits.maxLimit = 3;
        }
        else
            FreeAll();
        return Build();
    }

    static void FreeAll()
    {
        while (Generator.defaultConfig!.data.Count > 0)
            Generator.defaultConfig.Remove(0);
    }

    /// <summary>Puts jellies of any colour on all cells, and generators above the top row.</summary>
    static void Fill()
    {
        var size = Board.rowSpan;
        Board.cells = [.. Enumerable.Range(0, size).Select(row => Enumerable.Range(0, size)
            .Select(col => (CellConfig?)Cell(row < size - 1 ? -1 : col < size / 2 ? 1 : Drops.itemGenerators.Count)).ToList())];
    }

    static CellConfig Cell(int generator) => new(TolmiraJSONObject.CreateDict())
    {
        element = new(ElementType.Jelly, ElementColor.None, 1, 0), generatorId = generator,
    };

    /// <summary>Builds the level as if it had been read from its file.</summary>
    static LevelConfig Build()
    {
        if (Board.rowSpan == 0)
            Board.ChangeSize(FirstSize, FirstSize);
        Fill();
        var level = new LevelConfig { id = UserConfig.Instance.LevelPlay, moves = 99 };
        level.seeds!.Add(plan.Value);
        return new(TolmiraJSON.Deserialize(level.GetJsonData(), omitError: false)!);
    }
}
