namespace Tolmira;

public static class IListExtensions
{
    public static void Shuffle<T>(this IList<T> ts)
    {
        for (var i = 0; i < ts.Count - 1; i++)
        {
            var partner = Chance.Int(i, ts.Count);
            (ts[i], ts[partner]) = (ts[partner], ts[i]);
        }
    }

    /// <summary>Takes the last item away; false when the list is empty.</summary>
    public static bool RemoveLast<T>(this IList<T> list)
    {
        if (list.Count == 0)
            return false;
        list.RemoveAt(list.Count - 1);
        return true;
    }
}
