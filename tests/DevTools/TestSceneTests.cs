namespace Tolmira.Tests;

public class TestSceneTests
{
    const float StepSeconds = 2;

    [Fact]
    public void Every_test_scene_runs_all_its_steps()
    {
        using var player = new Player();
        List<string> errors = [];
        Log.Written += (kind, text, _) =>
        {
            if (kind >= LogKind.Error) errors.Add(text);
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
