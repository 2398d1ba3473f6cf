using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page for settings from afar, pages on the web and what else lies outside the game, with made-up answers.</summary>
static class ServiceScene
{
    const string MadeUpPages = """
        {
          "Social": "https://example.com/us", "Photos": "https://example.com/pictures",
          "Website": "file:///etc", "moregames": "https://example.com/games"
        }
        """;

    /// <summary>A chequered icon of 8 by 8 pixels.</summary>
    const string Icon = "iVBORw0KGgoAAAANSUhEUgAAAAgAAAAICAYAAADED76LAAAAIElEQVR42mNgIAb8n6bxP8pmwX90Gq4AmySIHlQm4AMAz2ZY87EtjtYAAAAASUVORK5CYII=";

    public static readonly TestScene Services = new("Services", static () => Box("Services", 1040, 900,
        Report.Layout(1040, 340).At(Top, 0, -170),
        Box("Pages", 0, 0).At(0, 30),
        Box("Icon", 160, 160).With(new Image { Color = White with { A = 0 } }).At(-430, -150),
        Box("Banner", 260, 60).With(new Image { Color = White with { A = 0 } }).At(-390, -290),
        LauncherLoader.Layout().At(120, -230)))
    {
        ["Settings arrive after two seconds"] = static scene => Fetch(FetchStatus.Success, 2),
        ["The server is asked too often"] = static scene => Fetch(FetchStatus.Throttled),
        ["The server fails: the settings stay"] = static scene => Fetch(FetchStatus.Error),
        ["The question is taken back"] = static scene => Fetch(FetchStatus.Canceled),
        ["The services are out of date: an error, the settings stay"] = static _ =>
        {
            var services = ServiceController.Instance!;
            services.remote.dependencies = DependencyStatus.Outdated;
            services.CheckDependencies();
            services.remote.dependencies = DependencyStatus.Available;
        },
        ["Settings arrive at once"] = static scene => Fetch(FetchStatus.Success),
        ["Three good pages are named: buttons"] = static scene =>
        {
            ServiceController.Instance!.Object.Get<CommunityController>()!.SetPages(TolmiraJSON.Deserialize(MadeUpPages, omitError: false));
            var place = TransformUtil.FindSubChild(scene.Page, "Pages")!;
            TransformUtil.RemoveAllChildren(place);
            place.Add(CommunityController.Buttons());
        },
        ["Another game: icon, banner, video"] = Promote,
        ["… tomorrow the next one"] = static scene =>
        {
            var promotion = CrossPromotionController.Instance!;
            promotion.SetIndexVideoOnList();
            scene.Find<Report>().Say(
                $"{promotion.GetVideoURL()} about {promotion.AndroidAppPackage}, "
                + $"played here: {CrossPromotionController.CheckAppInstallation(promotion.AndroidAppPackage)}");
        },
        ["… its text, and its video for next time"] = static scene =>
        {
            var file = Path.GetTempFileName();
            File.WriteAllText(file, "Tea at four.");
            var address = AssetManager.GetFileURL(file);
            var (text, video) = (CrossPromotionController.GetText(address), CrossPromotionController.GetVideo(address));
            File.Delete(file);
            scene.Find<Report>().Say($"\"{text}\", kept: {video is not null && CrossPromotionController.GetVideo(address) == video}");
            File.Delete(video ?? file);
        },
        ["The game can't be rated without a page"] = static scene =>
        {
            RateController.Instance!.Rate();
            scene.Find<Report>().Say($"The last error: {RateController.Instance.errorMessage}");
        },
        ["What a phone's services would do"] = static scene =>
        {
            var bridge = BridgeController.Instance!;
            bridge.ShowBannerAd();
            bridge.HideBannerAD();
            bridge.LoadNative(1);
            bridge.ShowNative();
            bridge.HideNative();
            bridge.PublishHighScore(12345);
            bridge.ShowLeaderBoard();
            bridge.CheckTutComplete();
            bridge.TrackingMilestone(KeyTracking.COMPLETE_TUTORIAL);
        },
        ["What this device tells of itself"] = static scene => scene.Find<Report>().Say(
            $"Number {NativeUtil.GetIMEI() ?? "none"}, SIM card {NativeUtil.GetSimOperatorName() ?? "none"}, "
            + $"battery {NativeUtil.GetBatteryQuantity()}, charging {NativeUtil.GetIsCharging()}"),
        ["A phone asks for a permission"] = static scene => scene.Find<LauncherLoader>().SetAskingPermission(LauncherLoader.READ_EXTERNAL_STORAGE),
        ["It was given in another program"] = static scene => scene.Find<LauncherLoader>().CheckPermission(),
        ["Half of a download"] = static scene => scene.Find<LauncherLoader>().OnDownloadObbProgress(0.5f),
        ["… and all of it"] = static scene => scene.Find<LauncherLoader>().OnDownloadObbProgress(1),
        ["A phone starts the game"] = static _ =>
        {
            UIManager.Instance.ResetUIHierarchy();              // the launcher makes an interface of its own
            new SceneObject("Start").Add(new LauncherLoader { isStarter = true });
            GameManager.Instance.StartRoutine(GoHome());
        },
    };

    /// <summary>Leads on from the launcher, which does nothing by itself when the game runs already.</summary>
    static IEnumerator<Wait> GoHome()
    {
        yield return Wait.Until(static () => Scenes.Current == nameof(SceneType.LauncherScene));
        GameManager.Instance.GotoHomeScene();
    }

    static void Promote(TestScene scene)
    {
        var file = Path.GetTempFileName();
        File.WriteAllBytes(file, Convert.FromBase64String(Icon));
        var json = TolmiraJSON.Deserialize("""
            { "enableCrossPromotion": 1, "menuShowIcon": 1, "endgameShowBanner": 1, "startShowVideo": 1,
              "videoUrl": "https://example.com/tea-https://example.com/cats", "androidApp": "Afternoon Tea-Cats" }
            """, omitError: false)!;
        json.Add("iconUrl", AssetManager.GetFileURL(file));
        json.Add("bannerUrl", AssetManager.GetFileURL(file));
        var promotion = CrossPromotionController.Instance!;
        promotion.SetUrl(new(json));
        Show("Icon", promotion.appIcon);
        Show("Banner", promotion.appBanner);
        File.Delete(file);

        (int Wanted, string Place)[] places =
        [
            (promotion.EnableIconOnMenu, "icon on the menu"), (promotion.EnableIconOnEndgame, "icon after a game"),
            (promotion.EnableBannerOnSetting, "banner in the settings"), (promotion.EnableBannerOnEndGame, "banner after a game"),
            (promotion.EnableVideoOnStart, "video at the start"), (promotion.EnableVideoOnEndgame, "video after a game"),
        ];
        var wanted = promotion.EnableCrossPromotion ? places.Where(static it => it.Wanted == 1).Select(static it => it.Place) : [];
        scene.Find<Report>().Say($"Wanted: {string.Join(", ", wanted)}. {promotion.GetVideoURL()} about {promotion.AndroidAppPackage}");

        void Show(string place, Sprite? picture)
        {
            var image = TransformUtil.FindSubChild(scene.Page, place)!.Get<Image>()!;
            (image.Sprite, image.Color) = (picture, White);
        }
    }

    static void Fetch(FetchStatus answer, float seconds = 0)
    {
        var services = ServiceController.Instance!;
        (services.remote.answer, services.remote.seconds) = (answer, seconds);
        services.FetchDataAsync();
    }
}
