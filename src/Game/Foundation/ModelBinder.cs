using Tolmira;

namespace TolmiraKit;

/// <summary>
/// Tells views and rules that a value of the game's models has changed, at once or after some game time.
/// Keys are texts, mostly the names of <see cref="ModelPropKey"/>.
/// </summary>
public class ModelBinder : Singleton<ModelBinder>, IEveryFrame
{
    public delegate void PropChangedListener(object? changeValue);

    readonly ListenerTable<string> listeners = new();
    readonly List<ModelPropChangedData> delayedEvents = [];

    protected override int CallOrder => CallOrders.DelayedPropertyChanges;

    public static void BindProp(string propKey, PropChangedListener listener) => Instance?._BindProp(propKey, listener);
    public static void UnbindProp(string propKey, PropChangedListener listener) => Instance?._UnbindProp(propKey, listener);
    public static void OnPropChanged(string propKey, object? changeValue, float delay) => Instance?._OnPropChanged(propKey, changeValue, delay);
    public static void OnPropChanged(ModelPropChangedData changedData) => Instance?._OnPropChanged(changedData);

    public void _BindProp(string propKey, PropChangedListener listener) => listeners.Add(propKey, listener);
    public void _UnbindProp(string propKey, PropChangedListener listener) => listeners.Remove(propKey, listener);

    public void _OnPropChanged(string propKey, object? changeValue, float delay)
    {
        if (delay > 0)
            delayedEvents.Add(new(propKey, changeValue, delay));
        else
            InvokeListeners(propKey, changeValue);
    }

    /// <summary>Queues the given record itself, whose <c>delay</c> then runs down in place; without a delay the change is told at once.</summary>
    public void _OnPropChanged(ModelPropChangedData changedData)
    {
        if (changedData.delay > 0)
            delayedEvents.Add(changedData);
        else
            InvokeListeners(changedData.propKey, changedData.changeValue);
    }

    void InvokeListeners(string propKey, object? changeValue) => listeners.Get<PropChangedListener>(propKey)?.Invoke(changeValue);

    /// <summary>Announces the changes whose delay is over, the one queued last first.</summary>
    public void EveryFrame()
    {
        for (var i = delayedEvents.Count - 1; i >= 0; i--)
        {
            var change = delayedEvents[i];
            change.delay -= Clock.Delta;
            if (change.delay > 0)
                continue;
            delayedEvents.RemoveAt(i);
            InvokeListeners(change.propKey, change.changeValue);
        }
    }
}
