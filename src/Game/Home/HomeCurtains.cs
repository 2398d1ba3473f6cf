using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Evening over a room: it darkens the things there, but not the light of their lamps.</summary>
public class Dusk : Component
{
    const float Deepest = 0.6f;

    WorldImage sky = null!;
    List<EveningLight> lamps = [];

    public static SceneObject Create(out Dusk dusk)
    {
        dusk = new() { sky = new() { Sprite = Assets.Sprite("home/dusk"), Order = Furniture.Evening, Color = White with { A = 0 } } };
        const float width = 1.92f;                  // the picture's own width, in units of the world
        var wide = 2.1f * Furniture.Half.X / width;
        return new SceneObject("Dusk") { LocalScale = new(wide, wide, 1) }.With(dusk.sky).With(dusk);
    }

    public void Fall(AreaConfig room, float seconds)
    {
        Object.Position = room.positionCam with { Z = 0 };
        Tween.StopAll(Object);
        sky.FadeTo(Deepest, seconds);
        lamps = room.furniture.GetAllBelow<EveningLight>();
        foreach (var lamp in lamps)
            lamp.Turn(up: true, seconds);
    }

    public void Lift(float seconds)
    {
        Tween.StopAll(Object);
        if (sky.Color.A > 0)
            sky.FadeTo(0, seconds);
        foreach (var lamp in lamps)
            lamp.Turn(up: false, seconds);
        lamps.Clear();
    }
}

/// <summary>The ribbon across a finished room, in a rain of confetti.</summary>
public class RoomFeast : Component
{
    const int Colours = 4;

    Text words = null!;
    SceneObject ribbon = null!;
    readonly Particles[] confetti = new Particles[Colours];

    public static SceneObject Layout(out RoomFeast feast)
    {
        feast = new();
        var rain = Box("Confetti", 0, 0).At(Top, 0, 60);
        for (var i = 0; i < Colours; i++)
            rain.Add(Box($"Confetti {i + 1}", 0, 0).With(feast.confetti[i] = new Particles
            {
                Sprite = Assets.Sprite($"effects/confetti-{i + 1}"), PlaysAtOnce = false, Burst = 24, PerSecond = 44, Duration = 1.8f,
                Area = new(1000, 40), Size = new(30, 60),
                Angle = new(250, 290), Speed = new(160, 420), Pull = new(0, -260), Life = new(1.6f, 2.6f), Spin = new(-280, 280),
                AlphaOverLife = Curve.Line((0, 1), (0.8f, 1), (1, 0)),
            }));
        return Layer("Feast", rain,
            Picture("ui/ribbon", 1080, 220,
                Words("", 80, White, Berry, width: 780, shrinks: true).At(0, 22).Take(out feast.words))
                .At(0, 250).Take(out feast.ribbon)).With(feast).Hidden();
    }

    public void Show(string said)
    {
        Object.Active = true;
        words.Value = said;
        Tween.StopAll(ribbon);
        ribbon.LocalScale = Vector3.Zero;
        ribbon.ScaleTo(Vector3.One, 0.4f).With(Ease.OutBack);
        foreach (var colour in confetti)
            colour.Play();
    }

    public void Leave()
    {
        Tween.StopAll(ribbon);
        ribbon.ScaleTo(Vector3.Zero, 0.2f).With(Ease.InBack).Then(() => Object.Active = false);
    }
}

/// <summary>Two leaves that close over a finished room and open on the next one.</summary>
public static class RoomDoor
{
    const string Template = "MapSwitchAnim", LeftLeaf = "left", RightLeaf = "right";
    const float UnitPixels = 100, Hinge = 9.6f, Middle = 4.8f;

    static readonly FigureData door = new(
        [new(LeftLeaf, At: new(-Hinge, 0)), new(RightLeaf, At: new(Hinge, 0)) { Scale = new(-1, 1) }],
        [new(LeftLeaf, LeftLeaf, LeftLeaf), new(RightLeaf, RightLeaf, RightLeaf)],
        [new Skin("default").Put(LeftLeaf, LeftLeaf, "home/door", at: new(Middle, 0)).Put(RightLeaf, RightLeaf, "home/door", at: new(Middle, 0))],
        [Swings("Show", Curve.Line((0, 0), (0.2f, 0.8f), (0.4f, 1)), 0.6f), Swings("Hide", Curve.Line((0, 1), (0.4f, 0.75f), (0.8f, 0)), 0.8f)]);

    public static readonly IReadOnlyDictionary<string, Func<SceneObject>> Templates = new Dictionary<string, Func<SceneObject>>
    {
        [Template] = static () =>
        {
            var figure = new Figure { Data = door };
            return new SceneObject(Template) { LocalScale = new(UnitPixels, UnitPixels, 1) }
                .With(figure)
                .With(new LoadingScreenAnim { anim = figure, MidPic = [] });
        },
    };

    /// <summary>Shuts the door over the whole screen, then calls back.</summary>
    public static LoadingScreenAnim Shut(SceneObject screen, Action shut)
    {
        var made = Assets.Make(Template)!;
        screen.Add(made);
        var leaves = made.Get<LoadingScreenAnim>()!;
        leaves.foldingCallback = shut;
        leaves.unfoldingCallback = () => made.Destroy();
        leaves.Play(isFolding: true);
        SoundManager.Instance?.CloseDoor();
        return leaves;
    }

    public static void Open(LoadingScreenAnim leaves)
    {
        leaves.Play(isFolding: false);
        SoundManager.Instance?.OpenDoor();
    }

    static Motion Swings(string name, Curve width, float seconds) => new Motion(name, seconds).Scale(LeftLeaf, width, null).Scale(RightLeaf, width, null);
}
