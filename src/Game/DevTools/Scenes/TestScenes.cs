using static Tolmira.Kit;

namespace Tolmira;

/// <summary>All test scenes. F1 opens the list under --dev; <c>./play --dev --scene NAME</c> starts in one of them.</summary>
public static class TestScenes
{
    /// <summary>The name that all test scenes share among the game's scenes.</summary>
    public const string Place = "TestScene";

    const int Rows = 15;
    const float Row = 62, StepWidth = 400;

    static readonly StageLocal<TestScene?> open = new();

    public static IReadOnlyList<TestScene> All { get; } =
    [
        // Motions, figures, flights
        MotionScene.Motions,
        EasingScene.Easing,
        ShakeScene.Shakes,
        FigureScene.Figures,
        EffectScene.Effects,
        FlightScene.Flights,
        ThrowScene.Throws,
        SoundScene.Sounds,
        DiceScene.Dice,
        ProjectionScene.Projection,

        // Boards and replays
        BoardScene.Boards,
        ReplayScene.Replay,


        // Rewards and counters
        CounterScene.Counters,

        // Widgets
        WidgetScene.Buttons,
        WidgetScene.Indicators,
        WidgetScene.Covers,
        WidgetScene.Slots,
        WidgetScene.Targets,
        WidgetScene.Heads,
        ListScene.Lists,
        ScreenScene.Screens,
        TouchScene.Touches,
        ZoneScene.Zones,
        PictureScene.Pictures,
        PopupScene.Panels,
        VariantScene.Variants,

        // Tables and player's data
        DataScene.Data,
        CacheScene.Caches,
        IconScene.Icons,

        // Services
        AdvertScene.Adverts,
        ServiceScene.Services,
        LibraryScene.Library,

        // The house
        StoryScene.Story,
        WishingTreeScene.WishingTrees,
    ];

    public static TestScene? Named(string? name) => All.FirstOrDefault(scene => string.Equals(scene.Name, name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Opens a test scene, or the list of all.</summary>
    public static void Open(TestScene? scene = null)
    {
        open.Value = scene;
        Scenes.Load(Place);
    }

    public static SceneObject[] Create() =>
    [
        new("Camera", new(0, 0, -50)) { new Camera { Back = new(0.99f, 0.94f, 0.85f) } },
        Layer("UI",
            Words(open.Value?.Name ?? "Test scenes", 60).At(Top, 0, -60),
            PillButton("Home", static () => GameManager.Instance.GotoHomeScene(), Pill.Blue, 200, 80).At(TopRight, -130, -60),
            open.Value == null ? Box("NoList", 0, 0) : PillButton("List", static () => Open(), Pill.Blue, 200, 80).At(TopRight, -350, -60),
            open.Value is { } scene ? Page(scene) : List()).With(new Canvas()),
    ];

    static SceneObject List()
    {
        var list = Layer("List");
        for (var i = 0; i < All.Count; i++)
        {
            var scene = All[i];
            list.Add(Choice(scene.Name, i, () => Open(scene)));
        }
        return list;
    }

    static SceneObject Page(TestScene scene)
    {
        var page = Layer("Page", Layer("Place", scene.Open()).At(scene.Count() > Rows ? 400 : 200, -50));
        var at = 0;
        foreach (var (sentence, step) in scene)
            page.Add(Choice(sentence, at++, () => step(scene)));
        return page;
    }

    static SceneObject Choice(string words, int at, Action chosen) =>
        Plain(words, StepWidth, Row - 8, chosen).At(TopLeft, 20 + StepWidth / 2 + at / Rows * (StepWidth + 12), -140 - at % Rows * Row);

    /// <summary>A button for developers: nothing but its words.</summary>
    public static SceneObject Plain(string words, float width, float height, Action chosen)
    {
        var button = new Button();
        button.Clicked += chosen;
        return Box(words, width, height, Words(words, height * 0.52f, width: width - 24, shrinks: true).At(0, 0))
            .With(new Image { Color = Hex(0xf3d9ae) }).With(button);
    }

    /// <summary>Rows of one height, one below the other; those that don't fit are rolled into view.</summary>
    public static SceneObject Rolling(float width, float height, float row, params IReadOnlyList<SceneObject> rows)
    {
        var content = Box("Rows", width, rows.Count * row);
        for (var i = 0; i < rows.Count; i++) content.Add(rows[i].At(Top, 0, -(i + 0.5f) * row));
        var rect = content.Get<LayoutRect>()!;
        (rect.AnchorLow, rect.AnchorHigh, rect.Pivot) = (Top, Top, Top);
        return Box("Rolling", width, height, content)
            .With(new Mask()).With(new Image { Color = White with { A = 0 } }).With(new ScrollView { Vertical = true, Content = rect });
    }
}
