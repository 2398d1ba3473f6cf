using System.Numerics;

namespace Tolmira;

/// <summary>Turns its object's head to where it is going.</summary>
public class RotionController : Component, IEveryFrame
{
    const float LeastWay = 0.001f;

    Vector3 lastPosition;

    protected override void WhenStarted() => InitPosition();

    /// <summary>Has to be called after the object was put somewhere, or it would turn as if it had flown there.</summary>
    public void InitPosition() => lastPosition = Object.Position;

    public void EveryFrame()
    {
        var way = Object.Position - lastPosition;
        if (way.X * way.X + way.Y * way.Y <= LeastWay * LeastWay)
            return;
        Object.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(-way.X, way.Y)));
        lastPosition = Object.Position;
    }
}
