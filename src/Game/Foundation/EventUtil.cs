using System.Numerics;

namespace TolmiraKit.Utils;

/// <summary>What the mouse is over.</summary>
public static class EventUtil
{
    const int Mouse = 0;        // the finger that its left button stands for

    public static bool IsPointerOverEventSystem => PointerModule.IsOver(Mouse);

    public static bool CheckMouseHit2D(SceneObject target) => ObjectAt(Input.Mouse) == target;

    /// <summary>The object whose touch area lies foremost under a point of the picture.</summary>
    internal static SceneObject? ObjectAt(Vector2 screen)
    {
        if (Camera.Main is not { } camera)
            return null;
        var world = camera.ToWorld(screen);
        return TouchArea.At(new(world.X, world.Y))?.Object;
    }
}
