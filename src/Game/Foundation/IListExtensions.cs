namespace TolmiraKit.Utils;

public static class IListExtensions
{
    /// <summary>Shuffles in place with the stage's own chance.</summary>
    public static void Shuffle<T>(this IList<T> list)
    {
        for (int i = 0; i < list.Count - 1; i++)
        {
            int other = Chance.Int(i, list.Count);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
