namespace TolmiraKit.Actions;

/// <summary>Tags that the game must not use for its own actions.</summary>
public enum TolmiraActionTag { Invalid = -1 }

/// <summary>
/// What shall happen to a scene object over time. An action only describes: it may be run any number of times, on any number
/// of objects at once. Each run has a <see cref="TolmiraActionState"/> of its own.
/// </summary>
public class TolmiraAction
{
    /// <summary>The action's tag, which the caller chooses to find or stop the runs of the action later.</summary>
    public int Tag { get; set; } = (int)TolmiraActionTag.Invalid;

    /// <summary>Begins a run. Whatever it starts from (a place, a colour) is read now.</summary>
    public virtual TolmiraActionState? StartAction(SceneObject target) => null;
}

/// <summary>One run of one action on one object.</summary>
public class TolmiraActionState(TolmiraAction action, SceneObject target)
{
    public TolmiraAction Action { get; } = action;

    /// <summary>The object that changes; it may be null once the run has come to its end.</summary>
    public SceneObject? Target { get; protected set; } = target;

    /// <summary>The object that the run was started on, and is filed under.</summary>
    public SceneObject OriginalTarget { get; } = target;

    public virtual bool IsDone => true;

    /// <summary>Called when a run has come to its end, not when it is cut short.</summary>
    public virtual void Stop() => Target = null;

    /// <summary>Moves the run on by one frame of <paramref name="dt"/> seconds.</summary>
    public virtual void Step(float dt) { }

    /// <summary>Puts the object where it belongs at this share of the run: 0 at the start, 1 at the end, beyond both under some easings.</summary>
    public virtual void Update(float time) { }
}
