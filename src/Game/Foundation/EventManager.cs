namespace TolmiraKit;

/// <summary>
/// News by name between parts that don't know each other. Whoever listens under the name is called at once, in order,
/// if it takes exactly the arguments that were sent; otherwise nothing happens. With an owner, a name counts for that owner alone.
/// </summary>
public static class EventManager
{
    static readonly StageLocal<ListenerTable<string>> s_GlobalEventTable = new(() => new());
    static readonly StageLocal<Dictionary<object, ListenerTable<string>>> s_EventTable = new(() => []);

    public static void RegisterEvent(string eventName, Action handler) => Register(eventName, handler);
    public static void RegisterEvent<T>(string eventName, Action<T> handler) => Register(eventName, handler);
    public static void RegisterEvent<T1, T2>(string eventName, Action<T1, T2> handler) => Register(eventName, handler);
    public static void RegisterEvent<T1, T2, T3>(string eventName, Action<T1, T2, T3> handler) => Register(eventName, handler);
    public static void RegisterEvent<T1, T2, T3, T4>(string eventName, Action<T1, T2, T3, T4> handler) => Register(eventName, handler);

    public static void UnregisterEvent(string eventName, Action handler) => Unregister(eventName, handler);
    public static void UnregisterEvent<T>(string eventName, Action<T> handler) => Unregister(eventName, handler);
    public static void UnregisterEvent<T1, T2>(string eventName, Action<T1, T2> handler) => Unregister(eventName, handler);
    public static void UnregisterEvent<T1, T2, T3>(string eventName, Action<T1, T2, T3> handler) => Unregister(eventName, handler);
    public static void UnregisterEvent<T1, T2, T3, T4>(string eventName, Action<T1, T2, T3, T4> handler) => Unregister(eventName, handler);

    public static void ExecuteEvent(string eventName) => GetDelegate<Action>(eventName)?.Invoke();
    public static void ExecuteEvent<T>(string eventName, T arg) => GetDelegate<Action<T>>(eventName)?.Invoke(arg);
    public static void ExecuteEvent<T1, T2>(string eventName, T1 arg1, T2 arg2) => GetDelegate<Action<T1, T2>>(eventName)?.Invoke(arg1, arg2);
    public static void ExecuteEvent<T1, T2, T3>(string eventName, T1 arg1, T2 arg2, T3 arg3) =>
        GetDelegate<Action<T1, T2, T3>>(eventName)?.Invoke(arg1, arg2, arg3);
    public static void ExecuteEvent<T1, T2, T3, T4>(string eventName, T1 arg1, T2 arg2, T3 arg3, T4 arg4) =>
        GetDelegate<Action<T1, T2, T3, T4>>(eventName)?.Invoke(arg1, arg2, arg3, arg4);

    public static void RegisterEvent(object owner, string eventName, Action handler) => Register(owner, eventName, handler);
    public static void RegisterEvent<T>(object owner, string eventName, Action<T> handler) => Register(owner, eventName, handler);
    public static void RegisterEvent<T1, T2>(object owner, string eventName, Action<T1, T2> handler) => Register(owner, eventName, handler);
    public static void RegisterEvent<T1, T2, T3>(object owner, string eventName, Action<T1, T2, T3> handler) => Register(owner, eventName, handler);
    public static void RegisterEvent<T1, T2, T3, T4>(object owner, string eventName, Action<T1, T2, T3, T4> handler) => Register(owner, eventName, handler);

    public static void UnregisterEvent(object owner, string eventName, Action handler) => Unregister(owner, eventName, handler);
    public static void UnregisterEvent<T>(object owner, string eventName, Action<T> handler) => Unregister(owner, eventName, handler);
    public static void UnregisterEvent<T1, T2>(object owner, string eventName, Action<T1, T2> handler) => Unregister(owner, eventName, handler);
    public static void UnregisterEvent<T1, T2, T3>(object owner, string eventName, Action<T1, T2, T3> handler) => Unregister(owner, eventName, handler);
    public static void UnregisterEvent<T1, T2, T3, T4>(object owner, string eventName, Action<T1, T2, T3, T4> handler) => Unregister(owner, eventName, handler);

    public static void ExecuteEvent(object owner, string eventName) => GetDelegate<Action>(owner, eventName)?.Invoke();
    public static void ExecuteEvent<T>(object owner, string eventName, T arg) => GetDelegate<Action<T>>(owner, eventName)?.Invoke(arg);
    public static void ExecuteEvent<T1, T2>(object owner, string eventName, T1 arg1, T2 arg2) =>
        GetDelegate<Action<T1, T2>>(owner, eventName)?.Invoke(arg1, arg2);
    public static void ExecuteEvent<T1, T2, T3>(object owner, string eventName, T1 arg1, T2 arg2, T3 arg3) =>
        GetDelegate<Action<T1, T2, T3>>(owner, eventName)?.Invoke(arg1, arg2, arg3);
    public static void ExecuteEvent<T1, T2, T3, T4>(object owner, string eventName, T1 arg1, T2 arg2, T3 arg3, T4 arg4) =>
        GetDelegate<Action<T1, T2, T3, T4>>(owner, eventName)?.Invoke(arg1, arg2, arg3, arg4);

    static void Register(string eventName, Delegate handler) => s_GlobalEventTable.Value.AddOnce(eventName, handler);
    static void Unregister(string eventName, Delegate handler) => s_GlobalEventTable.Value.Remove(eventName, handler);
    static T? GetDelegate<T>(string eventName) where T : Delegate => s_GlobalEventTable.Value.Get<T>(eventName);

    /// <summary>Adds a handler for one owner. Unlike a global one, it may stand in the table twice.</summary>
    static void Register(object owner, string eventName, Delegate handler)
    {
        if (!s_EventTable.Value.TryGetValue(owner, out var events))
            s_EventTable.Value[owner] = events = new();
        events.Add(eventName, handler);
    }

    /// <summary>Removes a handler. With the last one its owner is forgotten, too, which may have been destroyed long ago.</summary>
    static void Unregister(object owner, string eventName, Delegate handler)
    {
        if (!s_EventTable.Value.TryGetValue(owner, out var events))
            return;
        events.Remove(eventName, handler);
        if (events.IsEmpty)
            s_EventTable.Value.Remove(owner);
    }

    static T? GetDelegate<T>(object owner, string eventName) where T : Delegate => s_EventTable.Value.GetValueOrDefault(owner)?.Get<T>(eventName);
}
