namespace Tolmira;

/// <summary>What the game is made of: its scenes, its templates and its layers, the same for players, tests and measurements.</summary>
public static class Game
{
    public static StageOptions Options => new()
    {
        Title = "Tolmira",
        Scenes = new Dictionary<string, Func<SceneObject[]>> { ["Demo"] = Demo.Scene },
        FirstScene = "Demo",
        Templates = [],
        Layers = ["Default", "Grid", "AboveGrid", "UILoading"],
    };

    public static void Main()
    {
        using var stage = new RunningStage(Options);
        stage.Run();
    }
}
