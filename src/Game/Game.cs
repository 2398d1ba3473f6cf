namespace Tolmira;

/// <summary>What the game is made of: its scenes, its templates and its layers, the same for players, tests and measurements.</summary>
public static class Game
{
    static readonly StageLocal<bool> isDeveloper = new();

    /// <summary>Started with --dev: the log speaks, and some keys do what players must not meet.</summary>
    public static bool IsDeveloper { get => isDeveloper.Value; set => isDeveloper.Value = value; }

    public static StageOptions Options => new()
    {
        Title = "Tolmira",
        Scenes = new Dictionary<string, Func<SceneObject[]>> { ["Demo"] = Demo.Scene },
        FirstScene = "Demo",
        Templates =
        [
            GridTemplate.Templates,
            BoardItems.Templates,
            BoardFurniture.Templates,
            BoardEffects.Templates,
            LevelScenery.Templates,
        ],
        Layers = ["Default", "Grid", "AboveGrid", "UILoading"],
    };

    public static void Main(string[] arguments)
    {
        var isDeveloper = arguments.Contains("--dev");
        using var stage = new RunningStage(Options with { KeepLog = isDeveloper });
        IsDeveloper = isDeveloper;
        stage.Run();
    }
}
