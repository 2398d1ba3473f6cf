namespace TolmiraKit.Actions;

/// <summary>Hides the object and shows it again a number of times; one that was hidden before ends hidden.</summary>
public class TolmiraBlink(float duration, uint numOfBlinks) : TolmiraFiniteTimeAction(duration)
{
    public uint Times { get; } = numOfBlinks;

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraBlinkState(this, target);
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraBlink(Duration, Times);
}

public class TolmiraBlinkState(TolmiraBlink action, SceneObject target) : TolmiraFiniteTimeActionState(action, target)
{
    readonly bool originalState = target.getVisible();

    public override void Update(float time)
    {
        if (!Target.Exists || IsDone)
            return;
        var slice = 1f / action.Times;
        Target.setVisible(time % slice > slice * 0.5f);
    }

    public override void Stop()
    {
        Target.setVisible(originalState);
        base.Stop();
    }
}
