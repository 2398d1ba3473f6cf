namespace Tolmira;

/// <summary>Over the scene, or over another popup.</summary>
public enum PopupPanelShowType { OK, Goto }

/// <summary>The dimming moves under the popups that are left, and goes with the last one. With Nothing it stays for what opens next.</summary>
public enum PopupPanelCloseType { Close, OK, Nothing }

public enum PopupPanelWayType { None, Normal, Recover, SLIDE_UP, SLIDE_DOWN, SLIDE_LEFT, SLIDE_RIGHT }

/// <summary>How a popup moves. With <see cref="DIY"/> it does so by itself.</summary>
public enum PopupEffectType { NONE, SLIDE_UP, SLIDE_DOWN, SLIDE_LEFT, SLIDE_RIGHT, FADE, JELLY, DIY }

/// <summary>All that one showing or one closing of a popup needs.</summary>
public class PopupPanelAnimInfo
{
    /// <summary>The kind of panel.</summary>
    public Type? popupPanelType;
    public string url = "";
    public PopupPanelWayType wayType;

    /// <summary>The panel's own arguments.</summary>
    public object? data;

    // For the dimming: the one counts when it opens, the other when it closes.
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
