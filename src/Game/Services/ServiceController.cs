namespace Tolmira;

/// <summary>
/// Settings that may come from afar. A desktop has no such service, so the game's own file serves, at once; whoever gives
/// the game one sets <see cref="readRemote"/>.
/// </summary>
public class ServiceController : Component
{
    public const string remoteConfigString = "mobile_ads_android", dataConfigString = "game_parameter_android";
    const string LocalSettings = "Data/jsonData";

    static readonly StageLocal<ServiceController?> instance = new();

    /// <summary>A value by its key, empty when there is none.</summary>
    public Func<string, string> readRemote = static _ => "";

    public static ServiceController? Instance => instance.Value.Living;

    /// <summary>Advert settings have been applied; the first scene waits for it.</summary>
    public bool ischeckS3 { get; private set; }

    /// <summary>The remote values have been read.</summary>
    public bool ischeckRemote { get; private set; }

    /// <summary>The first level with adverts between levels.</summary>
    public int levelAllowADS { get => Store.Int("LevelAllowADS", 3); set => Store.Set("LevelAllowADS", value); }

    /// <summary>Seconds between two such adverts, and whether the first one may come sooner.</summary>
    public int timeIntersitialDefault { get; private set; }
    public bool firstTime { get; private set; }

    protected override void WhenCreated()
    {
        if (Instance.Exists)
        {
            Object.Destroy();
            return;
        }
        instance.Value = this;
        Object.Keep();
        GetData();
    }

    void GetData()
    {
        var adverts = Parse(remoteConfigString, readRemote(remoteConfigString));
        if (adverts == null)
            adverts = Parse(LocalSettings, Assets.Text(LocalSettings));
        else if (Parse(dataConfigString, readRemote(dataConfigString)) is { } parameters)
            SetupTypeIAP(parameters);
        if (adverts != null)
            SetUpAds(adverts);
        ischeckRemote = true;
    }

    void SetUpAds(TolmiraJSONObject settings)
    {
        ischeckS3 = true;
        timeIntersitialDefault = settings.GetInt("timeIntersitialDefault", 0);
        firstTime = settings.GetInt("firstTime", 0) == 1;
        levelAllowADS = settings.GetInt("LevelAllowADS", 0);
    }

    static void SetupTypeIAP(TolmiraJSONObject parameters)
    {
        if (!BridgeController.Instance.Exists)
            return;
        BridgeController.Instance.typeIAP = parameters.GetInt("typeIAP", 0);
        BridgeController.Instance.levelSetTypeMonetize = parameters.GetInt("levelSetTypeMonetize", 0);
        BridgeController.Instance.showTaskDay1 = parameters.GetInt("showTask", 0);
    }

    /// <summary>Null for nothing, and for what is no settings at all.</summary>
    static TolmiraJSONObject? Parse(string name, string? text)
    {
        if (string.IsNullOrEmpty(text))
            return null;
        try
        {
            if (TolmiraJSON.Deserialize(text, omitError: true) is { isDict: true } settings)
                return settings;
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
        }
        TolmiraDebug.LogError($"The settings \"{name}\" cannot be read.");
        return null;
    }
}
