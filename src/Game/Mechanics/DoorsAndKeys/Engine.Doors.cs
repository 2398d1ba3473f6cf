namespace Tolmira;

/// <summary>Keys that fly to one door arrive one after the other, however many set out at once.</summary>
public partial class Engine
{
    const float ShortestFlight = 0.15f;

    /// <summary>For each piece, when the flights to it arrive, the last one first.</summary>
    readonly Dictionary<ElementModel, List<float>> flightsTo = [];

    /// <summary>
    /// How many seconds the next flight to a piece takes so that it arrives apart from the others; by itself it would need
    /// <paramref name="seconds"/>.
    /// </summary>
    /// <param name="gap">Seconds between two arrivals.</param>
    public float CorrectFlyTime(ElementModel target, float seconds, float gap)
    {
        if (!flightsTo.TryGetValue(target, out var arrivals))
            flightsTo.Add(target, arrivals = []);
        arrivals.RemoveAll(static time => time <= Clock.Now);
        var place = 0;
        while (place < arrivals.Count && arrivals[place] - Clock.Now > seconds)
            place++;
        if (place == arrivals.Count && place > 0)
        {
            var last = arrivals[^1] - Clock.Now;
            seconds = MathF.Max(2 * seconds - last - gap, ShortestFlight);
        }
        else if (place < arrivals.Count)
        {
            seconds += seconds - (arrivals[place] - Clock.Now) + gap;
            if (place > 0 && seconds >= arrivals[place - 1] - Clock.Now)
                return CorrectFlyTime(target, seconds, gap);
        }
        arrivals.Insert(place, Clock.Now + seconds);
        return seconds;
    }
}
