using System.Runtime.CompilerServices;

namespace TolmiraKit;

/// <summary>The flags of an enumeration, by their 32-bit numbers. Others can't be changed here, and have no flags.</summary>
public static class EnumerationExtensions
{
    /// <summary>Asked once for each enumeration: pieces are asked for their flags all the time.</summary>
    static class Kind<T> where T : struct, Enum
    {
        public static readonly bool HasFlags = Enum.GetUnderlyingType(typeof(T)) == typeof(int);
    }

    public static T Add<T>(this T type, T value) where T : struct, Enum =>
        Kind<T>.HasFlags ? Unsafe.BitCast<int, T>(Number(type) | Number(value)) : throw Unsuited<T>("append");

    public static T Remove<T>(this T type, T value) where T : struct, Enum =>
        Kind<T>.HasFlags ? Unsafe.BitCast<int, T>(Number(type) & ~Number(value)) : throw Unsuited<T>("remove");

    public static bool Has<T>(this T type, T value) where T : struct, Enum => Kind<T>.HasFlags && (Number(type) & Number(value)) == Number(value);

    static int Number<T>(T value) where T : struct, Enum => Unsafe.BitCast<T, int>(value);
    static ArgumentException Unsuited<T>(string deed) => new($"Could not {deed} value from enumerated type '{typeof(T).Name}'.");
}
