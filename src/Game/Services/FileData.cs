namespace Tolmira;

/// <summary>The advert settings. Keys are the names of the fields; what is missing is 0 or empty.</summary>
public sealed class FileData(TolmiraJSONObject json)
{
    /// <summary>The first level with adverts between levels, and the seconds between two of them.</summary>
    public readonly int LevelAllowADS = json.GetInt("LevelAllowADS", 0);
    public readonly int timeIntersitialDefault = json.GetInt("timeIntersitialDefault", 0);

    /// <summary>Whether the first advert of a run may come before <see cref="timeIntersitialDefault"/> seconds have passed: 1 when it may.</summary>
    public readonly int firstTime = json.GetInt("firstTime", 0);

    // What other games of ours may show of themselves, and where: 1 is yes.
    public readonly int enableCrossPromotion = json.GetInt("enableCrossPromotion", 0);
    public readonly string iconUrl = json.GetString("iconUrl", ""), bannerUrl = json.GetString("bannerUrl", "");
    public readonly int menuShowIcon = json.GetInt("menuShowIcon", 0), endgameShowIcon = json.GetInt("endgameShowIcon", 0);
    public readonly int settingShowBanner = json.GetInt("settingShowBanner", 0), endgameShowBanner = json.GetInt("endgameShowBanner", 0);
    public readonly int startShowVideo = json.GetInt("startShowVideo", 0), endgameShowVideo = json.GetInt("endgameShowVideo", 0);

    /// <summary>Addresses of videos and the games they are about, each joined by "-".</summary>
    public readonly string videoUrl = json.GetString("videoUrl", ""), androidApp = json.GetString("androidApp", "");

    /// <summary>The addresses of the game's web pages, by the names of <see cref="CommunityPage"/>.</summary>
    public readonly TolmiraJSONObject? pages = json.Get("pages");
}

/// <summary>The game parameters, kept in the store from one run to the next.</summary>
public sealed class ParameterData(TolmiraJSONObject json)
{
    public readonly int typeIAP = json.GetInt("typeIAP", 0), levelSetTypeMonetize = json.GetInt("levelSetTypeMonetize", 0);

    /// <summary>Whether the first day's tasks open by themselves: 0 when they do.</summary>
    public readonly int showTask = json.GetInt("showTask", 0);
}
