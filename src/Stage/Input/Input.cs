using System.Numerics;

namespace Tolmira.Stage;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>A finger in this frame. <see cref="Seconds"/> is how long the frame took, in real time.</summary>
public readonly record struct Touch(int Finger, Vector2 Position, TouchPhase Phase, float Seconds);

public enum Key { A, B, C, Q, Escape, KeypadEnter, F1, F2, F3, F4, F5 }

/// <summary>What the player does, in pixels of the game's picture. The left mouse button is finger 0.</summary>
public static class Input
{
    /// <summary>The fingers on the screen, in the order in which they went down; the first is the primary pointer.</summary>
    public static IReadOnlyList<Touch> Touches => My.Touches;
    public static Vector2 Mouse => My.Mouse;
    /// <summary>How many notches the mouse wheel has turned in this frame, positive away from the player.</summary>
    public static float Wheel => My.Wheel;
    /// <summary>Whether the key went down in this frame.</summary>
    public static bool Pressed(Key key) => My.Pressed(key);

    static InputState My => RunningStage.Current.Input;
}

/// <summary>
/// Gathers what happens between two frames and deals it out, one phase of each finger per frame: so a tap that is
/// shorter than a frame still begins and ends, and a quick flick still moves in between.
/// </summary>
sealed class InputState(ClockState clock)
{
    enum Deed { Press, Drag, Release, Cancel }

    readonly record struct Event(int Finger, Deed Deed, Vector2 At);

    readonly List<Event> waiting = [];
    int typed, pressed;                 // one bit for each key
    float rolled;
    Vector2 hovered;
    bool moved;

    internal List<Touch> Touches { get; } = [];
    internal Vector2 Mouse { get; private set; }
    /// <summary>Whether the mouse has moved since the last frame, pressed or not. Fingers don't count: they only ever touch.</summary>
    internal bool MouseMoved { get; private set; }
    internal float Wheel { get; private set; }
    internal bool Pressed(Key key) => (pressed & Bit(key)) != 0;

    internal void Press(Vector2 at, int finger) => Add(new(finger, Deed.Press, at));
    internal void Drag(Vector2 to, int finger) => Add(new(finger, Deed.Drag, to));
    internal void Release(int finger) => Add(new(finger, Deed.Release, default));
    internal void Type(Key key) => typed |= Bit(key);
    internal void Hover(Vector2 at) => (hovered, moved) = (at, true);
    internal void Roll(float notches) => rolled += notches;

    /// <summary>Ends all touches: the window has lost the player, and no release will come any more.</summary>
    internal void Cancel()
    {
        waiting.Clear();
        foreach (var touch in Touches)
            if (IsDown(touch.Finger)) waiting.Add(new(touch.Finger, Deed.Cancel, default));
    }

    /// <summary>Deals out the next events; called at the start of each frame.</summary>
    internal void Read()
    {
        (pressed, typed) = (typed, 0);
        (Wheel, rolled) = (rolled, 0);
        Mouse = hovered;
        (MouseMoved, moved) = (moved, false);

        for (var i = 0; i < Touches.Count;)
            if (Touches[i].Phase is TouchPhase.Ended or TouchPhase.Cancelled) Touches.RemoveAt(i);
            else Touches[i] = Next(Touches[i++]);

        for (var i = 0; i < waiting.Count; i++)
            if (waiting[i] is { Deed: Deed.Press } press && IndexOf(press.Finger) < 0)
            {
                Touches.Add(new(press.Finger, press.At, TouchPhase.Began, clock.RealDelta));
                waiting.RemoveAt(i--);
            }
    }

    Touch Next(Touch last)
    {
        var next = last with { Phase = TouchPhase.Stationary, Seconds = clock.RealDelta };
        for (var i = 0; i < waiting.Count; i++)
        {
            var (finger, deed, at) = waiting[i];
            if (finger != last.Finger) continue;
            if (deed == Deed.Drag)
            {
                next = next with { Position = at, Phase = TouchPhase.Moved };
                waiting.RemoveAt(i--);
                continue;
            }
            if (deed == Deed.Press || next.Phase == TouchPhase.Moved) break;        // the end comes in the next frame
            next = next with { Phase = deed == Deed.Release ? TouchPhase.Ended : TouchPhase.Cancelled };
            waiting.RemoveAt(i);
            break;
        }
        return next;
    }

    /// <summary>Takes in what a finger has done; moves and releases count only for a finger that is down.</summary>
    void Add(Event it)
    {
        if (it.Deed != Deed.Release) hovered = it.Finger == 0 ? it.At : hovered;
        if (IsDown(it.Finger) != (it.Deed == Deed.Press)) waiting.Add(it);
    }

    bool IsDown(int finger)
    {
        for (var i = waiting.Count - 1; i >= 0; i--)
            if (waiting[i].Finger == finger && waiting[i].Deed != Deed.Drag) return waiting[i].Deed == Deed.Press;
        var at = IndexOf(finger);
        return at >= 0 && Touches[at].Phase is not (TouchPhase.Ended or TouchPhase.Cancelled);
    }

    int IndexOf(int finger)
    {
        for (var i = 0; i < Touches.Count; i++)
            if (Touches[i].Finger == finger) return i;
        return -1;
    }

    static int Bit(Key key) => 1 << (int)key;
}
