using System.Diagnostics;
using System.Text.Json;

namespace Tolmira.Bench;

/// <summary>Reading a level list of 2 MB, some eighty times as long as ours, beside the platform's own reader of JSON documents.</summary>
static class LevelList
{
    const int Length = 2_000_000, Rounds = 60;

    public static IEnumerable<Result> Measure()
    {
        var text = Write();
        double ours = double.MaxValue, platform = double.MaxValue;
        for (var round = 0; round < Rounds; round++)        // in turns, so that a busy machine slows both
        {
            platform = Math.Min(platform, Milliseconds(() => JsonDocument.Parse(text).Dispose()));
            ours = Math.Min(ours, Milliseconds(() => TolmiraJSON.Deserialize(text, true)));
        }
        yield return new("level list of 2 MB", ours, "ms");
        yield return new("level list of 2 MB: times the document reader's", ours / platform, "times", AtMost: 2);
    }

    static string Write()
    {
        var random = new Random(1);
        var levels = new List<object>();
        for (var length = 0; length < Length; length += TolmiraJSON.Serialize(levels[^1], true).Length + 1)
            levels.Add(new Dictionary<string, object>
            {
                ["id"] = levels.Count + 1,
                ["moves"] = random.Next(15, 40),
                ["targets"] = Enumerable.Range(0, random.Next(1, 4)).Select(_ => new Dictionary<string, int>
                {
                    ["type"] = random.Next(5), ["subType"] = random.Next(6), ["color"] = random.Next(7), ["num"] = random.Next(5, 60),
                }).ToList(),
                ["diff"] = "0,1,2",
            });
        return TolmiraJSON.Serialize(new Dictionary<string, object> { ["levels"] = levels }, true);
    }

    static double Milliseconds(Action read)
    {
        var start = Stopwatch.GetTimestamp();
        read();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
