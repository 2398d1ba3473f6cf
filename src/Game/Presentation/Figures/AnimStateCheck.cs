namespace Tolmira;

/// <summary>Plays a sound at a certain time into a motion of its figure, once each time the motion begins.</summary>
public sealed class AnimStateCheck : Component, IEveryFrame
{
    public required string motion, sfxName;
    public float sfxTime;

    Track? _entered;
    float _time;
    bool _sfxPlayed;

    public void EveryFrame()
    {
        var running = Object.Get<Figure>()?.Current();
        if (running != _entered)
            (_entered, _time, _sfxPlayed) = (running, 0, false);
        if (_sfxPlayed || running?.Name != motion)
            return;
        _time += Clock.Delta;
        if (_time <= sfxTime)
            return;
        _sfxPlayed = true;
        SoundManager.Instance?.PlayAnimStateSoundEffect(sfxName);
    }
}
