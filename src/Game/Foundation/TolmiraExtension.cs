namespace TolmiraKit.Utils;

public static partial class TolmiraExtension
{
    [ThreadStatic] static int flag;

    /// <summary>A random number below the count of calls so far on this thread.</summary>
    public static int GetRandomInt()
    {
        flag = flag == int.MaxValue ? 1 : flag + 1;
        return ThreadSafeRandom.ThisThreadsRandom.Next(flag);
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
