using System.Numerics;

namespace TolmiraKit.Actions;

public class TolmiraScaleTo(float duration, float scaleX, float scaleY, float scaleZ) : TolmiraFiniteTimeAction(duration)
{
    public float EndScaleX { get; } = scaleX;
    public float EndScaleY { get; } = scaleY;
    public float EndScaleZ { get; } = scaleZ;

    public TolmiraScaleTo(float duration, float scale) : this(duration, scale, scale, scale) { }
    public TolmiraScaleTo(float duration, Vector3 scale) : this(duration, scale.X, scale.Y, scale.Z) { }

    protected Vector3 EndScale => new(EndScaleX, EndScaleY, EndScaleZ);

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraScaleToState(this, target, EndScale);
    public override TolmiraFiniteTimeAction Reverse() => throw new NotImplementedException();
}

/// <summary>Multiplies the scale that the object has at the start.</summary>
public class TolmiraScaleBy(float duration, float scaleX, float scaleY, float scaleZ) : TolmiraScaleTo(duration, scaleX, scaleY, scaleZ)
{
    public TolmiraScaleBy(float duration, float scale) : this(duration, scale, scale, scale) { }

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraScaleToState(this, target, target.LocalScale * EndScale);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraScaleBy(Duration, 1 / EndScaleX, 1 / EndScaleY, 1 / EndScaleZ);
}

public class TolmiraScaleToState(TolmiraScaleTo action, SceneObject target, Vector3 endScale) : TolmiraFiniteTimeActionState(action, target)
{
    readonly Vector3 startScale = target.LocalScale;

    public override void Update(float time)
    {
        if (Target.Exists)
            Target.LocalScale = startScale + (endScale - startScale) * time;
    }
}

/// <summary>Scales the particles of the whole object, in shares of the size that they have when it begins.</summary>
public class TolmiraScaleParticleTo(float duration, float startScale, float endScale) : TolmiraFiniteTimeAction(duration)
{
    public float StartScale { get; } = startScale;
    public float EndScale { get; } = endScale;

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraScaleToParticleState(this, target);
    public override TolmiraFiniteTimeAction Reverse() => throw new NotImplementedException();
}

public class TolmiraScaleToParticleState(TolmiraScaleParticleTo action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
{
    readonly float originSize = target.GetParticleStartSize();

    public override void Update(float time)
    {
        if (Target.Exists)
            Target.SetParticleSize(TolmiraMathHelper.Lerp(action.StartScale, action.EndScale, time) * originSize);
    }
}
