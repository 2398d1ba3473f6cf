namespace TolmiraKit;

/// <summary>
/// Who listens to what. A chain of listeners never changes, it is replaced: a call that is under way reaches exactly
/// those who were there when it began. All listeners of one key take the same arguments; another kind is an error.
/// </summary>
sealed class ListenerTable<TKey> where TKey : notnull
{
    readonly Dictionary<TKey, Delegate> chains = [];

    public bool IsEmpty => chains.Count == 0;

    public void Add(TKey key, Delegate listener) => chains[key] = Delegate.Combine(chains.GetValueOrDefault(key), listener);

    public void AddOnce(TKey key, Delegate listener)
    {
        if (!chains.TryGetValue(key, out var chain) || !chain.GetInvocationList().Contains(listener))
            Add(key, listener);
    }

    /// <summary>Removes the last equal listener.</summary>
    public void Remove(TKey key, Delegate listener)
    {
        if (!chains.TryGetValue(key, out var chain))
            return;
        if (Delegate.Remove(chain, listener) is { } rest)
            chains[key] = rest;
        else
            chains.Remove(key);
    }

    /// <summary>The listeners of exactly this kind: one that takes any object is not one that takes a text.</summary>
    public T? Get<T>(TKey key) where T : Delegate => chains.TryGetValue(key, out var chain) && chain.GetType() == typeof(T) ? (T)chain : null;
}
