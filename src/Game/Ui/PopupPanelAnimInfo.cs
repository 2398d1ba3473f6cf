namespace Tolmira;

/// <summary>Where a popup opens: OK over the scene, Goto over another popup.</summary>
public enum PopupPanelShowType { OK, Goto }

/// <summary>
/// What closing does to the dimming: Nothing leaves it for the panel that opens next, else it moves under the popups that are left and goes with the
/// last one.
/// </summary>
public enum PopupPanelCloseType { Close, OK, Nothing }

public enum PopupPanelWayType { None, Normal, Recover, SLIDE_UP, SLIDE_DOWN, SLIDE_LEFT, SLIDE_RIGHT }

/// <summary>How a popup moves. With <see cref="DIY"/> it does so by itself.</summary>
public enum PopupEffectType { NONE, SLIDE_UP, SLIDE_DOWN, SLIDE_LEFT, SLIDE_RIGHT, FADE, JELLY, DIY }

/// <summary>All that one showing or one closing of a popup needs.</summary>
public class PopupPanelAnimInfo
{
    public Type? popupPanelType;
    public string url = "";
    public PopupPanelWayType wayType;

    /// <summary>The panel's own arguments.</summary>
    public object? data;

    // What the dimming goes by: showType when the popup opens, closeType when it closes.
    public PopupPanelShowType showType;
    public PopupPanelCloseType closeType;
    public Action<PopupPanel>? onLoadDone;

    public void InvokeOnLoadDone(PopupPanel panel)
    {
        var done = onLoadDone;
        onLoadDone = null;
        done?.Invoke(panel);
    }
}
