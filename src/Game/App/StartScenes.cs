using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The scenes before and between the ones that are played.</summary>
public static class StartScenes
{
    /// <summary>The program's first scene, which brings everything that lives for the whole run.</summary>
    public static SceneObject[] First() =>
    [
        new("Exception Log") { new ExceptionLogger() },
        View(),
        new("Services")
        {
            new AdvertService(),
            new AdvertController(),
            new CommunityController(),
            new RateController(),
            new CrossPromotionController(),
            new BridgeController(),
            new ServiceController(),
        },
        LoadingScreen.Create(),
        new("Pools") { new JovPoolsManager() },
        SoundManager.Build(),
        new("Start") { Game.IsDeveloper ? new Loading() : (Component)new PreLauncherManager() },
    ];

    /// <summary>The scene of a second start, which says that the game runs already.</summary>
    public static SceneObject[] Second() =>
    [
        View(),
        Layer("UI",
            Picture("start/cover", 1920, 1080),
            Panel("Running", 900, 420,
                Words("Tolmira is running already, in another window.", 50, width: 700).At(0, 40),
                PillButton("OK", Desktop.Quit).At(Bottom, 0, 20)).At(0, 0)).With(new Canvas()),
    ];

    public static SceneObject[] Launcher() => [View(), Layer("UI").With(new Canvas()), TutorialUI.Create(), new("Launcher") { new Launcher() }];

    public static SceneObject[] Loading() => [View(), new("Loading") { new LoadingScene() }];

    static SceneObject View() => new("Camera", new(0, 0, -50)) { new Camera() };
}
