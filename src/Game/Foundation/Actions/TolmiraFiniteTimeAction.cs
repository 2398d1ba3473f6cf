namespace TolmiraKit.Actions;

/// <summary>An action that takes a certain time.</summary>
public abstract class TolmiraFiniteTimeAction : TolmiraAction
{
    /// <summary>
    /// The duration that stands for no time at all. The very smallest number would not do: divided by some seconds it would become 0.
    /// </summary>
    protected const float Instant = 1.17549435e-38f;

    float duration;

    protected TolmiraFiniteTimeAction(float duration = 0) => Duration = duration;

    /// <summary>How long the action takes, in seconds. Always above 0, or a sequence could lose its next step.</summary>
    public virtual float Duration
    {
        get => duration;
        set => duration = value > 0 ? value : Instant;
    }

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new(this, target);

    /// <summary>A new action that undoes this one.</summary>
    public abstract TolmiraFiniteTimeAction Reverse();
}

public class TolmiraFiniteTimeActionState(TolmiraFiniteTimeAction action, SceneObject target) : TolmiraActionState(action, target)
{
    bool firstTick = true;

    public virtual float Duration { get; set; } = action.Duration;
    public float Elapsed { get; protected set; }
    public override bool IsDone => Elapsed >= Duration;

    /// <summary>Drops the time of the first frame, so that the player sees the run's first moment. The last update gets exactly 1.</summary>
    public override void Step(float dt)
    {
        if (firstTick)
            firstTick = false;
        else
            Elapsed += dt;
        Update(Math.Clamp(Elapsed / Math.Max(Duration, float.Epsilon), 0, 1));
    }
}

/// <summary>An action that acts at once.</summary>
public class TolmiraActionInstant : TolmiraFiniteTimeAction
{
    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraActionInstantState(this, target);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraActionInstant();
}

public class TolmiraActionInstantState(TolmiraActionInstant action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
{
    public override bool IsDone => true;
    public override void Step(float dt) => Update(1);
}
