namespace Tolmira;

/// <summary>Things of the house that are heard with a sound of their own, when they come alive and when they are touched.</summary>
public static class HouseSounds
{
    /// <summary>The sound of each thing, which is named by its room and piece, or by who lives there.</summary>
    public static readonly Dictionary<string, string> All = new (string Sound, string[] Things)[]
    {
        ("Home_Spring", ["living/sofa", "living/armchair", "bedroom/bed", "library/chair", "attic/daybed", "terrace/sofa"]),
        ("Home_Lamp", ["living/lamp", "kitchen/lamp", "bedroom/nightstand", "hall/lantern", "library/lamp", "attic/lights", "terrace/lanterns"]),
        ("Home_Water", ["kitchen/sink", "garden/hose", "bathroom/basin", "bathroom/shower"]),
        ("Home_Fire", ["kitchen/stove", "library/stove", "attic/oven", "terrace/oven"]),
        ("Home_Pudding", ["living/table"]),
        ("Home_Cuckoo", ["kitchen/clock"]),
        ("Home_Knock", ["hall/door"]),
        ("Home_Chime", ["hall/clock"]),
        ("Home_Telephone", ["hall/console"]),
        ("Home_Umbrella", ["hall/umbrellas"]),
        ("Home_Tree", ["garden/tree"]),
        ("Home_Swing", ["garden/swing"]),
        ("Home_Bubbles", ["bathroom/tub"]),
        ("Home_Duck", ["bathroom/duck"]),
        ("Home_Train", ["playroom/train"]),
        ("Home_Piano", ["playroom/piano"]),
        ("Home_Horse", ["playroom/horse"]),
        ("Home_Sewing", ["attic/machine"]),
        ("Home_Pigeons", ["attic/pigeons"]),
        ("Home_Frog", ["terrace/fountain"]),
        ("Home_Gramophone", ["terrace/gramophone"]),
        ("Home_Purr", ["cat"]),
    }.SelectMany(static row => row.Things, static (row, thing) => (thing, row.Sound)).ToDictionary();

    /// <returns>Whether the thing has a sound of its own.</returns>
    public static bool Play(string thing)
    {
        if (!All.TryGetValue(thing, out var sound))
            return false;
        SoundManager.Instance?.PlayAnimStateSoundEffect(sound);
        return true;
    }
}
