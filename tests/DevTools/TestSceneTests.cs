namespace Tolmira.Tests;

public class TestSceneTests
{
    const float StepSeconds = 2;

    /// <summary>Errors that are meant to come: some scenes show what should never happen, and the game says so.</summary>
    static readonly string[] meant =
    [
        "Random collections failed.",
        TolmiraDebug.ColorMessage(Kit.Berry, LibraryScene.MadeUpError),
        "ItemGeneratorFactory: no level of this game is meant to have a keep condition.",
        "The outside services cannot be used: Outdated.",
        "animName = still",
    ];

    [Fact]
    public void All_that_wait_in_the_scene_of_motions_go_on_when_told()
    {
        using var player = new Player();
        var scene = TestScenes.Named("Motions")!;
        TestScenes.Open(scene);
        player.Wait(0.1f);
        Press("All are told, and wait");
        var waiting = Running();
        Press("They go on");
        Assert.True(Running() < waiting / 2, $"{Running()} of {waiting} still wait");

        void Press(string sentence)
        {
            scene.Single(step => step.Key == sentence).Value(scene);
            player.Wait(StepSeconds);
        }

        static int Running() => int.Parse(Scenes.FindAll<Text>().Find(static text => text.Value.EndsWith("actions run"))!.Value.Split(' ')[0]);
    }

    [Fact]
    public void Popups_open_at_home_after_a_page_that_has_remade_their_layers()
    {
        using var player = new Player();
        TestScenes.Open(PopupScene.Panels);
        player.Wait(1);
        player.Press("Popups get orders of their own");
        TestScenes.Open();
        player.Wait(1);
        player.Press("Popups");
        player.Press("Popups get orders of their own");
        GameManager.Instance.GotoHomeScene();
        player.WaitFor(GameManager.Instance.IsActiveMapScene);
        player.Wait(1);
        Player.Home.PressedSettingBtn();
        player.Wait(1);
        Assert.NotNull(Player.Open<SettingPanel>());
    }

    [Fact]
    public void Every_test_scene_runs_all_its_steps()
    {
        using var player = new Player();
        List<string> errors = [];
        Log.Written += (kind, text, _) =>
        {
            if (kind >= LogKind.Error && !meant.Contains(text)) errors.Add(text);
        };
        foreach (var scene in TestScenes.All)
        {
            TestScenes.Open(scene);
            player.Wait(StepSeconds);
            foreach (var (_, step) in scene)
            {
                step(scene);
                player.Wait(StepSeconds);
            }
            Assert.True(errors.Count == 0, $"{scene.Name}: {string.Join('\n', errors)}");
        }
        GameManager.Instance.GotoHomeScene();
        player.WaitFor(static () => HomeUI.Current.Exists);
    }
}
