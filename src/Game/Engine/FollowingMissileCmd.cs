using System.Numerics;

namespace Tolmira;

/// <summary>
/// For developers: something flies after a piece, faster and faster, wherever that moves. When the piece is gone, the flight ends where it is.
/// </summary>
/// <param name="velocity">Cells a second at the start; <paramref name="acceleration"/> more with every second.</param>
public class FollowingMissileCmd(SceneObject missile, Element elemView, Action? onMissileArrived, float velocity, float acceleration) : BaseCommand
{
    const float ShrinkTime = 0.15f;

    readonly Element? _clover;
    float _velocity = velocity;

    /// <summary>The square of the distance from which the piece shrinks; negative once it has.</summary>
    float distanceToScaleTarget = -1;

    /// <summary>A clover that chases its piece.</summary>
    public FollowingMissileCmd(Element clover, Element elemView, Action? onMissileArrived) : this(clover.Object, elemView, onMissileArrived, 2, 5)
    {
        _clover = clover;
        distanceToScaleTarget = 0.8f;
    }

    public override void Start()
    {
        _clover?.ShowAnim("cloverA_flying", loop: true);
    }

    Vector2 vecBetweenMissileAndTarget => Flat(elemView.Object.LocalPosition - missile.LocalPosition);

    /// <summary>Turns the missile, whose picture looks up, towards its target.</summary>
    public void RotateToTarget()
    {
        var way = vecBetweenMissileAndTarget;
        missile.LocalAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * (180 / MathF.PI) - 90);
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        if (!elemView.Exists || !missile.Exists)
        {
            if (!elemView.Exists)
                TolmiraDebug.LogErrorFormat("target{0} was destroyed at {1}", elemView.Object.Name, Clock.Frame);
            Done();
            return;
        }
        var before = _velocity;
        _velocity += acceleration * deltaTime;
        var step = (before + _velocity) / 2 * deltaTime;
        var way = vecBetweenMissileAndTarget;
        if (way.LengthSquared() < distanceToScaleTarget)
        {
            distanceToScaleTarget = -1;
            elemView.Object.RunAction(new TolmiraScaleTo(ShrinkTime, elemView.Object.LocalScale.X / 2));
        }
        var arrives = way.LengthSquared() <= step * step;
        missile.LocalPosition += new Vector3(arrives ? way : Vector2.Normalize(way) * step, 0);
        if (arrives)
            Done();
    }

    public override void Done()
    {
        onMissileArrived?.Invoke();
        base.Done();
    }

    static Vector2 Flat(Vector3 way) => new(way.X, way.Y);
}
