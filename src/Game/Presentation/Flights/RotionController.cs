using System.Numerics;

namespace Tolmira;

/// <summary>Turns its object so that the head points to where the object is flying.</summary>
public class RotionController : Component, IEveryFrame
{
    const float LeastWay = 0.001f;

    Vector3 lastPosition;

    protected override void WhenStarted() => InitPosition();

    /// <summary>
    /// Takes the object's place for the start of its way. Without this call an object that was just put somewhere turns as if it had flown there.
    /// </summary>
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
