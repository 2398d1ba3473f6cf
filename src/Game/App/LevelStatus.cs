namespace Tolmira;

/// <summary>The groups of levels. So far the game opens every level as Other, main levels too.</summary>
public enum LevelGroupType { Main, Bonus, BeachActivity, Other }

/// <summary>One visit to a level, with the start boosters chosen for it.</summary>
public class LevelStatus(int level, LevelGroupType type)
{
    public int level { get; private set; } = level;
    public LevelGroupType type { get; } = type;
    public bool isPass { get; set; }

    /// <summary>Whether the level was won, known once it is left.</summary>
    public bool IsLastPass { get; set; }

    /// <summary>Start boosters that are still to be placed or to be paid.</summary>
    public List<ChosenBooster> Boosters { get; } = [];

    /// <summary>Whether lives were endless when the level was chosen.</summary>
    public bool IsLifeFree { get; init; }

    /// <summary>Plays since the level was entered.</summary>
    public int playCount { get; set; }

    /// <summary>Seconds that the visit to the level took, known once the level is left.</summary>
    public long PlayTime { get; set; }

    public bool IsMainLevel => type == LevelGroupType.Main;
    public bool IsBonusLevel => type == LevelGroupType.Bonus;
    public bool IsBeachActivityLevel => type == LevelGroupType.BeachActivity;
    public bool IsMainOrBonusLevel => IsMainLevel || IsBonusLevel;

    /// <summary>Chooses so many start boosters of a kind for the play.</summary>
    /// <param name="isFree">Whether the boosters cost nothing when they are chosen.</param>
    /// <param name="isWon">Whether an advert has put the boosters into the stock just for this play.</param>
    public void AddSelectedStatrProp(StartPropType type, int num, bool isFree = false, bool isWon = false)
    {
        if (Booster.Of(type) is not { } booster)
            return;
        TolmiraDebug.LogFormat("AddSelectedStatrProp: {0} and {1}", Boosters.Exists(chosen => chosen.Booster == booster), type);
        for (; num > 0; num--)
            Boosters.Add(new(booster, isFree, isWon));
    }

    /// <summary>Notes that all chosen start boosters of a kind are on the board. They stay chosen until they are paid.</summary>
    public void UseSelectedStartProp(StartPropType type)
    {
        foreach (var chosen in Boosters)
            chosen.IsOnBoard |= chosen.Booster == Booster.Of(type);
    }

    /// <summary>Takes back so many chosen start boosters of a kind. Those on the board stay chosen, because they still have to be paid.</summary>
    public void ReduceSelectedStartProp(StartPropType type, int num)
    {
        for (; num > 0 && Boosters.FindLastIndex(chosen => !chosen.IsOnBoard && chosen.Booster == Booster.Of(type)) is >= 0 and var last; num--)
            Boosters.RemoveAt(last);
    }

    /// <summary>Takes back all chosen start boosters that are not on the board yet.</summary>
    public void ClearSelectedStartProp() => Boosters.RemoveAll(static chosen => !chosen.IsOnBoard);

    public void Reset(int level)
    {
        this.level = level;
        playCount = 0;
        PlayTime = 0;
        isPass = false;
    }
}
