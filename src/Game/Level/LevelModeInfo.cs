namespace Tolmira;

/// <summary>The kinds of play that the targets of a level call for.</summary>
public class LevelModeInfo
{
    readonly List<LevelModeType> modeTypes = [];

    public void AddType(LevelModeType type)
    {
        if (!HasType(type))
            modeTypes.Add(type);
    }

    public bool HasType(LevelModeType type) => modeTypes.Contains(type);

    /// <summary>Whether the targets call for all of these kinds of play.</summary>
    internal bool HasTypes(params IEnumerable<LevelModeType> types) => types.All(HasType);

    /// <summary>What the level is mainly about: the first kind of play that its targets call for.</summary>
    public LevelModeType GetLevelModeType() => modeTypes.FirstOrDefault(LevelModeType.CollectItems);

    public override string ToString() => "LevelMode: " + string.Concat(modeTypes.Select(static type => $"{type} ; "));
}
