namespace Tolmira;

public enum FetchStatus { Pending, Success, Throttled, Error, Canceled }

/// <summary>Whether the outside services can be asked at all.</summary>
public enum DependencyStatus { Unavailable, Outdated, Available }

/// <summary>
/// Stands in for a server of settings: what it would send lies in remote.json in the player's folder, if there is one. A test
/// scene makes it late or refusing.
/// </summary>
public sealed class RemoteConfig
{
    const string FileName = "remote.json";
    const int MostBytes = 100_000;

    /// <summary>Seconds until the service answers with <see cref="answer"/>.</summary>
    public float seconds;
    public FetchStatus answer = FetchStatus.Success;

    /// <summary>What the service answers when it is asked at the start whether it can be used.</summary>
    public DependencyStatus dependencies = DependencyStatus.Available;

    TolmiraJSONObject? values;
    float asked;

    public FetchStatus Status => Clock.RealNow - asked < seconds ? FetchStatus.Pending : answer;

    /// <summary>When a service that was asked too often answers again: tomorrow.</summary>
    public static DateTime ThrottledUntil => Clock.Local.Date.AddDays(1);

    public void Fetch()
    {
        asked = Clock.RealNow;
        values = null;
        var file = new FileInfo(Path.Combine(Desktop.DataFolder, FileName));
        if (!file.Exists)
            return;
        values = file.Length <= MostBytes && FileUtil.SafeReadAllText(file.FullName) is { } text ? StringUtil.DeserializeFromStringToQVJson(text) : null;
        if (values is not { isDict: true })
            TolmiraDebug.LogWarning($"{FileName} cannot be read.");
    }

    /// <summary>A value as text, empty when there is none.</summary>
    public string GetString(string key) => values is { isDict: true } ? values.GetString(key, "") : "";
}
