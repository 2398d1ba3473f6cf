namespace TolmiraKit.Actions;

/// <summary>Calls back into the game, once for each run.</summary>
public class TolmiraCallFunc(Action? selector = null) : TolmiraActionInstant
{
    public Action? CallFunction { get; } = selector;

    public override TolmiraCallFuncState StartAction(SceneObject target) => new(this, target, _ => CallFunction?.Invoke());
}

/// <summary>Calls back with the object that the action runs on.</summary>
public class TolmiraCallFuncN(Action<SceneObject?>? selector = null) : TolmiraCallFunc
{
    public Action<SceneObject?>? CallFunctionN { get; } = selector;

    public override TolmiraCallFuncState StartAction(SceneObject target) => new(this, target, CallFunctionN);
}

/// <summary>Calls back with the object that the action runs on, and with data.</summary>
public class TolmiraCallFuncND(Action<SceneObject?, object?>? selector, object? d) : TolmiraCallFuncN
{
    public Action<SceneObject?, object?>? CallFunctionND { get; } = selector;
    public object? Data { get; } = d;

    public override TolmiraCallFuncState StartAction(SceneObject target) => new(this, target, it => CallFunctionND?.Invoke(it, Data));
}

/// <summary>Calls back with data.</summary>
public class TolmiraCallFuncO(Action<object?>? selector = null, object? pObject = null) : TolmiraCallFunc
{
    public Action<object?>? CallFunctionO { get; } = selector;
    public object? Object { get; } = pObject;

    public override TolmiraCallFuncState StartAction(SceneObject target) => new(this, target, _ => CallFunctionO?.Invoke(Object));
}

/// <summary>
/// Acts once, however often it is updated: a sequence that moves on updates its last part again. The callback is forgotten
/// before it is called, so that a fault does not repeat it either.
/// </summary>
public class TolmiraCallFuncState(TolmiraActionInstant action, SceneObject target, Action<SceneObject?>? callback) : TolmiraActionInstantState(action, target)
{
    Action<SceneObject?>? callback = callback;

    public override void Update(float time)
    {
        var once = callback;
        callback = null;
        once?.Invoke(Target);
    }
}
