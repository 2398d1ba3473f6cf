namespace Tolmira;

/// <summary>The button of a start booster: locked, counted, or free for a while.</summary>
public class BoosterUI : Component
{
    public StartPropType startPropType;

    /// <summary>Above it stands the hint of a locked one.</summary>
    public SceneObject infoParent = null!;

    public bool isInfinity { get; }

    public static SceneObject Layout(StartPropType type, Action pressed, Action pressedLocked)
    {
        var button = new BoosterUI { startPropType = type };
        return Kit.PlateButton("icons/booster-cross", pressed).Take(out button.infoParent).With(button);
    }

    public void SetStateProp() { }
    public void Use(bool isUse) { }
}
