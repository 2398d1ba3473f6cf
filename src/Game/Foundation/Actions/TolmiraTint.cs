namespace TolmiraKit.Actions;

/// <summary>Changes the tint by an amount, and makes it opaque.</summary>
public class TolmiraTintBy(float duration, float deltaRed, float deltaGreen, float deltaBlue) : TolmiraFiniteTimeAction(duration)
{
    public float DeltaR { get; } = deltaRed;
    public float DeltaG { get; } = deltaGreen;
    public float DeltaB { get; } = deltaBlue;

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target)
    {
        var (r, g, b, _) = target.getColor();
        return new TolmiraChangeState(this, target, (it, time) => it.setColor(new(r + DeltaR * time, g + DeltaG * time, b + DeltaB * time)));
    }

    public override TolmiraFiniteTimeAction Reverse() => new TolmiraTintBy(Duration, -DeltaR, -DeltaG, -DeltaB);
}

public class TolmiraTintTo(float duration, float red, float green, float blue) : TolmiraFiniteTimeAction(duration)
{
    public Color ColorTo { get; } = new(red, green, blue);

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target)
    {
        var from = target.getColor();
        return new TolmiraChangeState(this, target, (it, time) => it.setColor(new(
            TolmiraMathHelper.Lerp(from.R, ColorTo.R, time),
            TolmiraMathHelper.Lerp(from.G, ColorTo.G, time),
            TolmiraMathHelper.Lerp(from.B, ColorTo.B, time))));
    }

    public override TolmiraFiniteTimeAction Reverse() => throw new NotImplementedException();
}
