namespace Tolmira;

/// <summary>One weighted kind of piece of an older generator.</summary>
public class GenerateElementModel
{
    public ElementType type = ElementType.Jelly;
    public int subType, weight = 1;

    /// <summary>A weight for each colour from red to popcorn; null when neither the entry nor the level gives any.</summary>
    public int[]? colorWeights = new int[LevelGenerateWeightConfig.Colors];

    public GenerateElementModel()
    {
    }

    public GenerateElementModel(GeneratorElementConfig conf)
    {
        type = conf.type;
        subType = conf.subType;
        weight = conf.weight;
        colorWeights = conf.colorWeights?.ToArray();
    }
}
