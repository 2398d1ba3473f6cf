namespace TolmiraKit.Utils;

public static partial class TolmiraJSON
{
    /// <summary>
    /// Remembers the short keys and texts that were read lately: a level repeats a handful of them thousands of times, and each is made once.
    /// </summary>
    sealed class Words
    {
        const int Places = 256;         // a power of two
        const int Longest = 32;

        readonly string?[] keys = new string?[Places];
        readonly TolmiraJSONObject?[] values = new TolmiraJSONObject?[Places];

        public string Key(ReadOnlySpan<char> text)
        {
            if (text.Length is 0 or > Longest)
                return text.ToString();
            ref var place = ref keys[PlaceOf(text)];
            return place is not null && text.SequenceEqual(place) ? place : place = text.ToString();
        }

        public TolmiraJSONObject Value(ReadOnlySpan<char> text)
        {
            if (text.Length is 0 or > Longest)
                return new(text.ToString());
            ref var place = ref values[PlaceOf(text)];
            return place is not null && text.SequenceEqual((string)place.o!) ? place : place = new(text.ToString());
        }

        static int PlaceOf(ReadOnlySpan<char> text) => (text.Length * 31 + text[0] * 7 + text[^1]) & (Places - 1);
    }
}
