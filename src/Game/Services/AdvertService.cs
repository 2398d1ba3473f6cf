namespace Tolmira;

/// <summary>The kinds of adverts that an advertiser can be asked for.</summary>
[Flags]
public enum AdvertKinds { None, Rewarded = 1, Interstitial = 2, Banner = 4 }

/// <summary>
/// Stands in for advertisers, which this game doesn't have: short cards of its own, at hand at once and without a network.
/// A test scene makes them come late, or not at all.
/// </summary>
public sealed class AdvertService : Component
{
    static readonly StageLocal<int> seconds = new(() => 5);

    public float loadSeconds;
    public bool refuses, isOffline;

    /// <summary>Whether the next advert is closed before its end.</summary>
    public bool isCutShort;

    /// <summary>How long a card has to be looked at; with 0 none shows.</summary>
    public static int Seconds { get => seconds.Value; set => seconds.Value = value; }

    /// <param name="answered">Called with true when there is an advert.</param>
    public void Load(Action<bool> answered)
    {
        if (loadSeconds > 0)
            CallAfter(loadSeconds, () => answered(!refuses));
        else
            answered(!refuses);
    }

    /// <param name="closed">Called with true when the advert was seen to its end.</param>
    public void Show(Action<bool> closed)
    {
        var seen = !isCutShort;
        isCutShort = false;
        if (Seconds == 0)
            closed(seen);
        else
            AdvertCard.Show(Seconds, byPlayer => closed(byPlayer && seen));
    }
}
