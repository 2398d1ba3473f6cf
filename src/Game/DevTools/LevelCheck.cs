namespace Tolmira;

/// <summary>
/// Finds what is wrong with a level: faults that keep it from being read, things that would leave a player with an empty column, a piece that can
/// never be matched or a target that can never be met, and whatever the game itself complains about while it builds the boards. Each fault names
/// seed, board and cell.
/// </summary>
public sealed partial class LevelCheck
{
    readonly LevelConfig level;
    readonly List<string> faults = [], logged = [];
    string place = "";

    LevelCheck(LevelConfig level) => this.level = level;

    /// <summary>The faults of all levels that players get, each with its file.</summary>
    internal static IEnumerable<string> All() => GameConfig.Instance.levelIdList.SelectMany(id =>
        Faults(GameConfig.Instance.GetLevel(id)!, GameConfig.Instance.GetConfig("level" + id)).Select(fault => $"content/levels/level{id}.txt: {fault}"));

    /// <param name="file">The level's own file, which holds its seeds.</param>
    public static List<string> Faults(LevelConfig level, TolmiraJSONObject? file)
    {
        var check = new LevelCheck(level);
        Log.Written += check.Hear;
        try
        {
            level.SetSeeds(file?["seeds"]);
            check.CheckLevel();
        }
        catch (RecordException fault)
        {
            check.Tell(fault.Message);
        }
        finally
        {
            Log.Written -= check.Hear;
        }
        return [.. (check.faults.Count > 0 ? check.faults : check.logged).Distinct()];      // our own words are the clearer ones
    }

    void Tell(string fault) => faults.Add(place + fault);

    void Hear(LogKind kind, string text, string trace)
    {
        if (kind >= LogKind.Error)
            logged.Add(place + text.Trim());
    }

    void CheckLevel()
    {
        if (level.seeds is not { Count: > 0 } seeds)
        {
            Tell("it has no boards");
            return;
        }
        if (level.moves < 1)
            Tell($"{level.moves} moves: it is lost before it begins");
        if (level.targets.Count is 0 or > Require.Most)
            Tell($"{level.targets.Count} targets: the bar shows one to {Require.Most}");
        foreach (var id in new LevelDiffInfo(level.DiffConf).Seeds)
            if (level.GetSeedConfigById(id) == null)
                Tell($"\"diff\" deals seed {id}, which is not there");
        foreach (var (id, count) in seeds.CountBy(seed => seed.seedId))
            if (count > 1)
                Tell($"{count} seeds have the id {id}: only the last one is ever played");
        foreach (var seed in seeds)
        {
            place = $"seed {seed.seedId}, ";
            CheckSeed(seed);
        }
    }

    void CheckSeed(SeedConfig seed)
    {
        if (seed.grids.Count == 0)
        {
            Tell("it has no board");
            return;
        }
        if (seed.grids.Count > 1)
            Tell("only the first of its boards is ever played");
        var older = seed.generators?.FindAll(static generator => !generator.isGift) ?? [];
        if (seed.itemGeneratorManager is { useNewMethod: true } drops)
        {
            CheckDrops(drops);
            if (older.Count > 0)
                Tell("generators: beside \"UseNewMethod\" only the older one for gifts is asked");
        }
        else if (older.Count == 0)
            Tell("drops: without \"UseNewMethod\" nothing falls in");
        foreach (var toy in seed.collR.confList)
            CheckHiddenToys(seed, toy);

        var model = new LevelModel(level, seed.seedId);
        foreach (var target in model.targets)
            CheckTarget(target, seed.itemGeneratorManager, model);
        CheckTools(seed, model);
        place += $"board {seed.grids[0].id}, ";
        var before = faults.Count;
        CheckBoard(seed.grids[0], model.currentGrid, GeneratorIds(seed));
        CheckKinds(model.currentGrid);
        CheckJourney(model.currentGrid, model.targets);
        CheckWays(model.currentGrid);
        if (faults.Count == before && seed.itemGeneratorManager is { } manager)         // any other fault of the board says more
        {
            if (model.currentGrid.exits.Count > 0)
                CheckExits(model.currentGrid, manager);
            CheckParts(model.currentGrid, manager);
        }
        model.OnDestroy();
    }

    static HashSet<int> GeneratorIds(SeedConfig seed) => seed.itemGeneratorManager is { useNewMethod: true } drops
        ? [.. Enumerable.Range(1, drops.itemGenerators.Count)]
        : [.. (seed.generators ?? []).Select(static generator => generator.generatorId)];

    void CheckDrops(ItemGeneratorManagerConfig drops)
    {
        foreach (var element in AllDrops(drops))
            if (element.type == ElementType.WaterPot)
                Tell("drops: water does not work yet");
            else if (element.type == ElementType.AddStep && !AddStep.Grants(element.subType))
                Tell($"drops: a watch grants {element.subType} moves, not 1, 2, 3 or 5");
            else if (element.type != ElementType.Key && new ElementModel(element) is { isMatchElement: true, color: ElementColor.None })
                Tell($"drops: a {element.type} without a colour can never be matched");
        for (var i = 0; i < drops.itemGenerators.Count; i++)
            CheckGenerator(drops.itemGenerators[i], drops.weightedItems.weights, $"generator {i + 1}: ");
    }

    void CheckGenerator(ItemGeneratorConfig generator, List<(ElementConfig element, int weight)> weights, string name)
    {
        if (generator.defaultConfig == null)
            Tell(name + "without \"geneConditionDefault\" it drops nothing");
        var listed = weights.Concat(generator.weightConfig?.weights ?? []).Select(pair => pair.element).ToList();
        foreach (var (element, limits) in generator.defaultConfig?.data ?? [])
        {
            var kind = NameOf(element.type, element.color);
            if (!listed.Exists(other => IsLimitedBy(other, element)))
                Tell($"{name}its limit for {kind} belongs to nothing that drops");
            if (limits is { maxLimit: > 0, maxSpawnPerRound: 0 })
                Tell($"{name}\"max\" for {kind} is counted when a round begins, so it needs \"perRound\" beside it");
        }
        if (generator.roundConfigs.Exists(round => round.hasWrongInterval))
            Tell(name + "\"minInterval\" and \"maxInterval\" are either both 0 or in order");
    }

    /// <summary>Whether a limit holds for a piece; one without a colour holds for all colours of the kind.</summary>
    static bool IsLimitedBy(ElementConfig element, ElementConfig limit) =>
        (element.type, element.subType, element.hp) == (limit.type, limit.subType, limit.hp)
        && (element.color == limit.color || limit.color == ElementColor.None);

    void CheckHiddenToys(SeedConfig seed, CollectRandomConfigUnit toy)
    {
        var key = $"{toy.type}_{toy.rowSpan}_{toy.colSpan}";
        if (toy.rowSpan < toy.colSpan)
            Tell($"hidden toys: \"{key}\" must name the larger span first, or all toys vanish");
        else if (seed.collR.collSceneConf.GetValueOrDefault(key) is var drawn && drawn < toy.numInConf)
            Tell($"hidden toys: {toy.numInConf} of \"{key}\" are wanted, and the board has places for {drawn}");
    }

    static IEnumerable<ElementConfig> AllDrops(ItemGeneratorManagerConfig drops) => drops.weightedItems.weights
        .Concat(drops.itemGenerators.SelectMany(generator => generator.weightConfig?.weights ?? []))
        .Where(pair => pair.weight > 0)
        .Select(pair => pair.element)
        .Concat(drops.itemGenerators.SelectMany(generator => generator.presetQueueConfig?.elements ?? []))
        .Concat(drops.itemGenerators.SelectMany(generator => generator.roundConfigs).Select(round => round.element))
        .Concat(drops.itemGenerators.SelectMany(generator => generator.elimConfigs).Select(elim => elim.element));
}
