namespace Tolmira;

/// <summary>Enumeration values as texts and back.</summary>
public static class CheckEnum
{
    public static string? GetEnumName<T>(T t) where T : struct, Enum => Enum.GetName(t);
    public static T ToEnum<T>(string value) where T : struct, Enum => DataUtil.ParseEnum<T>(value);
}
