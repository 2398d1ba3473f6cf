namespace Tolmira;

/// <summary>Turns the log of a play into text and back, for whoever studies plays.</summary>
public partial class LevelLog
{
    const string ElimKey = "continuousElim";

    delegate ref int Counter(LevelLog log);

    static readonly (string key, Counter of)[] countersBeforeTargets =
    [
        ("shuffleCount", static log => ref log.shuffleCount), ("addFiveStep", static log => ref log.addFiveStep),
        ("initMoves", static log => ref log.initMoves), ("currMoves", static log => ref log.currMoves), ("moveStepLeft", static log => ref log.moveStepLeft),
    ];

    static readonly (string key, Counter of)[] countersBeforeTime =
    [
        ("bombCreated", static log => ref log.bombCreated), ("numProps", static log => ref log.numProps),
        ("challengeCount", static log => ref log.challengeCount), ("coinObtained", static log => ref log.coinObtained),
    ];

    static readonly (string key, Counter of)[] lastCounters =
    [
        ("bombRound", static log => ref log.bombRound), ("failedOperation", static log => ref log.failedOperation),
        .. Enumerable.Range(0, 10).Select(static i => (ElimKey + i, (Counter)(log => ref log.continuousElim[i]))),
    ];

    public string SerializeToJson()
    {
        var json = TolmiraJSONObject.CreateDict();
        json.Add("level", level);
        json.Add("seedId", seedId);
        json.Add("result", (int)result);
        Write(countersBeforeTargets);
        json.Add("targetInfo", targetInfo);
        Write(countersBeforeTime);
        json.Add("timePassed", timePassed);
        Write(lastCounters);
        var props = TolmiraJSONObject.CreateDict();
        foreach (var (prop, count) in usedProps)
            props.Add(prop, count);
        json.Add("usedProps", props);
        return TolmiraJSON.Serialize(json, false);

        void Write((string key, Counter of)[] counters)
        {
            foreach (var (key, of) in counters)
                json.Add(key, of(this));
        }
    }

    /// <summary>Reads the log from its text. Values that the text leaves out stay as they are, but usedProps then becomes empty.</summary>
    public void DeserializeToJson(TolmiraJSONObject json)
    {
        level = json.GetInt("level", level);
        seedId = json.GetInt("seedId", seedId);
        result = (LevelLogResult)json.GetInt("result", (int)result);
        targetInfo = json.GetString("targetInfo", targetInfo);
        timePassed = json.GetLong("timePassed", timePassed);
        foreach (var (key, of) in countersBeforeTargets.Concat(countersBeforeTime).Concat(lastCounters))
            of(this) = json.GetInt(key, of(this));
        usedProps.Clear();
        foreach (var (prop, count) in json.Get("usedProps")?.dict ?? [])
            usedProps[prop] = count?.i ?? 0;
    }
}
