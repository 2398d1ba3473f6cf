using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The scene between the levels: the house, and the display over it.</summary>
public static class HomeScene
{
    const float CounterY = -72.3f;

    public static SceneObject[] Create()
    {
        var manager = new HomeManager { canvasScaler = new Canvas() };
        var display = Display(manager);
        var camera = new Camera { Size = Furniture.Half.Y };
        return
        [
            new("Camera", new(0, 0, -50)) { camera, new CameraController { camera = camera, defaultView = camera.Size } },
            new("HomeManager") { manager },
            MapManager.Create(),
            Layer("UI",
                display, HouseStory.Layout(),
                Layer("Below").Take(out manager.parentBelowUI),
                Layer("Above").Take(out manager.parentAboveUI)).With(manager.canvasScaler),
        ];
    }

    static SceneObject Display(HomeManager manager)
    {
        var screen = new HomeUI();
        var (hers, theirs) = (DialogUI.Layout(out screen.dialogUI), DialogUI.Layout(out screen.neighbourUI));
        (screen.dialogUI.other, screen.neighbourUI.other) = (screen.neighbourUI, screen.dialogUI);
        return Layer("Home",
            theirs, hers,
            BlackScreen.Layout(),                   // the night falls on the house and whoever speaks there, not on the buttons
            RoomFeast.Layout(out screen.feast),
            Layer("Center",
                Box("Play", 210, 210, PlayButton(screen)).Take(out screen.hintPlay).InCorner(842, -422),
                PlateButton("icons/tasks", WhenFree(screen.PressedMissionBtn), 212)
                    .With(ButtonHome.Layout().At(TopRight, -34, -32).Take(out screen.notiMission))
                    .InCorner(-843, -430),
                PlateButton("icons/coins-4", WhenFree(screen.PressedBestDealBtn), 170).InCorner(-843, -230).Take(out screen.bestDeal),
                PlateButton("icons/chest", WhenFree(screen.PressedTreasureBtn), 170).InCorner(-843, -40).Take(out screen.treasureObj)).Take(out screen.groupCenter),
            Layer("Top",
                Lives(screen).At(TopLeft, 178, CounterY),
                Coins(screen).Take(out manager.coinInfo),
                Counter("ui/star", 298, WhenFree(screen.PressedStarBtn), plus: false, size: 106).At(TopLeft, 842, CounterY)
                    .Take(out screen.starTxt).Part("Picture", out screen.starFlyParent),
                PlateButton("icons/booster-parcel", WhenFree(screen.PressedPackAdsBtn), 134).With(FilmBadge().At(40, -38)).At(TopRight, -226, -82).Take(out screen.packAds),
                RoundButton("ui/sign-settings", WhenFree(screen.PressedSettingBtn)).At(TopRight, -82, -82)).Take(out screen.groupTop)).With(screen);
    }

    /// <summary>Makes a button do nothing while a panel is open or on its way, or while the house has something to show.</summary>
    static Action WhenFree(Action pressed) => () =>
    {
        if (!MapManager.IsBusy)
            pressed();
    };

    static SceneObject PlayButton(HomeUI screen) =>
        Pressable("Play", "ui/button-play", 210, 210, WhenFree(screen.PressedPlayBtn), sinks: 0.03f,
            Picture("ui/counter", 140, 75, Words("1", 40).At(0, 4).Take(out screen.levelTxt)).At(Bottom, 0, 32));

    static SceneObject Lives(HomeUI screen)
    {
        var lives = Counter("ui/heart", 298, WhenFree(screen.PressedLiveBtn), size: 104)
            .Part("Number", out screen.liveTxt).Part("Plus", out screen.addLive).Part("Picture", out screen.amountLiveObj);
        screen.amountLiveObj.Add(Words("5", 58, White, Berry).At(0, 3).Take(out screen.amountLiveTxt));
        screen.amountLiveObj.Parent!.Add(Picture("ui/heart-endless", 104).At(Left, 52, 2).Take(out screen.infinityLiveObj));
        return lives;
    }

    /// <summary>The coin counter, held by its left end because it moves to the shops and back.</summary>
    static SceneObject Coins(HomeUI screen)
    {
        var coins = GoldPropertyView.Layout(screen.PressedCoinBtn).At(TopLeft, 368, CounterY).Take(out screen.coinTxt);
        coins.Get<LayoutRect>()!.Pivot = Left;
        return coins;
    }

    /// <summary>
    /// Places a button by its distance from the middle of the screen. It hangs at a point beyond the corner: when its group grows, even a large
    /// button leaves the screen wholly.
    /// </summary>
    static SceneObject InCorner(this SceneObject it, float x, float y)
    {
        const float beyond = 0.8f;
        var corner = new Vector2(MathF.Sign(x), MathF.Sign(y)) * beyond;
        return it.At(Middle + corner, x - corner.X * 1920, y - corner.Y * 1080);
    }
}
