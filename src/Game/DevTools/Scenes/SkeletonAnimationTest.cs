using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>One figure at a time, with its skins and motions as buttons; each motion in all the ways in which the game starts one.</summary>
public sealed class SkeletonAnimationTest : Component
{
    const float Height = 900, Row = 46, ListWidth = 330, PanelWidth = 690, Name = 290;
    const float StandSize = 4.4f, FirstScale = 100;         // in units of the world; and the scale at which a figure is measured

    static readonly (string Name, Action<Figure, string> Start)[] ways =
    [
        ("play", static (figure, motion) => figure.Play(motion)),
        ("clear", static (figure, motion) =>
        {
            figure.Clear();
            figure.Play(motion);
        }),
        ("pose", static (figure, motion) =>
        {
            figure.Rest();
            figure.Clear();
            figure.Play(motion);
        }),
        ("render", static (figure, motion) =>
        {
            figure.Rest();
            figure.Clear();
            figure.Play(motion);
            figure.Advance(0);
            figure.Refresh();
        }),
        ("hide", static (figure, motion) => figure.Object.Get<SpineHideObserver>()!.ShowAnimation(motion)),
    ];

    SceneObject stand = null!, buttons = null!;
    string[] paths = [];
    int shown;

    public Figure Figure { get; private set; } = null!;

    protected override void WhenCreated()
    {
        paths = [.. Tables().SelectMany(static table => table.Keys)
            .Where(static path => Assets.Template(path)?.GetBelow<Figure>(inactive: true) is not null)];
        Object.With(
            TestScenes.Rolling(ListWidth, Height, Row,
                [.. paths.Select((path, at) => TestScenes.Plain(Short(path), ListWidth - 8, Row - 6, () => Show(at)))]).At(-565, 0),
            Box("Stand", 0, 0).At(-210, 0).Take(out stand), Box("Buttons", 0, 0).At(385, 0).Take(out buttons));
        Show(0);
    }

    static IReadOnlyDictionary<string, Func<SceneObject>>[] Tables() =>
        [BoardItems.Templates, BoardFurniture.Templates, BoardEffects.Templates, LevelScenery.Templates, People.Templates];

    static string Short(string path)
    {
        var name = path.Replace("/Spine", "/").TrimEnd('/');
        return name[(name.LastIndexOf('/') + 1)..];
    }

    /// <summary>Shows the figure so many places further on. Beyond the last comes the first.</summary>
    public void Next(int by) => Show((int)MathUtil.BetweenLoop(0, paths.Length - 1, shown + by));

    void Show(int at)
    {
        shown = at;
        TransformUtil.RemoveAllChildren(stand);
        TransformUtil.RemoveAllChildren(buttons);
        var made = Assets.Make(paths[at])!;
        Figure = made.GetBelow<Figure>(inactive: true)!;
        Figure.Completed += Figure.Object.Add(new SpineHideObserver()).OnEnd;
        stand.Add(made);
        made.LocalPosition = default;
        Fit(made);
        buttons.Add(Panel(Figure.Data!));
    }

    /// <summary>Fits a figure into its place, which pieces of the board and people fill alike, in the first skin that shows anything.</summary>
    void Fit(SceneObject made)
    {
        stand.LocalScale = new(FirstScale, FirstScale, 1);
        foreach (var skin in Figure.Data!.Skins)
        {
            if (Figure.Bounds.Width > 0) break;
            Figure.Skin = skin.Name;
            Figure.Refresh();
        }
        var bounds = Figure.Bounds;
        if (!(bounds.Width > 0)) return;
        var scale = FirstScale * StandSize / Math.Max(bounds.Width, bounds.Height);
        stand.LocalScale = new(scale, scale, 1);
        bounds = Figure.Bounds;
        made.Position += stand.Position - new Vector3(bounds.X + bounds.Width / 2, bounds.Y + bounds.Height / 2, made.Position.Z);
    }

    SceneObject Panel(FigureData data) => TestScenes.Rolling(PanelWidth, Height, Row,
    [
        Words($"{Short(paths[shown])}: {data.Skins.Count} skins, {data.Motions.Count} motions", 30),
        .. data.Skins.Chunk(3).Select(skins => Line("Skins", PanelWidth / 3,
            [.. skins.Select(skin => (skin.Name, new Action(() => Figure.Skin = skin.Name)))])),
        .. data.Motions.Select(motion => Box(motion.Name, PanelWidth, Row,
            Words($"{motion.Name}  {motion.Length:0.##}", 24, width: Name, align: Align.Left, shrinks: true).At(Left, Name / 2),
            Line("Ways", (PanelWidth - Name) / ways.Length,
                [.. ways.Select(way => (way.Name, new Action(() => Start(way.Start, motion.Name))))]).At(Name / 2, 0))),
    ]);

    void Start(Action<Figure, string> way, string motion)
    {
        Figure.Object.Active = true;
        way(Figure, motion);
    }

    static SceneObject Line(string name, float width, (string Words, Action Chosen)[] choices)
    {
        var line = Box(name, width * choices.Length, Row);
        for (var i = 0; i < choices.Length; i++)
            line.Add(TestScenes.Plain(choices[i].Words, width - 6, Row - 6, choices[i].Chosen).At(Left, (i + 0.5f) * width));
        return line;
    }
}
