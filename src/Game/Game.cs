namespace Tolmira;

/// <summary>What the game is made of: its scenes, its templates and its layers, the same for players, tests and measurements.</summary>
public static class Game
{
    const string FirstScene = "FirstScene", SecondScene = "SecondScene";

    static readonly StageLocal<bool> isDeveloper = new();

    /// <summary>Whether the game was started with --dev: its log shows on the console, and some keys do what players must not meet.</summary>
    public static bool IsDeveloper { get => isDeveloper.Value; set => isDeveloper.Value = value; }

    /// <summary>
    /// The level in which the game opens, and from which the profile goes on: N when it was started with --dev --level N, else null.
    /// </summary>
    public static int? FirstLevel { get; private set; }

    /// <summary>The test scene on which the game opens when it was started with --dev --scene NAME; else null.</summary>
    public static TestScene? FirstTest { get; private set; }

    /// <summary>The day of its makeover at which the house begins when the game was started with --dev --day N; else null.</summary>
    public static int? FirstDay { get; private set; }

    /// <summary>The stars that the player has at first when the game was started with --dev --stars N; else null.</summary>
    public static int? FirstStars { get; private set; }

    public static StageOptions Options => new()
    {
        Title = "Tolmira",
        Icon = "start/icon",
        Scenes = new Dictionary<string, Func<SceneObject[]>>
        {
            [FirstScene] = StartScenes.First,
            [SecondScene] = StartScenes.Second,
            [nameof(SceneType.LauncherScene)] = StartScenes.Launcher,
            [nameof(SceneType.LoadingScene)] = StartScenes.Loading,
            [nameof(SceneType.HomeScene)] = HomeScene.Create,
            [nameof(SceneType.LevelScene)] = LevelScene.Create,
            [TestScenes.Place] = TestScenes.Create,
        },
        FirstScene = FirstScene,
        SecondScene = SecondScene,
        Checksum = TolmiraSecurity.Md5Sum,
        Templates = Templates(),
        Layers = ["Default", "Grid", "AboveGrid", UIManager.PopupLayer, "UILoading"],
        ReadsLater = static sheet => House.IsElsewhere(sheet) || LevelScenery.IsElsewhere(sheet),
    };

    /// <summary>
    /// The tables of templates. Each is only made when a template is asked for that no earlier table has, so that the home screen never waits for
    /// what only boards need.
    /// </summary>
    static IEnumerable<IReadOnlyDictionary<string, Func<SceneObject>>> Templates()
    {
        yield return LoadingScreen.Templates;
        yield return Popups.Templates;
        yield return FlightCurves.Templates;
        yield return CurvePaths.Templates;
        yield return IconTemplates.Templates;
        yield return People.Templates;
        yield return RoomDoor.Templates;

        // Only levels need these.
        yield return GridTemplate.Templates;
        yield return BoardItems.Templates;
        yield return BoardFurniture.Templates;
        yield return TargetFigures.Templates;
        yield return BoardEffects.Templates;
        yield return LevelScenery.Templates;
    }

    public static void Main(string[] arguments)
    {
        if (arguments is ["--tour", .. var player])
        {
            StartTour.Run(Options, player.FirstOrDefault());
            return;
        }
        var isDeveloper = arguments.Contains("--dev");
        if (isDeveloper && !(Knows("--scene", TestScenes.All.Select(static scene => scene.Name)) && Knows("--with", Enum.GetNames<AutoStartPropType>())))
            return;
        var options = arguments is ["--sheets", var folder]
            ? Options with { Scenes = new Dictionary<string, Func<SceneObject[]>> { ["Sheets"] = () => FigureSheets.Scene(folder) }, FirstScene = "Sheets" }
            : Options;
        // Who jumps to a level leaves the stars before it behind, and never finishes the house: such games go by another name, into a folder of their own.
        using var stage = new RunningStage(isDeveloper ? options with { KeepLog = true, Title = "Tolmira-dev" } : options);
        IsDeveloper = isDeveloper;
        if (isDeveloper)
        {
            (FirstLevel, FirstDay, FirstStars) = (Number("--level"), Number("--day"), Number("--stars"));
            FirstTest = TestScenes.Named(Word("--scene"));
            stage.Post(() =>
            {
                _ = new SceneObject("Developer") { new Whereabouts(), new DeveloperKeys(), new ErrorWatch(), new ReplayRecorder() };
                GameConfig.JOV_TYPE = Number("--rules") ?? 0;
                LevelController.diffCtrler.debugSeed = Number("--seed") ?? -1;
                LevelController.AutoStartProps = [.. Words("--with").Select(DataUtil.ParseEnum<AutoStartPropType>)];
                if (arguments.Contains("--robot"))
                    SceneObject.Build(LevelRobotPanel.Layout);
            });
        }
        stage.Run();

        string? Word(string name) => Array.IndexOf(arguments, name) is >= 0 and var at ? arguments.ElementAtOrDefault(at + 1) : null;
        string[] Words(string name) => (Word(name) ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries);
        int? Number(string name) => int.TryParse(Word(name), out var number) ? number : null;

        // A word that a switch doesn't know ends the start, and those that it knows are listed.
        bool Knows(string name, IEnumerable<string> valid)
        {
            if (Array.Find(Words(name), word => !valid.Contains(word, StringComparer.OrdinalIgnoreCase)) is not { } unknown)
                return true;
            Console.Error.WriteLine($"{name} doesn't know \"{unknown}\". It takes: {string.Join(", ", valid)}.");
            Environment.ExitCode = 1;
            return false;
        }
    }
}
