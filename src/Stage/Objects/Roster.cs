using System.Runtime.InteropServices;

namespace Tolmira.Stage;

/// <summary>
/// Those who play one role in a frame, in order of their keys. Members may come and go while it is walked:
/// who leaves is skipped at once, who comes is met at the next walk. Walking allocates nothing.
/// </summary>
/// <remarks>A walk: <c>for (int i = 0, n = roster.Settle(); i &lt; n; i++) if (roster[i] is { } one) …</c></remarks>
sealed class Roster<T> where T : class
{
    struct Entry { internal long Key; internal T? Member; }

    static readonly Comparison<Entry> ByKey = static (a, b) => a.Key.CompareTo(b.Key);

    readonly List<Entry> arrivals = [];
    Entry[] entries = new Entry[8];
    int count;
    bool gaps;

    internal T? this[int index] => entries[index].Member;

    internal void Add(long key, T member)
    {
        var at = IndexOf(key);
        if (at >= 0) entries[at].Member = member;
        else arrivals.Add(new() { Key = key, Member = member });
    }

    internal void Remove(long key)
    {
        var at = IndexOf(key);
        if (at >= 0)
        {
            entries[at].Member = null;
            gaps = true;
            return;
        }
        for (var i = arrivals.Count - 1; i >= 0; i--)
            if (arrivals[i].Key == key)
            {
                arrivals.RemoveAt(i);
                return;
            }
    }

    /// <summary>Takes in who came and drops who left; gives the number of places to walk.</summary>
    internal int Settle()
    {
        if (gaps) CloseGaps();
        if (arrivals.Count > 0) TakeIn();
        return count;
    }

    internal T? First()
    {
        for (int i = 0, n = Settle(); i < n; i++)
            if (entries[i].Member is { } one) return one;
        return null;
    }

    void CloseGaps()
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
            if (entries[i].Member != null) entries[kept++] = entries[i];
        Array.Clear(entries, kept, count - kept);
        count = kept;
        gaps = false;
    }

    void TakeIn()
    {
        var coming = CollectionsMarshal.AsSpan(arrivals);
        coming.Sort(ByKey);
        var total = count + coming.Length;
        if (total > entries.Length) Array.Resize(ref entries, Math.Max(total, entries.Length * 2));
        int old = count - 1, next = coming.Length - 1;
        for (var to = total - 1; next >= 0; to--)           // from the back, so that nothing is overwritten before it has moved
            entries[to] = old >= 0 && entries[old].Key > coming[next].Key ? entries[old--] : coming[next--];
        count = total;
        arrivals.Clear();
    }

    int IndexOf(long key)
    {
        int low = 0, high = count - 1;
        while (low <= high)
        {
            var middle = (low + high) >> 1;
            var found = entries[middle].Key;
            if (found == key) return middle;
            if (found < key) low = middle + 1; else high = middle - 1;
        }
        return -1;
    }
}
