namespace Tolmira;

/// <summary>
/// Asks once for the settings that come from afar and hands them to those they are for. Where there are none the game's own
/// file serves, at once.
/// </summary>
public class ServiceController : Component, IEveryFrame
{
    public const string remoteConfigString = "mobile_ads_android", dataConfigString = "game_parameter_android";
    const string LocalSettings = "Data/jsonData";

    static readonly StageLocal<ServiceController?> instance = new();

    public readonly RemoteConfig remote = new();
    bool isFetching;

    public static ServiceController? Instance => instance.Value.Living;

    /// <summary>The advert settings in force; null until some have been applied.</summary>
    public FileData? s3Data { get; private set; }

    /// <summary>Whether advert settings have been applied; the first scene waits for that.</summary>
    public bool ischeckS3 => s3Data is not null;

    /// <summary>Whether the remote values have been read.</summary>
    public bool ischeckRemote { get; private set; }

    /// <summary>Whether the outside services could be used at the start.</summary>
    public DependencyStatus dependencyStatus { get; private set; }

    /// <summary>The first level with adverts between levels.</summary>
    public int levelAllowADS { get => Store.Int("LevelAllowADS", 3); set => Store.Set("LevelAllowADS", value); }

    protected override void WhenCreated()
    {
        if (Instance.Exists)
        {
            Object.Destroy();
            return;
        }
        instance.Value = this;
        Object.Keep();
        CheckDependencies();
    }

    /// <summary>Fetches the settings if the outside services can be used. Otherwise those in force stay, or the game's own are applied.</summary>
    public void CheckDependencies()
    {
        dependencyStatus = remote.dependencies;
        if (dependencyStatus == DependencyStatus.Available)
        {
            FetchDataAsync();
            return;
        }
        TolmiraDebug.LogError($"The outside services cannot be used: {dependencyStatus}.");
        KeepSettings();
    }

    public void FetchDataAsync()
    {
        TolmiraDebug.LogFormat("Fetching data...");
        remote.Fetch();
        isFetching = true;
        EveryFrame();                                       // no start waits for an answer that is there already
    }

    public void EveryFrame()
    {
        if (!isFetching || remote.Status == FetchStatus.Pending)
            return;
        isFetching = false;
        FetchComplete();
    }

    /// <summary>Applies the settings that were fetched; after a failure those in force stay.</summary>
    void FetchComplete()
    {
        if (remote.Status == FetchStatus.Success)
        {
            TolmiraDebug.LogFormat("Fetch completed successfully!");
            GetData();
            return;
        }
        var (state, reason) = remote.Status switch
        {
            FetchStatus.Canceled => ("Fetch canceled.", "Latest Fetch call still pending."),
            FetchStatus.Throttled => ("Fetch encountered an error.", $"Fetch throttled until {RemoteConfig.ThrottledUntil}"),
            _ => ("Fetch encountered an error.", "Fetch failed for unknown reason"),
        };
        TolmiraDebug.LogFormat(state);
        TolmiraDebug.LogWarning(reason);
        KeepSettings();
    }

    /// <summary>Applies the game's own settings if there are no others yet: the first scene waits for them.</summary>
    void KeepSettings()
    {
        if (!ischeckS3)
            LoadJsonLocal(LocalSettings);
    }

    /// <summary>Applies the fetched settings for adverts and, only together with them, those for the game.</summary>
    void GetData()
    {
        var (forAdverts, forGame) = (remote.GetString(remoteConfigString), remote.GetString(dataConfigString));
        if (Parse(remoteConfigString, forAdverts, static json => new FileData(json)) is { } settings)
        {
            TolmiraDebug.LogFormat("The remote settings have arrived: {0}    {1}", forAdverts, forGame);
            SetUpAds(settings);
            if (Parse(dataConfigString, forGame, static json => new ParameterData(json)) is { } parameters)
                SetupTypeIAP(parameters);
        }
        else
        {
            TolmiraDebug.LogFormat("Load Default");
            LoadJsonLocal(LocalSettings);
        }
        ischeckRemote = true;
    }

    void LoadJsonLocal(string fileName)
    {
        if (Parse(fileName, Assets.Text(fileName), static json => new FileData(json)) is { } settings)
            SetUpAds(settings);
    }

    void SetUpAds(FileData settings)
    {
        s3Data = settings;
        levelAllowADS = settings.LevelAllowADS;
        Object.Get<AdvertController>()?.SetAdsData(settings.timeIntersitialDefault, settings.firstTime);
        Object.Get<CommunityController>()?.SetPages(settings.pages);
        Object.Get<CrossPromotionController>()?.SetUrl(settings);
    }

    static void SetupTypeIAP(ParameterData parameters)
    {
        if (!BridgeController.Instance.Exists)
            return;
        BridgeController.Instance.typeIAP = parameters.typeIAP;
        BridgeController.Instance.levelSetTypeMonetize = parameters.levelSetTypeMonetize;
        BridgeController.Instance.showTaskDay1 = parameters.showTask;
    }

    /// <summary>Reads settings from their text; null when there is none, or when it is no such record.</summary>
    static T? Parse<T>(string name, string? text, Func<TolmiraJSONObject, T> read) where T : class
    {
        if (string.IsNullOrEmpty(text))
            return null;
        try
        {
            if (TolmiraJSON.Deserialize(text, omitError: true) is { isDict: true } record)
                return read(record);
        }
        catch (Exception fault) when (fault is FormatException or OverflowException or InvalidCastException)
        {
        }
        TolmiraDebug.LogError($"The settings \"{name}\" cannot be read.");
        return null;
    }
}
