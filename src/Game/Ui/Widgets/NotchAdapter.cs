using System.Numerics;

namespace Tolmira;

/// <summary>One kind of telephone has a notch in its screen. What must be seen keeps away from it.</summary>
public static class NotchAdapterManager
{
    static readonly StageLocal<bool> isNotched = new();

    /// <summary>What the notch leaves of the screen when the telephone is held wide, in pixels.</summary>
    public static readonly Rect LANDSCAPE_SAFE_AREA = new(132, 63, 2172, 1062);

    public static bool hasNotch { get => isNotched.Value; set => isNotched.Value = value; }
}

/// <summary>Stands aside where there is a notch.</summary>
public class NotchAdapterAnchorPosition : Component
{
    public float offsetX, offsetY;

    protected override void WhenCreated()
    {
        if (NotchAdapterManager.hasNotch)
            Object.Get<LayoutRect>()!.Anchored += new Vector2(offsetX, offsetY);
    }
}

/// <summary>Fills the part of the screen that a notch leaves.</summary>
public class NotchAdapterBounds : Component
{
    protected override void WhenEnabled()
    {
        if (!NotchAdapterManager.hasNotch || Object.Get<LayoutRect>() is not { } panel)
            return;
        var (area, screen) = (NotchAdapterManager.LANDSCAPE_SAFE_AREA, new Vector2(Screen.Width, Screen.Height));
        panel.AnchorLow = new Vector2(area.X, area.Y) / screen;
        panel.AnchorHigh = new Vector2(area.X + area.Width, area.Y + area.Height) / screen;
    }
}
