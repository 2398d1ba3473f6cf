namespace Tolmira;

/// <summary>
/// This game has no advertisers: a short card of its own stands in for them, and the game waits for it. It says when one may
/// come between the levels, and that what it promises is given once.
/// </summary>
public class Adverts : Component
{
    static readonly StageLocal<int> seconds = new(() => 5);

    float lastTimeShowAds;
    bool startShow;
    AdvertCard? card;

    /// <summary>How long a card has to be looked at; with 0 none shows.</summary>
    public static int Seconds { get => seconds.Value; set => seconds.Value = value; }

    /// <summary>False when none shows: then the callback has run already.</summary>
    public bool ShowIntersitial(Action? onClosed)
    {
        if (!MayInterrupt() || card.Exists)
        {
            onClosed?.Invoke();
            return false;
        }
        startShow = true;
        Show(onClosed);
        return true;
    }

    public bool ShowRewarded(Action? onRewarded, Action? onClosed)
    {
        if (card.Exists)
        {
            onClosed?.Invoke();
            return false;
        }
        Show(onRewarded);
        return true;
    }

    bool MayInterrupt() => ServiceController.Instance is { } settings
        && (Clock.Now - lastTimeShowAds >= settings.timeIntersitialDefault || !startShow && settings.firstTime);

    void Show(Action? done)
    {
        lastTimeShowAds = Clock.Now;
        if (Seconds == 0)
            done?.Invoke();
        else
            card = AdvertCard.Show(Seconds, done);
    }
}
