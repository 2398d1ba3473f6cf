using System.Numerics;

namespace TolmiraKit.Actions;

/// <summary>Turns by angles in degrees, which may be more than a full turn.</summary>
public class TolmiraRotateBy(float duration, float deltaAngleX, float deltaAngleY, float deltaAngleZ) : TolmiraFiniteTimeAction(duration)
{
    public float AngleX { get; } = deltaAngleX;
    public float AngleY { get; } = deltaAngleY;
    public float AngleZ { get; } = deltaAngleZ;

    public TolmiraRotateBy(float duration, float deltaAngle) : this(duration, deltaAngle, deltaAngle, deltaAngle) { }

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraRotateByState(this, target);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraRotateBy(Duration, -AngleX, -AngleY, -AngleZ);
}

public class TolmiraRotateByState(TolmiraRotateBy action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
{
    readonly Vector3 startAngles = target.LocalAngles;

    public override void Update(float time)
    {
        if (Target.Exists)
            Target.LocalAngles = startAngles + new Vector3(action.AngleX, action.AngleY, action.AngleZ) * time;
    }
}

/// <summary>Turns to a rotation, on the shortest way.</summary>
public class TolmiraRotateTo(float duration, Quaternion toQuater) : TolmiraFiniteTimeAction(duration)
{
    public Quaternion TargetQuaternion { get; } = toQuater;

    public TolmiraRotateTo(float duration, Vector3 toAngle) : this(duration, Turn.From(toAngle)) { }
    public TolmiraRotateTo(float duration, float x, float y, float z) : this(duration, new Vector3(x, y, z)) { }

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraRotateToState(this, target);
    public override TolmiraFiniteTimeAction Reverse() => throw new NotImplementedException();
}

public class TolmiraRotateToState(TolmiraRotateTo action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
{
    // At half a turn both ways are equally short: the rotation is taken as it was given, whatever the rounding.
    const float HalfTurn = -0.00001f;

    readonly Quaternion fromAngle = target.LocalRotation;
    readonly Quaternion toAngle = Quaternion.Dot(target.LocalRotation, action.TargetQuaternion) < HalfTurn ? -action.TargetQuaternion : action.TargetQuaternion;

    public override void Update(float time)
    {
        time = Math.Clamp(time, 0, 1);
        if (Target.Exists)
            Target.LocalRotation = Quaternion.Normalize(fromAngle * (1 - time) + toAngle * time);
    }
}
