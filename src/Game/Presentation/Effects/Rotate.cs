using System.Numerics;

namespace Tolmira;

/// <summary>Turns about its upright axis, like a coin on its edge.</summary>
public sealed class Rotate : Component, IEveryFrame
{
    const float DegreesPerSecond = 100;

    Vector3 angle;

    protected override void WhenStarted() => angle = Object.LocalAngles;

    public void EveryFrame()
    {
        angle.Y = (angle.Y + DegreesPerSecond * Clock.Delta) % 360;
        Object.LocalAngles = angle;
    }
}
