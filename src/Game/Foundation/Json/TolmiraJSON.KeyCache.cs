namespace TolmiraKit.Utils;

public static partial class TolmiraJSON
{
    /// <summary>The keys that one text has used lately. A level repeats a handful of keys thousands of times; each becomes one string.</summary>
    sealed class KeyCache
    {
        const int Places = 256;         // a power of two

        readonly string?[] recent = new string?[Places];

        public string Get(ReadOnlySpan<char> key)
        {
            if (key.IsEmpty)
                return "";
            ref var place = ref recent[(key.Length * 31 + key[0] * 7 + key[^1]) & (Places - 1)];
            return place is not null && key.SequenceEqual(place) ? place : place = key.ToString();
        }
    }
}
