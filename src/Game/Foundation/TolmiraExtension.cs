namespace TolmiraKit.Utils;

public static partial class TolmiraExtension
{
    static readonly StageLocal<int> _flag = new();

    /// <summary>Below the number of times it has been asked.</summary>
    public static int GetRandomInt()
    {
        _flag.Value = _flag.Value == int.MaxValue ? 1 : _flag.Value + 1;
        return ThreadSafeRandom.ThisThreadsRandom.Next(_flag.Value);
    }

    public static void RandomShuffle<T>(this IList<T> list)
    {
        for (var last = list.Count - 1; last > 0; last--)
        {
            var partner = ThreadSafeRandom.ThisThreadsRandom.Next(last + 1);
            (list[last], list[partner]) = (list[partner], list[last]);
        }
    }
}
