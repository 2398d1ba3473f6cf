using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Shows the average, highest and lowest rate of the last 60 frames, by game time. It can also keep a longer record under a name.</summary>
public sealed class FPSCounter : Component, IEveryFrame
{
    const int cacheFPSCount = 60;
    const float warnFPSLine = 100 / 3f, errorFPSLine = 1;

    static readonly StageLocal<FPSCounter?> instance = new();

    readonly List<float> cacheFPS = new(cacheFPSCount);
    int cacheIndex;
    string _eventType = "";
    Text fps = null!;

    public static FPSCounter? Instance => instance.Value.Living;

    public float CurrFPS { get; private set; }
    public float CacheAverageFPS { get; private set; }
    public float CacheMinFPS { get; private set; } = float.MaxValue;
    public float CacheMaxFPS { get; private set; }

    /// <summary>How many seconds the running record has lasted.</summary>
    public float EventTimeCount { get; private set; }
    public ulong EventFrameCount { get; private set; }

    /// <summary>How many frames of the running record were slow: under 33 a second.</summary>
    public ulong EventWarnFPSCount { get; private set; }

    /// <summary>How many frames of the running record took more than a second.</summary>
    public ulong EventErrorFPSCount { get; private set; }

    public static SceneObject Layout()
    {
        var counter = new FPSCounter();
        return Layer("FPSCounter", Words("", 26, White, Night).At(Top, 0, -18).Take(out counter.fps))
            .With(new Canvas { Layer = "UILoading", Order = FrameRates.Order }).With(counter);
    }

    protected override void WhenCreated()
    {
        if (Instance is not null)
        {
            Object.Destroy();
            return;
        }
        instance.Value = this;
        Object.Keep();
        CallEvery(FrameRates.Refresh, Tell);
    }

    /// <summary>Begins a record under this name, and ends the one before.</summary>
    public void StartEventRecord(string eventType)
    {
        EndEventRecord();
        _eventType = eventType;
    }

    /// <summary>Ends the record and forgets its counts: read them before.</summary>
    public void EndEventRecord()
    {
        _eventType = "";
        (EventTimeCount, EventFrameCount, EventWarnFPSCount, EventErrorFPSCount) = (0, 0, 0, 0);
    }

    public bool IsEventRecord() => _eventType != "";
    public float EventAverageFPS() => IsEventRecord() && EventTimeCount > 0 ? EventFrameCount / EventTimeCount : 0;

    public void EveryFrame()
    {
        if (Clock.Delta <= 0) return;
        CurrFPS = 1 / Clock.Delta;
        if (cacheIndex < cacheFPS.Count) cacheFPS[cacheIndex] = CurrFPS;
        else cacheFPS.Add(CurrFPS);
        cacheIndex = (cacheIndex + 1) % cacheFPSCount;
        Sum();
        if (!IsEventRecord()) return;
        EventTimeCount += Clock.Delta;
        EventFrameCount++;
        if (CurrFPS < warnFPSLine) EventWarnFPSCount++;
        if (CurrFPS < errorFPSLine) EventErrorFPSCount++;
    }

    void Sum()
    {
        var (sum, lowest, highest) = (0f, float.MaxValue, 0f);
        foreach (var rate in cacheFPS)
        {
            sum += rate;
            lowest = Math.Min(lowest, rate);
            highest = Math.Max(highest, rate);
        }
        (CacheAverageFPS, CacheMinFPS, CacheMaxFPS) = (sum / cacheFPS.Count, lowest, highest);
    }

    void Tell() => fps.Value = FormattableString.Invariant($"Avg: {CacheAverageFPS:f2}    Max: {CacheMaxFPS:f2}   Min: {CacheMinFPS:f2}");
}
