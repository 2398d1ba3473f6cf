namespace Tolmira;

/// <summary>A board of any size with nothing but jellies, to try pieces on without drawing a level.</summary>
static class PlainBoard
{
    const int FirstSize = 5, LargestSize = 12;

    static readonly StageLocal<SeedConfig> plan = new(static () =>
    {
        var seed = new SeedConfig(TolmiraJSON.Deserialize("""{ "grids": [] }""", omitError: false)!);
        seed.itemGeneratorManager = new(null) { useNewMethod = true };
        seed.AddGridConfig(new());
        seed.itemGeneratorManager.AddGenerator();
        return seed;
    });

    static GridConfig Board => plan.Value.grids[0];

    /// <summary>Five by five at first, and a row and a column more each time, until the window is full.</summary>
    public static LevelConfig Grow()
    {
        ChangeSize(Board.rowSpan is 0 or >= LargestSize ? FirstSize : Board.rowSpan + 1);
        return Build();
    }

    /// <summary>Jellies drop in twos, or each for itself again.</summary>
    public static LevelConfig SwitchDoubles()
    {
        if (Board.rowSpan == 0)
            ChangeSize(FirstSize);
        var drops = plan.Value.itemGeneratorManager!;
        if (drops.AddMultiDrop())
            drops.multiDrop!.minInterval = drops.multiDrop.maxInterval = 1;         // after every swap
        else
            drops.RemoveMultiDrop();
        return Build();
    }

    static void ChangeSize(int size)
    {
        Board.ChangeSize(size, size);
        Board.cells = [.. Enumerable.Range(0, size).Select(row => Enumerable.Range(0, size).Select(_ => (CellConfig?)Cell(row == size - 1)).ToList())];
    }

    static CellConfig Cell(bool top) => new(TolmiraJSONObject.CreateDict())
    {
        element = new(ElementType.Jelly, ElementColor.None, 1, 0), generatorId = top ? 1 : -1,
    };

    /// <summary>Builds the level as if it had been read from its file.</summary>
    static LevelConfig Build()
    {
        var level = new LevelConfig { id = UserConfig.Instance.LevelPlay, moves = 99 };
        level.seeds!.Add(plan.Value);
        return new(TolmiraJSON.Deserialize(level.GetJsonData(), omitError: false)!);
    }
}
