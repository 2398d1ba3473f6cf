using System.Numerics;

namespace TolmiraKit.Actions;

/// <summary>
/// A run with a clock of its own: it moves on by the time of each frame, whatever share of the whole it is told.
/// Easing such an action or playing it backwards has no effect; running it faster only cuts it short.
/// </summary>
public abstract class TolmiraOwnClockState(TolmiraFiniteTimeAction action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
{
    float curTime;

    protected abstract void Place(SceneObject target, float share);

    public override void Update(float time)
    {
        if (Target.Exists)
            Place(Target, curTime / Duration);
        curTime += Clock.Delta;
    }

    /// <summary>Puts the object on a circle about the centre, and returns its direction from there, in degrees.</summary>
    protected static float PlaceOnCircle(SceneObject target, Vector3 center, float degrees, float radius)
    {
        var angle = TolmiraMathHelper.ToRadians(degrees);
        var place = new Vector3(center.X + TolmiraMathHelper.Cos(angle) * radius, center.Y + TolmiraMathHelper.Sin(angle) * radius, 0);
        target.LocalPosition = place;
        return TolmiraMathHelper.ToDegrees(MathF.Atan2(place.Y - center.Y, place.X - center.X));
    }
}

/// <summary>Turns to angles as plain numbers: from 350 to 10 it goes all the way back.</summary>
public class TolmiraRotateToTest(float duration, Vector3 toAngle) : TolmiraFiniteTimeAction(duration)
{
    public Vector3 TargetAngle { get; } = toAngle;

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraRotateToStateTest(this, target);
    public override TolmiraFiniteTimeAction Reverse() => throw new NotImplementedException();
}

public class TolmiraRotateToStateTest(TolmiraRotateToTest action, SceneObject target) : TolmiraOwnClockState(action, target)
{
    readonly Vector3 fromAngle = target.LocalAngles;

    protected override void Place(SceneObject target, float share) => target.LocalAngles = Vector3.Lerp(fromAngle, action.TargetAngle, Math.Clamp(share, 0, 1));
}

/// <summary>Goes round a centre, facing away from it. Angles in degrees; a negative <c>angleDuration</c> goes clockwise.</summary>
public class TolmiraRotateRoundTo(float duration, float radius, Vector3 center, float startAngle, float angleDuration) : TolmiraFiniteTimeAction(duration)
{
    public float Radius { get; } = radius;
    public Vector3 Center { get; } = center;
    public float StartAngle { get; } = startAngle;
    public float AngleDuration { get; } = angleDuration;

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraRotateRoundToState(this, target);
    public override TolmiraFiniteTimeAction Reverse() => throw new NotImplementedException();
}

public class TolmiraRotateRoundToState(TolmiraRotateRoundTo action, SceneObject target) : TolmiraOwnClockState(action, target)
{
    protected override void Place(SceneObject target, float share)
    {
        var outward = PlaceOnCircle(target, action.Center, action.StartAngle + share * action.AngleDuration, action.Radius);
        target.LocalRotation = Turn.From(new(0, 0, outward));
    }
}

/// <summary>Spirals from the outer radius (<c>radiusOri</c>) in to the inner one, and a little out again at the end.</summary>
public class TolmiraRotateMoveRoundTo(float duration, float radius, float radiusOri, Vector3 center, float startAngle, float angleDuration)
    : TolmiraFiniteTimeAction(duration)
{
    public float Radius { get; } = radius;
    public float RadiusOri { get; } = radiusOri;
    public Vector3 Center { get; } = center;
    public float StartAngle { get; } = startAngle;
    public float AngleDuration { get; } = angleDuration;

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraRotateMoveRoundToState(this, target);
    public override TolmiraFiniteTimeAction Reverse() => throw new NotImplementedException();
}

public class TolmiraRotateMoveRoundToState(TolmiraRotateMoveRoundTo action, SceneObject target) : TolmiraOwnClockState(action, target)
{
    const float InwardShare = 0.85f;            // of the time
    const float OutwardPace = 1.5f;
    const float MostTurnPerFrame = 0.3f;        // degrees, and less above 60 frames a second: the pieces hardly turn while they whirl

    readonly float radiusDis = action.RadiusOri - action.Radius;
    float radius = action.RadiusOri;

    protected override void Place(SceneObject target, float share)
    {
        var perFrame = radiusDis * Clock.Delta / Duration;
        radius += share < InwardShare ? -perFrame / InwardShare : perFrame * OutwardPace;
        var outward = PlaceOnCircle(target, action.Center, action.StartAngle + share * action.AngleDuration, radius);
        target.Rotation = Turn.Towards(target.LocalRotation, Turn.From(new(0, 0, outward)), MostTurnPerFrame * Math.Min(1, Clock.Delta * 60));
    }
}
