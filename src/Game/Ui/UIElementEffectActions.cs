using System.Numerics;

namespace Tolmira;

/// <summary>One movement of a widget, made of steps.</summary>
public abstract class UIElementEffectBaseAction
{
    TolmiraActionState? action;
    Action? _finishCallback;

    /// <summary>Starts the movement, and answers how many seconds it takes.</summary>
    public virtual float StartAction(SceneObject target, Action finishCallback)
    {
        StopAction();
        _finishCallback = finishCallback;
        var steps = new TolmiraSequence([.. Steps(target), new TolmiraCallFunc(FinishAction)]);
        action = target.RunAction(steps);
        return steps.Duration;
    }

    public virtual void StopAction()
    {
        TolmiraActionManager.StopAction(action);
        action = null;
    }

    public void FinishAction()
    {
        _finishCallback?.Invoke();
        StopAction();
    }

    /// <summary>Puts the target where the movement begins, and answers the steps that follow.</summary>
    protected abstract IEnumerable<TolmiraFiniteTimeAction> Steps(SceneObject target);

    protected static TolmiraScaleTo ScaleTo(float seconds, Vector3 scale) => new(seconds, scale.X, scale.Y, scale.Z);

    protected static TolmiraRotateTo TurnTo(float seconds, SceneObject target, float angle) =>
        new(seconds, Turn.From(target.LocalAngles with { Z = target.LocalAngles.Z + angle }));
}

public class UIElementEffectNoneAction : UIElementEffectBaseAction
{
    public override float StartAction(SceneObject target, Action finishCallback)
    {
        finishCallback();
        return 0;
    }

    protected override IEnumerable<TolmiraFiniteTimeAction> Steps(SceneObject target) => [];
}

/// <summary>A movement that moves nothing: while it lasts, the widget just can't be pressed.</summary>
public class UIElementEffectStableAction : UIElementEffectBaseAction
{
    public float delayTime;

    protected override IEnumerable<TolmiraFiniteTimeAction> Steps(SceneObject target) => [new TolmiraDelayTime(delayTime)];
}

public class UIElementEffectClickDownAction : UIElementEffectBaseAction
{
    internal const float Pressed = 0.85f;

    protected override IEnumerable<TolmiraFiniteTimeAction> Steps(SceneObject target) => [ScaleTo(1 / 6f, target.LocalScale * Pressed)];
}

public class UIElementEffectClickUpAction : UIElementEffectBaseAction
{
    protected override IEnumerable<TolmiraFiniteTimeAction> Steps(SceneObject target)
    {
        var scale = target.LocalScale;
        target.LocalScale = scale * UIElementEffectClickDownAction.Pressed;
        return [ScaleTo(0.1f, scale)];
    }
}

public class UIElementEffectFadeInAction : UIElementEffectBaseAction
{
    public float delayTime;
    SceneObject? _target;

    protected override IEnumerable<TolmiraFiniteTimeAction> Steps(SceneObject target)
    {
        _target = target;
        var scale = target.LocalScale;
        target.LocalScale = scale * 0.9f;
        target.setOpacity(0);
        return [new TolmiraDelayTime(delayTime), new TolmiraSpawn(ScaleTo(0.1f, scale), new TolmiraFadeIn(0.1f))];
    }

    public override void StopAction()
    {
        _target.setOpacity(1);
        base.StopAction();
    }
}

public class UIElementEffectFadeOutAction : UIElementEffectBaseAction
{
    public float delayTime;

    protected override IEnumerable<TolmiraFiniteTimeAction> Steps(SceneObject target) =>
        [new TolmiraDelayTime(delayTime), new TolmiraSpawn(ScaleTo(0.1f, target.LocalScale * 0.9f), new TolmiraFadeOut(0.1f))];
}

/// <summary>A movement in which the widget pops up out of nothing and wobbles.</summary>
public class UIElementEffectPendantJellyPopAction : UIElementEffectBaseAction
{
    public float delayTime;

    protected override IEnumerable<TolmiraFiniteTimeAction> Steps(SceneObject target) => [EffectUtil.CreateJellyPopAction(target, delayTime)];
}

/// <summary>A movement in which the widget swings like something hung up just now.</summary>
public class UIElementEffectPendantSwayShowAction : UIElementEffectBaseAction
{
    public float delayTime;

    protected override IEnumerable<TolmiraFiniteTimeAction> Steps(SceneObject target) =>
    [
        new TolmiraDelayTime(delayTime), TurnTo(0, target, 22.2f), TurnTo(0.2f, target, -6.5f), TurnTo(4 / 15f, target, 5.55f),
        TurnTo(7 / 30f, target, -3.7f), TurnTo(4 / 15f, target, 0),
    ];
}

public class UIElementEffectPendantSwayHideAction : UIElementEffectBaseAction
{
    public float act1Time;

    protected override IEnumerable<TolmiraFiniteTimeAction> Steps(SceneObject target) =>
        [TurnTo(act1Time, target, -7.5f), TurnTo(0.2f, target, 16.9f), TurnTo(4 / 15f, target, 0)];
}

/// <summary>A movement in which the widget comes down from the viewer like a stamp.</summary>
public class UIElementEffectTagAction : UIElementEffectBaseAction
{
    public float delayTime;

    protected override IEnumerable<TolmiraFiniteTimeAction> Steps(SceneObject target)
    {
        var scale = target.LocalScale;
        target.LocalScale = scale * 3;
        target.setOpacity(0);
        return
        [
            new TolmiraDelayTime(delayTime),
            new TolmiraSpawn(
                new TolmiraSequence(ScaleTo(2 / 15f, scale * 0.8f), ScaleTo(0.1667f, scale * 1.05f), ScaleTo(0.1667f, scale)),
                new TolmiraFadeIn(0.1f)),
        ];
    }
}
