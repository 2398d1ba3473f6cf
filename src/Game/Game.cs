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
        if (Environment.GetEnvironmentVariable("SHOT") is {} shot) System.Threading.Tasks.Task.Run(async()=>{ await System.Threading.Tasks.Task.Delay(1500); stage.Post(()=>stage.SavePicture(shot)); await System.Threading.Tasks.Task.Delay(600); stage.Post(Desktop.Quit);});
        stage.Run();
    }
}
