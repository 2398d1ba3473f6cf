namespace TolmiraKit.Actions;

/// <summary>Running, stopping and finding the actions of a scene object. Nothing runs any more once the game closes.</summary>
public static partial class TolmiraActionExtension
{
    public static bool IsRunning(this SceneObject? target) => target.Exists;

    public static TolmiraActionState? RunAction(this SceneObject target, TolmiraAction action) =>
        TolmiraActionManager.Instance?.AddAction(action, target, paused: !target.IsRunning());
    public static TolmiraActionState? RunAction(this Component target, TolmiraAction action) => target.Object.RunAction(action);

    /// <summary>Runs the actions one after the other.</summary>
    public static TolmiraActionState? RunActions(this SceneObject target, params TolmiraFiniteTimeAction[] actions) =>
        target.RunAction(actions is [var single] ? single : new TolmiraSequence(actions));
    public static TolmiraActionState? RunActions(this Component? target, params TolmiraFiniteTimeAction[] actions) =>
        target.Exists && target.Object.Exists ? target.Object.RunActions(actions) : null;

    public static void AddAction(this SceneObject target, TolmiraAction action, bool paused) =>
        TolmiraActionManager.Instance?.AddAction(action, target, paused);
    public static void AddActions(this SceneObject target, bool paused, params TolmiraFiniteTimeAction[] actions) =>
        target.AddAction(new TolmiraSequence(actions), paused);

    public static TolmiraActionState? Repeat(this SceneObject target, uint times, TolmiraFiniteTimeAction action) =>
        target.RunAction(new TolmiraRepeat(action, times));
    public static TolmiraActionState? Repeat(this SceneObject target, uint times, params TolmiraFiniteTimeAction[] actions) =>
        target.Repeat(times, new TolmiraSequence(actions));
    public static TolmiraActionState? RepeatForever(this SceneObject target, params TolmiraFiniteTimeAction[] actions) =>
        target.RunAction(new TolmiraRepeatForever(actions));

    /// <summary>Runs the action again and again. The loop can be found and stopped by the action's tag.</summary>
    public static TolmiraActionState? RepeatForever(this SceneObject target, TolmiraFiniteTimeAction action) =>
        target.RunAction(new TolmiraRepeatForever(action) { Tag = action.Tag });

    public static void StopAllActions(this SceneObject target) => TolmiraActionManager.Instance?.RemoveAllActionsFromTarget(target);
    public static void StopAllActions(this Component target) => target.Object.StopAllActions();
    public static void StopAction(this SceneObject target, TolmiraActionState? state) => TolmiraActionManager.StopAction(state);
    internal static void StopAction(this Component target, TolmiraActionState? state) => target.Object.StopAction(state);
    public static void StopAction(this SceneObject target, int tag) => TolmiraActionManager.Instance?.RemoveAction(tag, target);
    public static void StopAction(this Component target, int tag) => target.Object.StopAction(tag);

    internal static TolmiraAction? GetAction(this SceneObject target, int tag) => TolmiraActionManager.Instance?.GetAction(tag, target);
    public static TolmiraActionState? GetActionState(this SceneObject target, int tag) => TolmiraActionManager.Instance?.GetActionState(tag, target);
}
