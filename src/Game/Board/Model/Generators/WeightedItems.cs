namespace Tolmira;

/// <summary>The kinds of piece that a level drops, with their weights and the colours in use.</summary>
public class WeightedItems
{
    readonly List<ElementColor> sharedColors = [];

    public readonly List<(ElementPrototype prototype, int weight)> elemWeights = [];

    /// <summary>The colours in use, in order of first appearance; a colourless kind drops in each of them.</summary>
    public IReadOnlyList<ElementColor> SharedColors => sharedColors;

    public void InitElemWeights(IEnumerable<(ElementConfig element, int weight)> weights, ElementPrototypeHelper helper)
    {
        foreach (var (element, weight) in weights)
        {
            var prototype = helper.GetSharedPrototype(element);
            elemWeights.Add((prototype, weight));
            if (prototype.Color != ElementColor.None && weight > 0 && !sharedColors.Contains(prototype.Color))
                sharedColors.Add(prototype.Color);
        }
    }

    /// <summary>The weights of plain and marked jellies together, by colour.</summary>
    public Dictionary<ElementColor, int> GetJellyColorWeights()
    {
        var weights = new Dictionary<ElementColor, int>();
        foreach (var (prototype, weight) in Jellies)
            weights[prototype.Color] = weights.GetValueOrDefault(prototype.Color) + weight;
        return weights;
    }

    public Dictionary<ElementColor, ElementColorPairWeight> GetJellyColorWeightsWithMarkedJelly()
    {
        var weights = new Dictionary<ElementColor, ElementColorPairWeight>();
        foreach (var (prototype, weight) in Jellies)
        {
            if (!weights.TryGetValue(prototype.Color, out var pair))
                weights[prototype.Color] = pair = new();
            pair.normalAndMarkedColorWeight += weight;
            if (prototype.Type == ElementType.MarkedJelly)
                pair.markedColorWeight += weight;
        }
        return weights;
    }

    IEnumerable<(ElementPrototype prototype, int weight)> Jellies =>
        elemWeights.Where(pair => pair.prototype.Type is ElementType.Jelly or ElementType.MarkedJelly);
}

/// <summary>The weights of a single generator: in place of all of the level's, or only of those for the same kinds.</summary>
public class GeneratorWeightedItems
{
    public const int USE_SELF_MODE = 0, OVERRIDE_MODE = 1;

    public int mode;
    public readonly List<(ElementPrototype prototype, int weight)> elemWeights = [];

    public void Init(int mode, IEnumerable<(ElementConfig element, int weight)> weights, ElementPrototypeHelper helper)
    {
        this.mode = mode;
        elemWeights.AddRange(weights.Select(pair => (helper.GetSharedPrototype(pair.element), pair.weight)));
    }
}
