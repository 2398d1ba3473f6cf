namespace Tolmira;

/// <summary>For developers: plays a sound at a certain time into a motion of its figure, once each time the motion begins.</summary>
public sealed class AnimStateCheck : Component, IEveryFrame
{
    public required string motion, sfxName;
    public float sfxTime;

    Track? entered;
    float time;
    bool sfxPlayed;

    public void EveryFrame()
    {
        var running = Object.Get<Figure>()?.Current();
        if (running != entered)
            (entered, time, sfxPlayed) = (running, 0, false);
        if (sfxPlayed || running?.Name != motion)
            return;
        time += Clock.Delta;
        if (time <= sfxTime)
            return;
        sfxPlayed = true;
        SoundManager.Instance?.PlayAnimStateSoundEffect(sfxName);
    }
}
