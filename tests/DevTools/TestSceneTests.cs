namespace Tolmira.Tests;

public class TestSceneTests
{
    const float StepSeconds = 2;

    /// <summary>Two boards show what no level should do, and the game says so.</summary>
    static readonly string[] meant = ["Random collections failed.", "ItemGeneratorFactory: no level of this game is meant to have a keep condition."];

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
