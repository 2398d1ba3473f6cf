namespace Tolmira;

/// <summary>A level's colour weights, red to popcorn, and its limits on how many pieces of a kind may be on the boards.</summary>
public class LevelGenerateWeightModel
{
    public int[] levelColorWeight = [];
    public List<GenerateTypeConfig> genTypeConfs = [];

    public LevelGenerateWeightModel(LevelGenerateWeightConfig? conf)
    {
        Init(true);
        if (conf == null)
            return;
        conf.levelColorWeight?.CopyTo(levelColorWeight);
        genTypeConfs.AddRange(conf.genTypeConfs ?? []);
    }

    /// <summary>Without a reset only what is missing is made.</summary>
    public void Init(bool reset)
    {
        if (reset || levelColorWeight.Length == 0)
            levelColorWeight = [.. Enumerable.Repeat(1000, LevelGenerateWeightConfig.Colors)];
        if (reset)
            genTypeConfs = [];
    }
}
