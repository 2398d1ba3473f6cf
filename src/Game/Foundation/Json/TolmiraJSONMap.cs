using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace TolmiraKit.Utils;

/// <summary>
/// The members of a JSON object, in the order in which their keys first came. Levels hold thousands of objects with a handful
/// of members, so these are simply searched from the front; only a long table gets an index.
/// </summary>
public sealed class TolmiraJSONMap : IReadOnlyDictionary<string, TolmiraJSONObject?>
{
    const int FirstRoom = 4, LongestWithoutIndex = 12;

    KeyValuePair<string, TolmiraJSONObject?>[] members = [];
    Dictionary<string, int>? places;            // by key, while there are many; null when it must be made anew

    public int Count { get; private set; }

    public IEnumerable<string> Keys => this.Select(member => member.Key);
    public IEnumerable<TolmiraJSONObject?> Values => this.Select(member => member.Value);

    /// <summary>The member under a key; reading a missing key is an error. A value set for a known key keeps the key's place.</summary>
    public TolmiraJSONObject? this[string key]
    {
        get => IndexOf(key) is >= 0 and var index ? members[index].Value : throw new KeyNotFoundException($"There is no member \"{key}\".");
        set
        {
            var index = IndexOf(key);
            if (index < 0)
                index = MakeRoom(key);
            members[index] = new(key, value);
        }
    }

    public bool ContainsKey(string key) => IndexOf(key) >= 0;

    public bool TryGetValue(string key, [MaybeNullWhen(false)] out TolmiraJSONObject? value)
    {
        var index = IndexOf(key);
        value = index >= 0 ? members[index].Value : null;
        return index >= 0;
    }

    public void Remove(string key)
    {
        var index = IndexOf(key);
        if (index < 0)
            return;
        places = null;
        Count--;
        Array.Copy(members, index + 1, members, index, Count - index);
        members[Count] = default;
    }

    /// <summary>Gives a member another name. It keeps its place in the order; a member that has the new name already is removed.</summary>
    public void Rename(string key, string newKey)
    {
        if (key == newKey || !ContainsKey(key))
            return;
        Remove(newKey);
        var index = IndexOf(key);
        members[index] = new(newKey, members[index].Value);
        places = null;
    }

    public IEnumerator<KeyValuePair<string, TolmiraJSONObject?>> GetEnumerator()
    {
        for (var i = 0; i < Count; i++)
            yield return members[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    int IndexOf(string key)
    {
        ArgumentNullException.ThrowIfNull(key);
        if (Count > LongestWithoutIndex)
            return (places ??= Index()).GetValueOrDefault(key, -1);
        for (var i = 0; i < Count; i++)
            if (members[i].Key == key)
                return i;
        return -1;
    }

    Dictionary<string, int> Index()
    {
        var index = new Dictionary<string, int>(members.Length);
        for (var i = 0; i < Count; i++)
            index.Add(members[i].Key, i);
        return index;
    }

    int MakeRoom(string key)
    {
        if (Count == members.Length)
            Array.Resize(ref members, Math.Max(FirstRoom, Count * 2));
        places?.Add(key, Count);
        return Count++;
    }
}
