namespace Tolmira;

/// <summary>
/// The game's pools. A level gets as many views of a kind ready as its first board has pieces of it; the kinds that it does not have
/// get none.
/// </summary>
public class JovPoolsManager : GameObjectPoolManager
{
    /// <summary>Stands for the count that each entry is configured with.</summary>
    const int AsConfigured = -1;

    LevelConfig? levelConf;
    GridConfig? gridConf;

    /// <summary>
    /// The pools that a scene wants. Those of the level are listed when they are first asked for, so that the program's start doesn't wait for all
    /// kinds of pieces.
    /// </summary>
    public override List<PoolObjConfig> GetConfig(PoolPlace place)
    {
        var entries = base.GetConfig(place);
        if (place == PoolPlace.Level && entries.Count == 0)
            entries.AddRange(PoolTable.Level());
        return entries;
    }

    /// <summary>True for a robot that goes on to the next level: the scene is of the same kind, the pieces are not.</summary>
    public override bool ForceRefreshReloadCurScene() => LevelRobot.IsSimulating() && LevelRobot.Instance is { simNextLevel: true };

    public override void DynamicConfigPool()
    {
        if (_curPlace == PoolPlace.Map)
            foreach (var entry in GetConfig(_curPlace))
                entry.countReal = entry.countConfig;
        else if (_curPlace == PoolPlace.Level)
            DynamicConfigLevelPool();
    }

    public void DynamicConfigLevelPool()
    {
        try
        {
            InitCurLevelData();
        }
        catch (Exception fault)
        {
            TolmiraDebug.LogError("JovPoolsManager: " + fault.Message);
            gridConf = null;
        }
        var counts = gridConf is null ? null : CountKinds(gridConf, levelConf!.targets);
        foreach (var entry in GetConfig(_curPlace))
        {
            var count = entry.kind is { } kind ? counts?.GetValueOrDefault(kind) : null;
            entry.countReal = count is null or AsConfigured ? entry.countConfig : count.Value;
        }
    }

    /// <summary>Reads the boards of the level that is about to be loaded.</summary>
    public void InitCurLevelData()
    {
        gridConf = null;
        levelConf = GameConfig.Instance.GetLevel(UserConfig.Instance.LevelPlay);
        if (levelConf is null)
            return;
        GameConfig.Instance.ReadBoards(levelConf);
        gridConf = levelConf.seeds?.FirstOrDefault()?.grids.FirstOrDefault();
    }

    /// <summary>
    /// How many items of each kind the level's first board holds; pools grow when a later board needs more. Kinds that only a target asks for will
    /// fall in, and get the number that is configured.
    /// </summary>
    internal static Dictionary<ItemKind, int> CountKinds(GridConfig board, IEnumerable<TargetConfig> targets)
    {
        var counts = new Dictionary<ItemKind, int>();
        foreach (var cell in board.cells.SelectMany(static row => row).OfType<CellConfig>())
        {
            Add(cell.element is { } element ? ItemKinds.Of(element.type) : null);
            Add(cell.obstacle is { } obstacle ? ItemKinds.Of(obstacle.type) : null);
            Add(cell.addition is { } addition ? ItemKinds.Of(addition.type) : null);
        }
        foreach (var target in targets)
            if (ItemKinds.Of(target.type, target.subType) is { } wanted)
                counts.TryAdd(wanted, AsConfigured);
        return counts;

        void Add(ItemKind? kind)
        {
            if (kind is not null)
                counts[kind] = kind.BreaksInTurn ? AsConfigured : counts.GetValueOrDefault(kind) + 1;
        }
    }
}
