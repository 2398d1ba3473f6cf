namespace Tolmira;

public enum RequireType { LevelRequirePreview, LevelTopBar, LevelFailed, LevelAddFive, LevelStartPreview }

/// <summary>One target of a level: its picture and how many are still to collect.</summary>
public class Require : Component
{
    public static SceneObject Layout(float size) => Kit.Well("Target", size, size).With(new Require());

    public void InitView(RequireType type, TargetModel target) { }
}
