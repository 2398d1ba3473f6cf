using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The look of the loading screen: an awning comes down over the scene, shows a picture and rolls up again.</summary>
public static class LoadingScreen
{
    public const string Template = "LoadingAnim";

    const float SheetSize = 100;                // pixels of the screen in one unit of the figure
    const float Above = 12.2f;                  // where the sheet and its hem are out of sight
    const float Spare = 1.08f;                  // the sheet is larger than the screen, so that it may swing

    static readonly FigureData awning = new(
        [new("sheet")],
        [new("hem", "sheet", Shows: "hem"), new("cloth", "sheet", Shows: "cloth")],
        [new Skin("default").Put("cloth", "cloth", "start/cover", scale: Spare).Put("hem", "hem", "start/cover-hem", at: new(0, -6.3f), scale: Spare)],
        [
            new Motion("Show", 0.28f).Move("sheet", null, Curve.Line((0, Above), (0.16f, 1), (0.2f, -0.3f), (0.25f, 0.1f), (0.28f, 0))),
            new Motion("Hide", 0.26f).Move("sheet", null, Curve.Line((0, 0), (0.06f, -0.3f), (0.11f, 0.3f), (0.26f, Above))),
        ]);

    public static readonly Dictionary<string, Func<SceneObject>> Templates = new()
    {
        [Template] = () =>
        {
            SceneObject[] pictures =
            [
                Picture("home/cat", 420, 300),
                Picture("home/decorator", 330, 560),
                Trio("board/jelly-red", "board/jelly-yellow", "board/jelly-blue"),
                Trio("board/jelly-green", "board/jelly-pink", "board/jelly-purple"),
            ];
            foreach (var picture in pictures)
                picture.At(0, 40);
            return Layer(Template, Sheet(out var figure), Layer("Pictures", pictures))
                .With(new LoadingScreenAnim { anim = figure, MidPic = pictures });
        },
    };

    /// <summary>The screen as the program starts: covered already, with the game's name on it.</summary>
    public static SceneObject Create()
    {
        var tips = new LoadingTips();
        return new SceneObject("Loading")
        {
            new Canvas { Layer = "UILoading", Order = 10, Distance = 0.5f }, new LayoutRect(),
            // Nothing below may be pressed while this is up.
            Layer("Blocker").With(new Image { Color = White with { A = 0 } }),
            Layer("Launch", Picture("start/cover-hem", 1920, 120).At(0, -583), Picture("start/cover", 1920, 1080), Picture("start/title", 1200, 317).At(0, 90),
                // The name comes up on the awning, softly.
                Picture("start/cover", 1920, 1080).With(new FullScreenFadeIn { curve = Curve.Line((0, 1), (0.3f, 0)) }),
                // Full, and below the one that fills: it leaves with the awning.
                Progress(out _)).Take(out tips.launch),
            Progress(out var filling).Take(out var bar)
                .With(Words("", 36, White, Hex(0x7a1836), width: 600, align: Align.Left).With(new TextAddStringCycleEffect()).At(0, 62).Take(out Text doing)),
            tips,
        }.With(bar, tips.progressBar = new ProgressBar { fillImage = filling, noticeText = doing })
            .With(bar, new RandomLoadingTips())
            .With(bar, new FadeGroup());
    }

    static SceneObject Progress(out Image filling) => Bar(640, 60, out filling).With(Spinner(76).At(Left, -52, 0)).At(Bottom, 0, 150);

    static SceneObject Sheet(out Figure figure)
    {
        figure = new Figure { Data = awning };
        return new SceneObject("Awning") { LocalScale = new(SheetSize, SheetSize, 1) }.With(figure);
    }

    static SceneObject Trio(string left, string middle, string right) => Box("Trio", 560, 240,
        Picture(left, 180).At(-170, -20), Picture(right, 180).At(170, -20), Picture(middle, 220).At(0, 10));

    static SceneObject With(this SceneObject root, SceneObject child, Component component)
    {
        child.Add(component);
        return root;
    }
}
