namespace TolmiraKit;

/// <summary>The flags of an enumeration, by their 32-bit numbers. Others can't be changed here, and have no flags.</summary>
public static class EnumerationExtensions
{
    public static T Add<T>(this T type, T value) where T : struct, Enum =>
        (Number(type) | Number(value)) is { } flags ? (T)Enum.ToObject(typeof(T), flags) : throw Unsuited<T>("append");

    public static T Remove<T>(this T type, T value) where T : struct, Enum =>
        (Number(type) & ~Number(value)) is { } flags ? (T)Enum.ToObject(typeof(T), flags) : throw Unsuited<T>("remove");

    public static bool Has<T>(this T type, T value) where T : struct, Enum => Number(value) is { } flag && (Number(type) & flag) == flag;
    public static bool Is<T>(this T type, T value) where T : struct, Enum => Number(type) is { } number && number == Number(value);

    static int? Number<T>(T value) where T : struct, Enum => Enum.GetUnderlyingType(typeof(T)) == typeof(int) ? (int)(object)value : null;
    static ArgumentException Unsuited<T>(string deed) => new($"Could not {deed} value from enumerated type '{typeof(T).Name}'.");
}
