namespace Tolmira;

/// <summary>
/// Something that costs nothing for a while: lives, or a booster. The date when it began says how much is left, in every screen
/// and every run.
/// </summary>
public sealed record FreeTime(string Key)
{
    readonly string since = "Last" + Key;

    /// <summary>
    /// Seconds for which the thing still costs nothing. What has ended is forgotten at once: a clock that is set back must not bring it again.
    /// </summary>
    public int Left
    {
        get
        {
            if (Store.Int(Key) is not (> 0 and var granted))
                return 0;
            if (granted - StoredDate.SecondsSince(since) is > 0 and var left)
                return (int)left;
            Store.Set(Key, 0);
            return 0;
        }
    }

    public bool Runs => Left > 0;

    /// <summary>
    /// Adds so many seconds to those that are left. The seconds used up before are settled: no clock that is set back brings them again.
    /// </summary>
    /// <param name="waits">Whether the time begins only when somebody first asks how much is left.</param>
    public void Lengthen(int seconds, bool waits = false)
    {
        var left = Left;
        if (waits)
            Store.Remove(since);
        else
            StoredDate.Set(since);
        Store.Set(Key, left + seconds);
    }
}
