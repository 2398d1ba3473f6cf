using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace TolmiraKit.Utils;

/// <summary>
/// One value of a JSON tree: a map, a list, a text, a number or a boolean. JSON null is a null reference. The value is never replaced, so the reader
/// may use one object for all places with the same small number or word.
/// </summary>
public sealed class TolmiraJSONObject(object? value)
{
    readonly object? _o = value;

    public static TolmiraJSONObject CreateDict() => new(new TolmiraJSONMap());
    public static TolmiraJSONObject CreateList() => new(new List<TolmiraJSONObject?>());

    public object? o => _o;
    public bool isNull => _o is null;
    public bool isDict => dict is not null;
    public bool isList => list is not null;
    public TolmiraJSONMap? dict => _o as TolmiraJSONMap;
    public List<TolmiraJSONObject?>? list => _o as List<TolmiraJSONObject?>;

    /// <summary>How many members or elements the value has; −1 for a single value.</summary>
    public int count => dict?.Count ?? list?.Count ?? -1;

    public int i => Convert.ToInt32(_o, CultureInfo.InvariantCulture);
    public long l => Convert.ToInt64(_o, CultureInfo.InvariantCulture);
    public int si => Convert.ToInt16(_o, CultureInfo.InvariantCulture);
    public float f => Convert.ToSingle(_o, CultureInfo.InvariantCulture);
    public double d => Convert.ToDouble(_o, CultureInfo.InvariantCulture);
    public bool b => Convert.ToBoolean(_o, CultureInfo.InvariantCulture);
    public string s => ToString();

    public TolmiraJSONObject? this[string key] { get => Get(key); set => Set(key, value); }
    public TolmiraJSONObject? this[int index] { get => Get(index); set => Set(index, value); }

    public TolmiraJSONObject? Get(string key) => Members.GetValueOrDefault(key);
    public TolmiraJSONObject? Get(int index) => index >= 0 && index < Elements.Count ? Elements[index] : null;

    public bool TryGet(string key, [NotNullWhen(true)] out TolmiraJSONObject? member)
    {
        member = Get(key);
        return member is { isNull: false };
    }

    public string GetString(string key, string missing) => TryGet(key, out var member) ? member.s : missing;
    public int GetInt(string key, int missing) => TryGet(key, out var member) ? member.i : missing;
    public long GetLong(string key, long missing) => TryGet(key, out var member) ? member.l : missing;
    public float GetFloat(string key, float missing) => TryGet(key, out var member) ? member.f : missing;
    public double GetDouble(string key, double missing) => TryGet(key, out var member) ? member.d : missing;
    public bool GetBool(string key, bool missing) => TryGet(key, out var member) ? member.b : missing;

    public void Add(string key, object? value) => Set(key, value);
    public void Add(object? item) => Set(Elements.Count, item);
    public void Set(string key, object? value) => Members[key] = Wrap(value);

    /// <summary>Sets an element of a list; one that is too short is filled up with nulls.</summary>
    public void Set(int index, object? item)
    {
        if (index < 0)
            return;
        while (index >= Elements.Count)
            Elements.Add(null);
        Elements[index] = Wrap(item);
    }

    public void Remove(string key) => Members.Remove(key);

    /// <summary>Takes an element out of a list; a place that the list doesn't have is ignored.</summary>
    internal void RemoveAt(int index)
    {
        if (index >= 0 && index < Elements.Count)
            Elements.RemoveAt(index);
    }

    /// <summary>Gives a member another name and leaves it in its place. One that is missing or null keeps its name.</summary>
    public void ChangeKeyName(string oldKey, string newKey)
    {
        if (TryGet(oldKey, out _))
            Members.Rename(oldKey, newKey);
    }

    /// <summary>A deep copy, with copies of all members and elements.</summary>
    public TolmiraJSONObject Clone() =>
        isDict || isList ? TolmiraJSON.Parser.Parse(TolmiraJSON.Serialize(_o, true), true)! : new(_o);

    public override string ToString() => _o switch
    {
        null => "",
        string text => text,
        _ when isDict || isList => TolmiraJSON.Serialize(_o, true),
        _ => TolmiraJSON.TextOf(_o),
    };

    public override bool Equals(object? other) => other switch
    {
        null => isNull,
        TolmiraJSONObject wrapper => Equals(_o, wrapper._o),
        _ => false,
    };

    public override int GetHashCode() => _o?.GetHashCode() ?? 0;

    /// <summary>Whether both hold the same object, not just an equal value; a wrapper that holds nothing equals null.</summary>
    public static bool operator ==(TolmiraJSONObject? a, TolmiraJSONObject? b) => ReferenceEquals(a?._o, b?._o);
    public static bool operator !=(TolmiraJSONObject? a, TolmiraJSONObject? b) => !(a == b);

    TolmiraJSONMap Members => dict ?? throw new InvalidOperationException("This JSON value holds no members: " + this);
    List<TolmiraJSONObject?> Elements => list ?? throw new InvalidOperationException("This JSON value holds no elements: " + this);

    static TolmiraJSONObject? Wrap(object? value) => value is null ? null : value as TolmiraJSONObject ?? new(value);
}
