using System.Numerics;

namespace Tolmira;

/// <summary>The beam from a colour bomb to one of its pieces.</summary>
public class RainbowLaser : Component
{
    public SceneObject[] trails = [];

    public float StartFly(Vector2 offset, int colour) => ReachTime(offset);

    /// <summary>How long the beam takes; the colour bomb counts on it whether or not a beam is seen.</summary>
    public static float ReachTime(Vector2 offset) => (Math.Abs((int)offset.X) + Math.Abs((int)offset.Y)) switch
    {
        < 4 => 3 / 30f,
        < 6 => 4 / 30f,
        < 8 => 6 / 30f,
        < 10 => 8 / 30f,
        _ => 10 / 30f,
    };
}
