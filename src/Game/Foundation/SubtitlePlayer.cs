namespace TolmiraKit;

/// <summary>Shows subtitles one after the other in a text of the interface, by game time.</summary>
public class SubtitlePlayer : Component, IEveryFrame
{
    public enum State { Playing, Paused, Stopped }

    public Text? text;

    float startTime;
    Subtitle[] subs = [];
    int cur;
    State state = State.Stopped;

    /// <summary>The text with all subtitles, in the form that <see cref="SubRipParser"/> reads.</summary>
    public string Subtitle { get; set; } = "";

    /// <summary>Plays the subtitles from the first one on.</summary>
    public void Play()
    {
        text?.Value = "";
        startTime = Clock.Now;
        subs = SubRipParser.Parse(Subtitle);
        cur = 0;
        state = State.Playing;
    }

    /// <summary>Holds the subtitles while their time goes on: afterwards they catch up.</summary>
    public void Pause() => state = State.Paused;

    public void UnPause()
    {
        if (state == State.Paused)
            state = State.Playing;
    }

    /// <summary>Stops playing; the text that is shown stays.</summary>
    public void Stop() => state = State.Stopped;

    public void EveryFrame()
    {
        if (state != State.Playing)
            return;
        if (cur >= subs.Length)
        {
            state = State.Stopped;
            return;
        }
        var time = Clock.Now - startTime;
        var cue = subs[cur];
        if (cue.EndTime.TotalSeconds < time)
        {
            text?.Value = "";
            cur++;
        }
        else if (time > cue.StartTime.TotalSeconds)
            text?.Value = cue.Text;
    }
}
