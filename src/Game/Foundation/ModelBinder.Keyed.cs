namespace TolmiraKit;

/// <summary>Logs an error when an enumeration is used as a key, where its integer must be used instead.</summary>
public abstract class EnumChecker<TKey>
{
    static readonly bool isEnum = typeof(TKey).IsEnum;

    protected static void LogErrorIfIsEnum(TKey key)
    {
        if (isEnum)
            TolmiraDebug.LogError("ModelBinder: an enumeration must not be a key, use its int: " + key);
    }
}

/// <summary>Callbacks by keys of any kind; the <c>ModelBinder</c> classes differ only in how many values they pass on.</summary>
public abstract class KeyedBinder<TKey, TCallback> : EnumChecker<TKey> where TKey : notnull where TCallback : Delegate
{
    static readonly StageLocal<ListenerTable<TKey>> listeners = new(() => new());
    static readonly StageLocal<ListenerTable<int>> enumListeners = new(() => new());

    public static void Bind(TKey key, TCallback callback)
    {
        LogErrorIfIsEnum(key);
        listeners.Value.Add(key, callback);
    }

    public static void Unbind(TKey key, TCallback callback)
    {
        LogErrorIfIsEnum(key);
        listeners.Value.Remove(key, callback);
    }

    public static void Bind(int key, TCallback callback) => enumListeners.Value.Add(key, callback);
    public static void Unbind(int key, TCallback callback) => enumListeners.Value.Remove(key, callback);

    protected static TCallback? Get(TKey key)
    {
        LogErrorIfIsEnum(key);
        return listeners.Value.Get<TCallback>(key);
    }

    protected static TCallback? Get(int key) => enumListeners.Value.Get<TCallback>(key);
}

public class ModelBinder<TKey> : KeyedBinder<TKey, Action> where TKey : notnull
{
    public static void Invoke(TKey key) => Get(key)?.Invoke();
    public static void Invoke(int key) => Get(key)?.Invoke();
}

public class ModelBinder<TKey, T> : KeyedBinder<TKey, Action<T>> where TKey : notnull
{
    public static void Invoke(TKey key, T msg) => Get(key)?.Invoke(msg);
    public static void Invoke(int key, T msg) => Get(key)?.Invoke(msg);
}

public class ModelBinder<TKey, T1, T2> : KeyedBinder<TKey, Action<T1, T2>> where TKey : notnull
{
    public static void Invoke(TKey key, T1 msg1, T2 msg2) => Get(key)?.Invoke(msg1, msg2);
    public static void Invoke(int key, T1 msg1, T2 msg2) => Get(key)?.Invoke(msg1, msg2);
}

public class ModelBinder<TKey, T1, T2, T3> : KeyedBinder<TKey, Action<T1, T2, T3>> where TKey : notnull
{
    public static void Invoke(TKey key, T1 msg1, T2 msg2, T3 msg3) => Get(key)?.Invoke(msg1, msg2, msg3);
    public static void Invoke(int key, T1 msg1, T2 msg2, T3 msg3) => Get(key)?.Invoke(msg1, msg2, msg3);
}

public class ModelBinder<TKey, T1, T2, T3, T4> : KeyedBinder<TKey, Action<T1, T2, T3, T4>> where TKey : notnull
{
    public static void Invoke(TKey key, T1 msg1, T2 msg2, T3 msg3, T4 msg4) => Get(key)?.Invoke(msg1, msg2, msg3, msg4);
    public static void Invoke(int key, T1 msg1, T2 msg2, T3 msg3, T4 msg4) => Get(key)?.Invoke(msg1, msg2, msg3, msg4);
}
