namespace Tolmira;

public enum LevelGroupType { Main, BeachActivity, Other }

/// <summary>One visit to a level.</summary>
public class LevelStatus(int level, LevelGroupType type)
{
    public int level { get; private set; } = level;
    public LevelGroupType type { get; } = type;
    public bool isPass { get; set; }

    /// <summary>Start boosters that are still to be placed or to be paid.</summary>
    public List<ChosenBooster> Boosters { get; } = [];

    /// <summary>Whether lives were endless when the level was chosen.</summary>
    public bool IsLifeFree { get; init; }

    /// <summary>Plays since the level was entered.</summary>
    public int playCount { get; set; }

    /// <summary>In seconds, once the level is left.</summary>
    public long PlayTime { get; set; }

    public bool IsBeachActivityLevel => type == LevelGroupType.BeachActivity;

    public void Reset(int level)
    {
        this.level = level;
        playCount = 0;
        PlayTime = 0;
        isPass = false;
    }
}
