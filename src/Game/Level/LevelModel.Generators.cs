namespace Tolmira;

/// <summary>New pieces for the boards of a level.</summary>
public partial class LevelModel
{
    /// <summary>The generators of the older form, for a level that has no generator manager.</summary>
    public List<GeneratorModel>? generators { get; private set; }
    public GeneratorModel? giftGenerator { get; private set; }
    public LevelGenerateWeightModel? levelGeneratorModels { get; set; }
    public ItemGeneratorManager? ItemGeneratorManager { get; private set; }

    /// <summary>Prepares the generators for a new round.</summary>
    public void SetupGenerators(bool swapDone, bool startDone) => ItemGeneratorManager?.Setup(swapDone, startDone);

    /// <summary>Stops the generators from listening for news, because the play is over.</summary>
    public void OnDestroy() => ItemGeneratorManager?.OnDestroy();

    /// <summary>The next piece for a generator cell; null for none.</summary>
    public ElementModel? GenerateOneElement(CellModel gCell)
    {
        if (ItemGeneratorManager == null)
            return GenerateElement(gCell.pos);
        var element = gCell.generatorEnable ? ItemGeneratorManager.GenerateElementModel(gCell.generatorId, gCell.pos) : null;
        if (element?.type == ElementType.Clock && maxClockCountDownNumber > 0)
            element.subType = maxClockCountDownNumber;
        return element;
    }

    /// <summary>The next piece from a cell's older generator; null for none.</summary>
    public ElementModel? GenerateElement(GridPosition position)
    {
        if (currentGrid.GetCellAt(position) is not { HasGenerator: true, generatorEnable: true } cell)
            return null;
        if (generators?.Find(one => one.generatorId == cell.generatorId) is { } generator)
            return generator.GenerateElement();
        TolmiraDebug.LogErrorFormat("Generate error. gid:{0}, row:{1}, col:{2}", cell.generatorId, cell.row, cell.col);
        return null;
    }

    public ElementModel? GenerateGiftElement()
    {
        if (giftGenerator == null)
            TolmiraDebug.LogError("The gift generator is NULL. Lv: " + id);
        return giftGenerator?.GenerateElement();
    }

    /// <summary>Lets the older generators drop one more colour.</summary>
    public void AddExtraColors() => generators?.ForEach(static generator => generator.AddExtraCorlor());

    /// <summary>Lets the older generators drop nothing but jellies, each colour as often as any other.</summary>
    public void AverageColors() => generators?.ForEach(static generator => generator.AverageJellyColor());

    /// <summary>Gives every colourless piece that can be dyed a colour of the level.</summary>
    public void CheckColorForCells(GridModel grid)
    {
        levelGeneratorModels ??= new(null);
        foreach (var cell in grid.AllCells())
            if (cell is { available: true, element: { color: ElementColor.None } element } && element.CanDyeing())
                element.color = levelGeneratorModels.CreateRandomColor();
    }

    void InitColorWeights(SeedConfig seed)
    {
        if (seed.levelGenerator == null && seed.generators == null)
            return;
        AI.Instance.StartLevel(this);
        if (seed.levelGenerator != null)
            levelGeneratorModels = new(seed.levelGenerator);
        AI.Instance.SetLevelGenerate(levelGeneratorModels ?? new(null));        // or the limits of the last level would hold on
    }

    void InitGenerators(SeedConfig seed)
    {
        if (seed.itemGeneratorManager != null)
            ItemGeneratorManager = new ItemGeneratorFactory(this).CreateItemGeneratorManager(seed.itemGeneratorManager, targets);
        generators = seed.generators?.ConvertAll(conf => new GeneratorModel(conf));
        giftGenerator = generators?.FindLast(generator => generator.isGift);
    }
}
