namespace Tolmira;

/// <summary>Somebody outside who lives on his own while the player looks at the house, and holds still under a popup or the loading screen.</summary>
public abstract class Neighbour : Component, IEveryFrame
{
    /// <summary>The track for what neighbours do by themselves; a tap wobbles them on another.</summary>
    protected const int Doing = 2;

    /// <summary>Seconds for which neighbours keep quiet when the player turns to the house.</summary>
    const float MaruFirst = 1;

    public Figure? spine;
    float watchedSince;

    /// <summary>Whether the neighbour moves at present.</summary>
    public bool Playing { get; private set; } = true;

    static bool IsWatched => GameManager.Instance.isHomeScene() && !UIBoxOverlay.HasBox() && LoadingTips.Instance is not { isLoading: true };

    /// <summary>
    /// Whether the neighbour may chat: not during a makeover, a letter or others' words, nor right when the player comes, for Maru greets first.
    /// </summary>
    protected bool CanSpeak => Playing && Clock.Now - watchedSince >= MaruFirst && !MapManager.IsPerforming
        && HomeUI.Current is not ({ dialogUI.Object.Active: true } or { neighbourUI.Object.Active: true });

    /// <summary>Plays how the neighbour comes for the first time, before the player's eyes.</summary>
    public abstract void Arrive();

    protected override void WhenCreated()
    {
        spine = Object.Get<Figure>();
        watchedSince = Clock.Now;
    }

    public void EveryFrame()
    {
        if (IsWatched == Playing)
            return;
        if (Playing)
            Pause();
        else
            Resume();
    }

    public virtual void Pause()
    {
        Playing = false;
        spine?.Enabled = false;
    }

    public virtual void Resume()
    {
        Playing = true;
        watchedSince = Clock.Now;
        spine?.Enabled = true;
    }

    /// <summary>Plays a motion from its beginning, even if it plays already.</summary>
    protected void Play(string motion, bool loops)
    {
        spine?.Rest();
        spine?.Play(motion, loops, Doing);
    }
}
