namespace Tolmira;

/// <summary>A part of a value that is still on its way to the counter that shows it.</summary>
public sealed class PropertyViewDelayInfo<T>(float activeTime, float delayTime, T value, bool delayTimeNotSure)
{
    public T Value => value;

    /// <summary>Whether nobody knows how long the value is on its way; whoever sent it then removes it from the counter by hand.</summary>
    public bool DelayTimeNotSure => delayTimeNotSure;

    public bool Check() => !delayTimeNotSure && Clock.RealNow >= activeTime + delayTime;
}

/// <summary>
/// A counter that shows a value of the player only once the value has arrived at the counter. Parts that come due in one frame arrive together.
/// </summary>
public abstract class PropertyView<T> : Component, IEveryFrame
{
    public Action? onDelayInfoChanged, onDelayComplete;

    readonly HashSet<PropertyViewDelayInfo<T>> delayInfo = [];

    public IReadOnlyCollection<PropertyViewDelayInfo<T>> DelayInfo => delayInfo;

    /// <summary>Whether a part of the value is on its way that will arrive by itself.</summary>
    public bool HasDelayInfo => delayInfo.Any(info => !info.DelayTimeNotSure);

    public PropertyViewDelayInfo<T> AddDelayInfo(float delay, T value, bool delayTimeNotSure) =>
        AddDelayInfo(new((float)Clock.RealNow, delay, value, delayTimeNotSure));

    public PropertyViewDelayInfo<T> AddDelayInfo(PropertyViewDelayInfo<T> info)
    {
        if (delayInfo.Add(info))
            InvokeOnDelayInfosChanged();
        return info;
    }

    public virtual bool RemoveDelayInfo(PropertyViewDelayInfo<T> info)
    {
        var removed = delayInfo.Remove(info);
        if (removed)
            InvokeOnDelayInfosChanged();
        return removed;
    }

    public void ClearDelayValues()
    {
        if (delayInfo.Count == 0)
            return;
        delayInfo.Clear();
        InvokeOnDelayInfosChanged();
    }

    public void InvokeOnDelayInfosChanged() => onDelayInfoChanged?.Invoke();

    public virtual void EveryFrame()
    {
        if (delayInfo.Count == 0 || delayInfo.RemoveWhere(static info => info.Check()) == 0)
            return;
        onDelayComplete?.Invoke();
        InvokeOnDelayInfosChanged();
    }
}
