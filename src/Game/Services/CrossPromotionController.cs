namespace Tolmira;

/// <summary>What the settings say of our other games: the addresses of their pictures, and of a video that changes once a day.</summary>
public class CrossPromotionController : Component
{
    const string LastDay = "last_check_cross", Index = "indexVideoOnList";
    const char Between = '-';

    static readonly DateTime firstDay = new(2021, 8, 1);
    static readonly StageLocal<CrossPromotionController?> instance = new();

    readonly List<string> videoURLList = [], AndroidAppPackageList = [];

    public static CrossPromotionController? Instance => instance.Value.Living;

    public bool EnableCrossPromotion { get; private set; }

    // Where the settings want our other games to be shown: 1 is yes.
    public int EnableVideoOnStart { get => Store.Int("EnableVideoOnStart"); private set => Store.Set("EnableVideoOnStart", value); }
    public int EnableVideoOnEndgame { get => Store.Int("EnableVideoOnEndgame"); private set => Store.Set("EnableVideoOnEndgame", value); }
    public int EnableIconOnMenu { get => Store.Int("EnableIconOnMenu"); private set => Store.Set("EnableIconOnMenu", value); }
    public int EnableIconOnEndgame { get => Store.Int("EnableIconOnEndgame"); private set => Store.Set("EnableIconOnEndgame", value); }
    public int EnableBannerOnSetting { get => Store.Int("EnableBannerOnSetting"); private set => Store.Set("EnableBannerOnSetting", value); }
    public int EnableBannerOnEndGame { get => Store.Int("EnableBannerOnEndGame"); private set => Store.Set("EnableBannerOnEndGame", value); }

    public string iconURL { get; private set; } = "";
    public string bannerURL { get; private set; } = "";

    /// <summary>The picture at <see cref="iconURL"/>; null when there is none.</summary>
    public Sprite? appIcon { get; private set; }

    /// <summary>The picture at <see cref="bannerURL"/>; null when there is none.</summary>
    public Sprite? appBanner { get; private set; }

    /// <summary>The game that today's video is about.</summary>
    public string AndroidAppPackage { get; private set; } = "";

    protected override void WhenCreated() => instance.Value = this;

    public void SetUrl(FileData settings)
    {
        (EnableVideoOnStart, EnableVideoOnEndgame) = (settings.startShowVideo, settings.endgameShowVideo);
        (EnableIconOnMenu, EnableIconOnEndgame) = (settings.menuShowIcon, settings.endgameShowIcon);
        (EnableBannerOnSetting, EnableBannerOnEndGame) = (settings.settingShowBanner, settings.endgameShowBanner);
        EnableCrossPromotion = settings.enableCrossPromotion == 1;
        (iconURL, bannerURL) = (settings.iconUrl, settings.bannerUrl);
        Fill(videoURLList, settings.videoUrl);
        Fill(AndroidAppPackageList, settings.androidApp);
        (appIcon, appBanner) = (GetImage(iconURL), GetImage(bannerURL));
    }

    /// <summary>The address of today's video; empty when there is none.</summary>
    public string GetVideoURL()
    {
        if (videoURLList.Count == 0)
            return "";
        var today = (int)(Clock.Local - firstDay).TotalDays;
        _ = long.TryParse(Store.Text(LastDay), out var last);
        if (today > last)
        {
            Store.Set(LastDay, $"{today}");
            SetIndexVideoOnList();
        }
        var index = Math.Clamp(Store.Int(Index), 0, videoURLList.Count - 1);         // the list may have been longer yesterday
        AndroidAppPackage = AndroidAppPackageList.ElementAtOrDefault(index) ?? "";
        return videoURLList[index];
    }

    /// <summary>Reads a picture from this machine; null for any other address.</summary>
    static Sprite? GetImage(string address) => PathOf(address) is { } path ? Assets.PictureFile(path) : null;

    /// <summary>Reads a text from this machine; null for any other address.</summary>
    public static string? GetText(string address) => PathOf(address) is { } path ? FileUtil.ReadAllText(path) : null;

    /// <summary>Copies a video from this machine into the player's folder, once, and answers the copy's path; null for any other address.</summary>
    public static string? GetVideo(string address)
    {
        if (Path.GetFileName(PathOf(address)) is not { Length: > 0 } name || name.AsSpan().ContainsAny(Path.GetInvalidFileNameChars()))
            return null;
        // No name from outside may be that of a player's file, and two videos may have the same.
        var copy = Path.Combine(Desktop.DataFolder, $"video-{TolmiraSecurity.Md5Sum(address)}-{name}");
        return File.Exists(copy) || FileUtil.ReadAllBytes(PathOf(address)!) is { } video && FileUtil.SafeWriteAllBytes(copy, video) ? copy : null;
    }

    /// <summary>
    /// Whether another game of ours has been played on this machine: its player's folder then lies beside this one's. The name comes from the
    /// settings, so it is only compared and never part of a path.
    /// </summary>
    public static bool CheckAppInstallation(string game) =>
        new DirectoryInfo(FileUtil.BaseURL()).EnumerateDirectories().Any(folder => folder.Name == game);

    /// <summary>The path of a file on this machine; null for any other address, since nothing is fetched from elsewhere.</summary>
    static string? PathOf(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri is { IsFile: true, IsUnc: false } ? uri.LocalPath : null;

    /// <summary>Goes on to the next video.</summary>
    public void SetIndexVideoOnList() => Store.Set(Index, (Store.Int(Index) + 1) % Math.Max(1, videoURLList.Count));

    static void Fill(List<string> list, string joined)
    {
        if (joined != "")
            list.AddRange(joined.Split(Between));
    }
}
