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
}
