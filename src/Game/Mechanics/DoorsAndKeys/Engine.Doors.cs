namespace Tolmira;

/// <summary>Keys arrive one after the other, however many set out at once.</summary>
public partial class Engine
{
    const float BetweenKeys = 0.2f, ShortestKeyFlight = 0.15f;

    /// <summary>When each key on its way arrives, the last one first.</summary>
    readonly List<float> _keyArrivals = [];

    /// <summary>How long the next key flies that would need so many seconds by itself.</summary>
    public float CorrectKeyFlyTime(float seconds)
    {
        _keyArrivals.RemoveAll(static time => time <= Clock.Now);
        var place = 0;
        while (place < _keyArrivals.Count && _keyArrivals[place] - Clock.Now > seconds)
            place++;
        if (place == _keyArrivals.Count && place > 0)
        {
            var last = _keyArrivals[^1] - Clock.Now;
            seconds = MathF.Max(2 * seconds - last - BetweenKeys, ShortestKeyFlight);
        }
        else if (place < _keyArrivals.Count)
        {
            seconds += seconds - (_keyArrivals[place] - Clock.Now) + BetweenKeys;
            if (place > 0 && seconds >= _keyArrivals[place - 1] - Clock.Now)
                return CorrectKeyFlyTime(seconds);
        }
        _keyArrivals.Insert(place, Clock.Now + seconds);
        return seconds;
    }
}
