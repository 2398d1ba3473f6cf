using System.Numerics;

namespace Tolmira;

/// <summary>Knows whether the telephone has a notch in its screen, and which part of the screen is free of it.</summary>
public static class NotchAdapterManager
{
    static readonly StageLocal<bool> isNotched = new();

    /// <summary>What the notch leaves of the screen when the telephone is held wide, in pixels.</summary>
    public static readonly Rect LANDSCAPE_SAFE_AREA = new(132, 63, 2172, 1062);

    public static bool hasNotch { get => isNotched.Value; set => isNotched.Value = value; }
}

/// <summary>Moves its widget aside on a telephone with a notch.</summary>
public class NotchAdapterAnchorPosition : Component
{
    public float offsetX, offsetY;

    protected override void WhenCreated()
    {
        if (NotchAdapterManager.hasNotch)
            Object.Get<LayoutRect>()!.Anchored += new Vector2(offsetX, offsetY);
    }
}

/// <summary>Lets its widget fill the part of the screen that a notch leaves.</summary>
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
