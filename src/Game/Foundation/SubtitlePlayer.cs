namespace TolmiraKit;

/// <summary>Shows subtitles one after the other in a text of the interface, by game time.</summary>
public class SubtitlePlayer : Component, IEveryFrame
{
    public enum State { Playing, Paused, Stopped }

    public Text? text;

    float _startTime;
    Subtitle[] _subs = [];
    int _cur;
    State _state = State.Stopped;

    /// <summary>The text with all subtitles, in the form that <see cref="SubRipParser"/> reads.</summary>
    public string Subtitle { get; set; } = "";

    /// <summary>Plays the subtitles from the first one on.</summary>
    public void Play()
    {
        text?.Value = "";
        _startTime = Clock.Now;
        _subs = SubRipParser.Parse(Subtitle);
        _cur = 0;
        _state = State.Playing;
    }

    /// <summary>Time goes on: afterwards the player catches up with what has passed.</summary>
    public void Pause() => _state = State.Paused;

    public void UnPause()
    {
        if (_state == State.Paused)
            _state = State.Playing;
    }

    /// <summary>Stops playing; the text that is shown stays.</summary>
    public void Stop() => _state = State.Stopped;

    public void EveryFrame()
    {
        if (_state != State.Playing)
            return;
        if (_cur >= _subs.Length)
        {
            _state = State.Stopped;
            return;
        }
        var time = Clock.Now - _startTime;
        var cue = _subs[_cur];
        if (cue.EndTime.TotalSeconds < time)
        {
            text?.Value = "";
            _cur++;
        }
        else if (time > cue.StartTime.TotalSeconds)
            text?.Value = cue.Text;
    }
}
