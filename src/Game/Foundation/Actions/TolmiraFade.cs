namespace TolmiraKit.Actions;

/// <summary>A run that changes its object by one function, which gets the share of the time that has passed.</summary>
public class TolmiraChangeState(TolmiraFiniteTimeAction action, SceneObject target, Action<SceneObject, float> change)
    : TolmiraFiniteTimeActionState(action, target)
{
    public override void Update(float time)
    {
        if (Target.Exists)
            change(Target, time);
    }
}

/// <summary>Fades an object in, from transparent to opaque, whatever the object was before.</summary>
public class TolmiraFadeIn(float duration) : TolmiraFiniteTimeAction(duration)
{
    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraChangeState(this, target, (it, time) => it.setOpacity(time));
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraFadeOut(Duration);
}

public class TolmiraFadeOut(float duration) : TolmiraFiniteTimeAction(duration)
{
    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraChangeState(this, target, (it, time) => it.setOpacity(1 - time));
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraFadeIn(Duration);
}

public class TolmiraFadeTo(float duration, float opacity) : TolmiraFiniteTimeAction(duration)
{
    public float ToOpacity { get; } = opacity;

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target)
    {
        var fromOpacity = target.getOpacity();
        return new TolmiraChangeState(this, target, (it, time) => it.setOpacity(TolmiraMathHelper.Lerp(fromOpacity, ToOpacity, time)));
    }

    public override TolmiraFiniteTimeAction Reverse() => throw new NotImplementedException();
}

/// <summary>Fades figures, pictures and texts of the whole object, through fade groups as well.</summary>
public class TolmiraSpineFadeIn(float duration) : TolmiraFiniteTimeAction(duration)
{
    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraChangeState(this, target, (it, time) => it.SetAlpha(time));
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraSpineFadeOut(Duration);
}

public class TolmiraSpineFadeOut(float duration) : TolmiraFiniteTimeAction(duration)
{
    public override TolmiraFiniteTimeActionState StartAction(SceneObject target) => new TolmiraChangeState(this, target, (it, time) => it.SetAlpha(1 - time));
    public override TolmiraFiniteTimeAction Reverse() => new TolmiraSpineFadeIn(Duration);
}

/// <summary>Fades the text of the object: that of the interface, else that of the board.</summary>
public class TolmiraFontFadeTo(float duration, float opacity) : TolmiraFiniteTimeAction(duration)
{
    public float ToOpacity { get; } = opacity;

    public override TolmiraFiniteTimeActionState StartAction(SceneObject target)
    {
        var text = target.Get<Text>();
        var worldText = text is null ? target.Get<WorldText>() : null;
        var fromOpacity = worldText?.Color.A ?? text.getOpacity();
        return new TolmiraChangeState(this, target, (_, time) =>
        {
            var opacity = TolmiraMathHelper.Lerp(fromOpacity, ToOpacity, time);
            text.setTextOpacity(opacity);
            worldText?.Color = worldText.Color with { A = opacity };
        });
    }

    public override TolmiraFiniteTimeAction Reverse() => throw new NotImplementedException();
}
