using System.Runtime.CompilerServices;

namespace TolmiraKit;

public enum DeviceIDType { EngineID, IDFA, IDFV, AAID, AID }

public readonly record struct DeviceID(DeviceIDType type, string id);

/// <summary>Questions about the device. A desktop answers hardly any: the game must do without.</summary>
public static class NativeUtil
{
    const string StoredID = "DeviceID";

    public static string? GetAdvertisingId() => null;
    public static string? GetAndroidID() => null;
    public static string? GetIMEI() => null;

    /// <summary>Bytes left where the player's data lies; 0 where nobody can tell, as on some network drives.</summary>
    public static long GetFreeDiskSpace()
    {
        try
        {
            return new DriveInfo(Desktop.DataFolder).AvailableFreeSpace;
        }
        catch (Exception fault) when (fault is ArgumentException or IOException or UnauthorizedAccessException)
        {
            return 0;
        }
    }

    public static int GetSystemVersion() => Environment.OSVersion.Version.Major;

    public static int GetBatteryQuantity() => Unknown<int>();
    public static bool GetIsCharging() => Unknown<bool>();
    public static string? GetSimOperatorName() => Unknown<string>();

    /// <summary>Does nothing: the system has no settings page for the game.</summary>
    public static void GotoSetting() { }

    /// <summary>One digit for the kind of identifier, then the identifier itself if the device tells one.</summary>
    public static string GetDeviceIdentifierRaw() =>
        GetAdvertisingId() is { Length: > 0 } advertising ? $"{(int)DeviceIDType.AAID}{advertising}"
        : GetAndroidID() is { Length: > 0 } device ? $"{(int)DeviceIDType.AID}{device}"
        : $"{(int)DeviceIDType.EngineID}";

    public static DeviceID GetDeviceIdentifier()
    {
        var raw = GetDeviceIdentifierRaw();
        return raw.Length > 1 ? new((DeviceIDType)(raw[0] - '0'), raw[1..]) : new(DeviceIDType.EngineID, OwnIdentifier());
    }

    /// <summary>A random identifier, drawn once and kept with the player's data; it says nothing about the machine.</summary>
    static string OwnIdentifier()
    {
        if (!Store.Has(StoredID))
            Store.Set(StoredID, Guid.NewGuid().ToString("N"));
        return Store.Text(StoredID);
    }

    static T? Unknown<T>([CallerMemberName] string question = "")
    {
        TolmiraDebug.LogFormat("Android  " + question);
        return default;
    }
}
