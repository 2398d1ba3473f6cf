using System.Runtime.CompilerServices;

namespace TolmiraKit;

/// <summary>
/// Adds, removes and tests flags of enumerations whose numbers are of type int. Any other enumeration has no flags, and changing it is an error.
/// </summary>
public static class EnumerationExtensions
{
    /// <summary>Remembers for each enumeration whether it can have flags, because pieces are asked for theirs all the time.</summary>
    static class Kind<T> where T : struct, Enum
    {
        public static readonly bool HasFlags = Enum.GetUnderlyingType(typeof(T)) == typeof(int);
    }

    public static T Add<T>(this T type, T value) where T : struct, Enum =>
        Kind<T>.HasFlags ? Unsafe.BitCast<int, T>(Number(type) | Number(value)) : throw Unsuited<T>("append");

    public static T Remove<T>(this T type, T value) where T : struct, Enum =>
        Kind<T>.HasFlags ? Unsafe.BitCast<int, T>(Number(type) & ~Number(value)) : throw Unsuited<T>("remove");

    public static bool Has<T>(this T type, T value) where T : struct, Enum => Kind<T>.HasFlags && (Number(type) & Number(value)) == Number(value);

    /// <summary>Whether two members of an enumeration are equal as numbers.</summary>
    public static bool Is<T>(this T type, T value) where T : struct, Enum => Kind<T>.HasFlags && Number(type) == Number(value);

    static int Number<T>(T value) where T : struct, Enum => Unsafe.BitCast<T, int>(value);
    static ArgumentException Unsuited<T>(string deed) => new($"Could not {deed} value from enumerated type '{typeof(T).Name}'.");
}
