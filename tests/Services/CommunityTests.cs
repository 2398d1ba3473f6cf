using System.Text;

namespace Tolmira.Tests;

public class CommunityTests
{
    const string Settings = """
        { "mobile_ads_android": { "pages": {
            "Rate": "https://example.com/rate", "social": "https://example.com/us", "Website": "http://example.com", "News": "file:///etc/passwd", "Photos": "example.com", "Poems": "https://example.com", "Login": [1] } } }
        """;

    [Fact]
    public void Only_safe_pages_that_the_settings_name_have_buttons()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllText(Path.Combine(folder, "remote.json"), Settings, Encoding.UTF8);         // with a byte order mark, as some editors save
        using (var player = new Player(folder: folder))
        {
            Assert.Equal([CommunityPage.Rate, CommunityPage.Social], Enum.GetValues<CommunityPage>().Where(BridgeController.Instance!.HasPage));
            player.Press("sign-settings");
            Assert.Equal(["Follow us"], TransformUtil.FindSubChild(Player.Open<SettingPanel>()!.Object, "Pages")!.Select(static button => button.Name));
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Without_settings_no_page_has_a_button()
    {
        using var player = new Player();
        player.Press("sign-settings");
        Assert.Equal(0, TransformUtil.FindSubChild(Player.Open<SettingPanel>()!.Object, "Pages")!.ChildCount);
    }

    [Fact]
    public void A_video_of_this_machine_is_kept_and_no_other_is_taken()
    {
        using var stage = new RunningStage(Game.Options with { FirstScene = null, Strict = true });
        var video = Path.Combine(Directory.CreateTempSubdirectory().FullName, "tea time.mp4");
        File.WriteAllText(video, "tea");
        var address = AssetManager.GetFileURL(video);
        var kept = CrossPromotionController.GetVideo(address);
        Assert.Equal("tea", File.ReadAllText(kept!));
        Assert.Equal(Path.TrimEndingDirectorySeparator(Desktop.DataFolder), Path.GetDirectoryName(kept));
        Directory.Delete(Path.GetDirectoryName(video)!, recursive: true);
        Assert.Equal(kept, CrossPromotionController.GetVideo(address));
        var another = Path.Combine(Directory.CreateTempSubdirectory().FullName, "tea time.mp4");
        File.WriteAllText(another, "cats");
        Assert.Equal("cats", File.ReadAllText(CrossPromotionController.GetVideo(AssetManager.GetFileURL(another))!));
        Directory.Delete(Path.GetDirectoryName(another)!, recursive: true);
        foreach (var other in (string[])["https://example.com/tea%20time.mp4", "file://server/tea%20time.mp4", "file:///", "file:///nowhere/..", "tea time.mp4", ""])
            Assert.Null(CrossPromotionController.GetVideo(other));
    }

    [Fact]
    public void Another_game_s_video_stays_for_a_day()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllText(Path.Combine(folder, "remote.json"), """{ "mobile_ads_android": { "videoUrl": "tea-cats-rain", "androidApp": "one-two", "menuShowIcon": 1 } }""");
        var seen = new List<string>();
        for (var day = 1; day <= 5; day++)
            using (new Player(folder: folder, date: new(2026, 5, day, 12, 0, 0)))
                for (var look = 0; look < 2; look++)
                {
                    var promotion = Scenes.Find<CrossPromotionController>()!;
                    seen.Add($"{promotion.GetVideoURL()} {promotion.AndroidAppPackage}");
                    Assert.Equal((1, 0), (Store.Int("EnableIconOnMenu"), Store.Int("EnableIconOnEndgame", missing: 1)));
                }
        Assert.Equal(["cats two", "cats two", "rain ", "rain ", "tea one", "tea one", "cats two", "cats two", "rain ", "rain "], seen);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Another_game_of_ours_is_known_by_its_player_s_folder()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        using (new RunningStage(Game.Options with { FirstScene = null, Strict = true, DataFolder = Path.Combine(folder, "Tolmira") }))
        {
            Directory.CreateDirectory(Path.Combine(folder, "Afternoon Tea"));
            Assert.Equal(["Afternoon Tea"], new[] { "Afternoon Tea", "Cats", "..", "" }.Where(CrossPromotionController.CheckAppInstallation));
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_phone_stops_asking_for_a_permission_while_the_player_is_in_another_program()
    {
        using var stage = new RunningStage(Game.Options with { FirstScene = null, Strict = true });
        var loader = SceneObject.Build(LauncherLoader.Layout).Get<LauncherLoader>()!;
        loader.SetAskingPermission(LauncherLoader.READ_EXTERNAL_STORAGE);
        Assert.True(loader.ask.Active);
        stage.StandStill(0.1f);
        Assert.False(loader.ask.Active);
    }
}
