namespace Tolmira;

/// <summary>A level's colour weights, red to popcorn, and its limits on how many pieces of a kind may be on the boards.</summary>
public class LevelGenerateWeightModel
{
    public int[] levelColorWeight = [];
    public List<GenerateTypeConfig> genTypeConfs = [];

    public LevelGenerateWeightModel(LevelGenerateWeightConfig? conf)
    {
        Init();
        if (conf == null)
            return;
        conf.levelColorWeight?.CopyTo(levelColorWeight);
        genTypeConfs.AddRange(conf.genTypeConfs ?? []);
    }

    public void Init()
    {
        levelColorWeight = [.. Enumerable.Repeat(1000, LevelGenerateWeightConfig.Colors)];
        genTypeConfs = [];
    }

    /// <summary>Draws a colour by the level's weights; popcorn when all of them are 0.</summary>
    internal ElementColor CreateRandomColor()
    {
        var index = MathUtil.RandomByWeight(levelColorWeight);
        if (index == -1)
            TolmiraDebug.LogError("LevelGenerateWeightModel: CreateRandomColor");
        return (ElementColor)(index + 1);
    }
}
