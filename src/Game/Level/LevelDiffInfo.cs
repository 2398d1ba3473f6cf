using System.Globalization;

namespace Tolmira;

/// <summary>
/// Deals the seeds of a level, the variants of its boards, as its "diff" tells. "2:3,4;9" deals seeds 3 and 4 in a shuffled
/// order while the number of plays is below 2, and seed 9 from then on. The game counts plays anew with each visit to a
/// level, so its number is always 1. Without a "diff" it is always seed 0.
/// </summary>
public class LevelDiffInfo
{
    /// <summary>The number of plays from which each segment gives way to the next; the last segment has none.</summary>
    readonly List<int> segmentRange = [];
    readonly List<List<int>> segmentSeeds = [];
    int currSegment = -1, position = -1;

    /// <summary>All seeds that may ever be dealt.</summary>
    public IEnumerable<int> Seeds => segmentSeeds.SelectMany(seeds => seeds);

    public LevelDiffInfo(string conf)
    {
        if (conf == "")
            return;
        var segments = conf.Split(';');
        for (var i = 0; i < segments.Length; i++)
        {
            var (threshold, seeds) = segments[i].Split(':', 2) is [var first, var rest] ? (first, rest) : ("0", segments[i]);
            segmentSeeds.Add(seeds == "" ? [] : [.. seeds.Split(',').Select(ToInt)]);
            if (i < segments.Length - 1)
                segmentRange.Add(ToInt(threshold));
        }

        int ToInt(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new RecordException($"\"diff\": \"{text}\" in \"{conf}\" is no number");
    }

    /// <summary>Chooses the segment for this number of plays; a new segment is dealt from its beginning.</summary>
    public void UpdateCurrSegment(int diffFactor)
    {
        var segment = segmentRange.FindIndex(threshold => threshold > diffFactor);
        if (segment == -1)
            segment = segmentSeeds.Count - 1;
        if (segment == currSegment || segment == -1)
            return;
        currSegment = segment;
        position = -1;
        DataUtil.ShuffleList(segmentSeeds[segment], 0, int.MaxValue);
    }

    /// <summary>The next seed to play; each reading deals another one.</summary>
    public int currSeed
    {
        get
        {
            if (currSegment == -1 || segmentSeeds[currSegment] is not { Count: > 0 } seeds)
                return 0;
            if (++position == seeds.Count)
            {
                position = 0;
                DataUtil.ShuffleList(seeds, 0, int.MaxValue);
            }
            return seeds[position];
        }
    }
}

/// <summary>Chooses the seed of every play; what a level has dealt is remembered for the whole run.</summary>
public class DiffController
{
    readonly Dictionary<int, LevelDiffInfo> levelInfos = [];

    /// <summary>The seed that developers want for every play; below 0 the seeds are dealt as usual.</summary>
    public int debugSeed = -1;

    public int GetLevelSeed(int level, int diffFactor, string diffConf)
    {
        if (debugSeed >= 0)
            return debugSeed;
        if (!levelInfos.TryGetValue(level, out var info))
            levelInfos[level] = info = new(diffConf);
        info.UpdateCurrSegment(diffFactor);
        return info.currSeed;
    }
}
