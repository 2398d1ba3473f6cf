using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The scenes before and between the ones that are played.</summary>
public static class StartScenes
{
    /// <summary>Brings everything that lives for the whole run.</summary>
    public static SceneObject[] First() =>
    [
        View(),
        new("Services") { new Adverts(), new BridgeController(), new ServiceController() },
        LoadingScreen.Create(),
        new("Pools") { new JovPoolsManager() },
        SoundManager.Build(),
        new("Exception Log") { new ExceptionLogger() },
        new("Start") { new PreLauncherManager() },
    ];

    public static SceneObject[] Launcher() => [View(), Layer("UI").With(new Canvas()), TutorialUI.Create(), new("Launcher") { new Launcher() }];

    public static SceneObject[] Loading() => [View(), new("Loading") { new LoadingScene() }];

    static SceneObject View() => new("Camera", new(0, 0, -50)) { new Camera() };
}
