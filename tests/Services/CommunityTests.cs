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
    public void Without_settings_there_are_none()
    {
        using var player = new Player();
        player.Press("sign-settings");
        Assert.Equal(0, TransformUtil.FindSubChild(Player.Open<SettingPanel>()!.Object, "Pages")!.ChildCount);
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
}
