namespace Tolmira;

/// <summary>Decides what drops out of the generator cells of a level.</summary>
public class ItemGeneratorManager
{
    /// <summary>The level's generators: the n-th serves the cells whose generator id is n, and entry 0 is empty.</summary>
    readonly List<ItemGenerator?> itemGenerators;

    readonly WeightedItems weightedItems;
    readonly ItemGenerateCounter itemCounter;
    readonly MultiDropMode? multiDropMode;
    readonly HashSet<int> generatorIDwithKeepCondition;

    /// <summary>The ids of missing generators that have been logged; they are asked for in every frame.</summary>
    readonly HashSet<int> missing = [];

    /// <summary>The generator that serves all generator cells late in the end-of-level bonus; null until then.</summary>
    public CommonItemGenerator? CommonGenerator { get; private set; }

    /// <summary>Jelly colours that the board never runs out of.</summary>
    public readonly HashSet<ElementColor> countUnlimitedJelly = [];

    public ItemGeneratorManager(List<ItemGenerator?> generators, WeightedItems weightedItems, ItemGenerateCounter counter, MultiDropMode? multiDropMode)
    {
        itemGenerators = generators;
        this.weightedItems = weightedItems;
        itemCounter = counter;
        this.multiDropMode = multiDropMode;
        generatorIDwithKeepCondition = [.. Generators.Where(generator => generator.HasKeepGenerateCondition()).Select(generator => generator.ID)];
    }

    /// <summary>Prepares all generators for a round that starts.</summary>
    public void Setup(bool basedOnSwap, bool startDone)
    {
        itemCounter.Setup(basedOnSwap);
        foreach (var generator in Generators)
            generator.Setup(basedOnSwap, startDone);
    }

    /// <summary>The next piece of a generator cell; null for none.</summary>
    public ElementModel? GenerateElementModel(int id, GridPosition position)
    {
        var element = CommonGenerator?.GenerateElementModel() ?? GenerateByConditions(id, position);
        if (element != null)
            element.position = position;
        return element;
    }

    public void EnableCommonGenerator() => CommonGenerator ??= new();

    public void InitUnlimiteJelly(GridModel board)
    {
        var present = board.generators.Where(cell => cell.available).Select(cell => cell.generatorId).ToHashSet();
        foreach (var generator in Generators)
            if (generator.conditionDefault is { } condition && present.Contains(generator.ID))
                countUnlimitedJelly.UnionWith(condition.countUnlimitedJelly);
    }

    public Dictionary<ElementColor, int> GetAvailableElementColors() => weightedItems.GetJellyColorWeights();

    public Dictionary<ElementColor, ElementColorPairWeight> GetAvailableElementColorsWithMarkedJelly() => weightedItems.GetJellyColorWeightsWithMarkedJelly();

    public bool IsGeneratorIdHasKeepCondition(int id) => generatorIDwithKeepCondition.Contains(id);

    public string GetDebugInfo() => multiDropMode?.GetDebugInfo() ?? "none";

    public void OnDestroy()
    {
        multiDropMode?.OnDestroy();
        foreach (var generator in Generators)
            generator.OnDestroy();
    }

    IEnumerable<ItemGenerator> Generators => itemGenerators.OfType<ItemGenerator>();

    ElementModel? GenerateByConditions(int id, GridPosition position)
    {
        if (id < 0 || id >= itemGenerators.Count || itemGenerators[id] is not { } generator)
        {
            if (missing.Add(id))
                TolmiraDebug.LogError("Cant find Generator with ID:" + id);
            return null;
        }
        if (generator.GenerateElementPrototype(position) is not { } prototype)
            return null;
        itemCounter.CountEP(prototype);
        return ElementModel.Create(prototype.Type, prototype.SubType, prototype.Color, prototype.Hp);
    }
}
