using System.Numerics;

namespace Tolmira;

public enum UIButtonStatus { enable, disenable, loading }

/// <summary>Shows a button as it is: ready, not to be had, or with a turning sweet in its place while something is on its way.</summary>
public class UIButtonStatusHandle : Component, IEveryFrame
{
    public SceneObject? enableView;

    /// <summary>
    /// What takes the button's place when it isn't to be had, and while something is on its way. Without the first the button itself stays, and can't
    /// be pressed.
    /// </summary>
    public SceneObject? disenableView, loadingView;

    /// <summary>The speed at which the sweet turns, in degrees a second, clockwise.</summary>
    public Vector3 loadingRotateSpeed = new(0, 0, 360);

    public UIButtonStatus status { get; private set; }

    protected override void WhenCreated() => SetStatus(status);

    public void SetStatus(UIButtonStatus status)
    {
        this.status = status;
        var staysOff = status == UIButtonStatus.disenable && disenableView is null;
        enableView?.Active = status == UIButtonStatus.enable || staysOff;
        disenableView?.Active = status == UIButtonStatus.disenable;
        loadingView?.Active = status == UIButtonStatus.loading;
        enableView?.Get<Control>()?.Interactable = !staysOff;
    }

    public void EveryFrame()
    {
        if (status == UIButtonStatus.loading && loadingView.Exists)
            loadingView.LocalAngles -= loadingRotateSpeed * Clock.Delta;
    }
}
