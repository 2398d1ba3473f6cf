using System.Numerics;

namespace Tolmira;

/// <summary>How things fly: keyed curves over a flight from 0 to 1, shared by all flights under way. A curve without keys changes nothing.</summary>
public class AnimCurveTemplate : Component, IEveryFrame
{
    readonly List<AnimCurveInfo> curveInfos = [];

    public Curve animX = new(), animY = new(), animScaleX = new(), animScaleY = new(), animRotationZ = new();

    /// <summary>Lifts the flight into a bow, in world units: flat ways would be dull, and cover what happens on the board.</summary>
    public Curve lift = new();

    /// <summary>Shifts the end of all flights of this kind.</summary>
    public Vector2 targetOffset;

    public void AddInfo(AnimCurveInfo flight) => curveInfos.Add(flight);

    /// <summary>Moves all flights on, from the last one to the first, because arrivals send new ones out, which begin in the next frame.</summary>
    public void EveryFrame()
    {
        for (var i = curveInfos.Count - 1; i >= 0; i--)
        {
            var flight = curveInfos[i];
            flight.timeCount += Clock.Delta;
            if (flight.timeCount >= flight.duration)
            {
                curveInfos.RemoveAt(i);
                flight.endCallBack?.Invoke();
            }
            else if (flight.IsAlive)
                Move(flight, flight.timeCount / flight.duration);
            else
                curveInfos.RemoveAt(i);
        }
    }

    void Move(AnimCurveInfo flight, float t)
    {
        var obj = flight.curveObj;
        var (place, size) = (obj.LocalPosition, obj.LocalScale);
        if (animX.Keys.Count > 0)
            place.X = flight.startPos.X + animX.At(t) * (flight.distanceX + targetOffset.X);
        if (animY.Keys.Count > 0)
            place.Y = flight.startPos.Y + animY.At(t) * (flight.distanceY + targetOffset.Y) + lift.At(t);
        if (animScaleX.Keys.Count > 0)
            size.X = flight.startScale.X + animScaleX.At(t) * flight.scaleX;
        if (animScaleY.Keys.Count > 0)
            size.Y = flight.startScale.Y + animScaleY.At(t) * flight.scaleY;
        if (animRotationZ.Keys.Count > 0)
            obj.LocalAngles = obj.LocalAngles with { Z = animRotationZ.At(t) * flight.rotationZ };
        obj.LocalPosition = place;
        obj.LocalScale = size;
        if (1 - t < flight.fadeOutTimePercentage)
            obj.SetAlpha((1 - t) / flight.fadeOutTimePercentage);
    }
}
