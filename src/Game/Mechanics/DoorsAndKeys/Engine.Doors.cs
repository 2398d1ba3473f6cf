namespace Tolmira;

/// <summary>Keys arrive at their door one after the other, however many set out at once.</summary>
public partial class Engine
{
    const float BetweenKeys = 0.2f, ShortestKeyFlight = 0.15f;

    /// <summary>When each key on its way to a door arrives, the last one first.</summary>
    readonly Dictionary<ElementModel, List<float>> keyArrivals = [];

    /// <summary>
    /// How many seconds the next key flies so that it arrives apart from the others; by itself it would need <paramref name="seconds"/>.
    /// </summary>
    public float CorrectKeyFlyTime(ElementModel door, float seconds)
    {
        if (!keyArrivals.TryGetValue(door, out var arrivals))
            keyArrivals.Add(door, arrivals = []);
        arrivals.RemoveAll(static time => time <= Clock.Now);
        var place = 0;
        while (place < arrivals.Count && arrivals[place] - Clock.Now > seconds)
            place++;
        if (place == arrivals.Count && place > 0)
        {
            var last = arrivals[^1] - Clock.Now;
            seconds = MathF.Max(2 * seconds - last - BetweenKeys, ShortestKeyFlight);
        }
        else if (place < arrivals.Count)
        {
            seconds += seconds - (arrivals[place] - Clock.Now) + BetweenKeys;
            if (place > 0 && seconds >= arrivals[place - 1] - Clock.Now)
                return CorrectKeyFlyTime(door, seconds);
        }
        arrivals.Insert(place, Clock.Now + seconds);
        return seconds;
    }
}
