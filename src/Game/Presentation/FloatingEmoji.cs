using System.Numerics;

namespace Tolmira;

public enum FloatEmojiType { Happy, Angry, Sleeping, Surprise }

/// <summary>A mood that floats beside whoever has it, for a while.</summary>
public class FloatingEmoji : Component, IAfterFrame
{
    enum State { Delaying, Showing, Hided }

    State state;
    bool _pause, _loop;
    float _delay, _showTime;
    Vector3 _offset;
    FloatEmojiType _emojiType;

    /// <summary>The figures that show the moods: one for each, with a motion named "animation".</summary>
    public required Figure[] animations;

    public SceneObject? _followedTrans;

    public bool IsHided => state == State.Hided;

    public Figure GetCurAnimation() => animations[(int)_emojiType];

    public void Show(FloatEmojiType emojiType, float showTime, Vector3 offset, float delay, bool loop)
    {
        (_emojiType, _showTime, _offset, _delay, _loop) = (emojiType, showTime, offset, delay, loop);
        _pause = false;
        Object.Active = true;
        state = State.Delaying;
        foreach (var mood in animations)
            mood.Object.Active = false;
        if (delay <= 0)
            Appear();
    }

    public void Hide()
    {
        if (IsHided)
            return;
        state = State.Hided;
        AssetUtility.PoolDestroy(Object, 0, false);
    }

    public void PauseOrResume(bool pause)
    {
        if (IsHided || pause == _pause)
            return;
        _pause = pause;
        Object.Active = !pause;
    }

    public void AfterFrame()
    {
        if (IsHided)
            return;
        if (!_followedTrans.Exists)
        {
            Hide();
            return;
        }
        Object.Position = _followedTrans.Position + _offset;
        if (state == State.Delaying && (_delay -= Clock.Delta) <= 0)
            Appear();
        else if (state == State.Showing && (_showTime -= Clock.Delta) <= 0)
            Hide();
    }

    void Appear()
    {
        state = State.Showing;
        var mood = GetCurAnimation();
        mood.Object.Active = true;
        mood.Clear(0);
        mood.Play("animation", _loop);
    }
}
