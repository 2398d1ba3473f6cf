namespace Tolmira.Stage;

public enum ControlState { Normal, Over, Pressed, Disabled }

/// <summary>
/// An element of the interface that looks different when the pointer is on it. One that is not <see cref="Interactable"/> does nothing and still
/// catches the pointer.
/// </summary>
public abstract class Control : Component, IPointerTarget
{
    bool over, down;
    ControlState shown;

    public bool Interactable
    {
        get;
        set
        {
            field = value;
            ShowNow();
        }
    } = true;

    /// <summary>
    /// Called when the control's state changes; <paramref name="instant"/> when it has just come into view and must show its state at once.
    /// </summary>
    protected internal virtual void ShowState(ControlState state, bool instant) { }

    PointerNews IPointerTarget.Wants => PointerNews.Down | PointerNews.Up | PointerNews.Click | PointerNews.Enter | PointerNews.Exit;

    void IPointerTarget.On(PointerNews news, Pointer pointer)
    {
        if (news == PointerNews.Click) WhenClicked();
        else if (news is PointerNews.Enter or PointerNews.Exit) over = news == PointerNews.Enter;
        else if (down = news == PointerNews.Down) over = true;             // it may have come into view under a resting mouse
        ShowNow();
    }

    protected virtual void WhenClicked() { }

    internal override void TurnedOn()
    {
        over = down = false;
        ShowNow(instant: true);
    }

    void ShowNow(bool instant = false)
    {
        var now = !Interactable ? ControlState.Disabled : !over ? ControlState.Normal : down ? ControlState.Pressed : ControlState.Over;
        if (now == shown || !IsOn) return;
        shown = now;
        ShowState(now, instant);
    }
}

public class Button : Control
{
    public event Action? Clicked;

    /// <summary>Acts as if the player had clicked the control.</summary>
    public void Click()
    {
        if (Interactable && IsOn) Clicked?.Invoke();
    }

    protected override void WhenClicked() => Click();
}

/// <summary>Tells its listeners when its object is pressed, released or clicked.</summary>
public sealed class PointerListener : Component, IPointerTarget
{
    public event Action<SceneObject>? Down;
    public event Action<SceneObject>? Up;
    public event Action<SceneObject>? Clicked;

    PointerNews IPointerTarget.Wants => PointerNews.Down | PointerNews.Up | PointerNews.Click;

    void IPointerTarget.On(PointerNews news, Pointer pointer) =>
        (news switch { PointerNews.Down => Down, PointerNews.Up => Up, _ => Clicked })?.Invoke(Object);
}
