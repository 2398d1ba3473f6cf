using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Evening over a room, between its things and the light of their lamps.</summary>
public class Dusk : Component
{
    const float Deepest = 0.6f;

    WorldImage sky = null!;
    List<EveningLight> lamps = [];

    public static SceneObject Create(out Dusk dusk)
    {
        dusk = new() { sky = new() { Sprite = Assets.Sprite("home/dusk"), Order = Furniture.Evening, Color = White with { A = 0 } } };
        const float width = 1.92f;                  // of the picture, which is only a sky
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
                Sprite = Assets.Sprite($"effects/confetti-{i + 1}"), PlaysAtOnce = false, Burst = 24, PerSecond = 44, Duration = 1.8f, Area = new(1000, 40), Size = new(30, 60),
                Angle = new(250, 290), Speed = new(160, 420), Pull = new(0, -260), Life = new(1.6f, 2.6f), Spin = new(-280, 280), AlphaOverLife = Curve.Line((0, 1), (0.8f, 1), (1, 0)),
            }));
        return Layer("Feast", rain,
            Picture("ui/ribbon", 1080, 220, Words("", 80, White, Berry, width: 780, shrinks: true).At(0, 22).Take(out feast.words)).At(0, 250).Take(out feast.ribbon)).With(feast).Hidden();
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
public class RoomDoor : Component
{
    public const float ClosesIn = 0.4f, OpensIn = 0.8f;

    readonly SceneObject[] leaves = new SceneObject[2];

    public static SceneObject Layout(out RoomDoor door)
    {
        door = new();
        return Layer("Door", Leaf(Left, 1).Take(out door.leaves[0]), Leaf(Right, -1).Take(out door.leaves[1])).With(door).Hidden();

        static SceneObject Leaf(Vector2 hinge, int side)
        {
            var leaf = Box("Leaf", 0, 0, Picture("home/door", 964, 1084).At(side * 480, 0));
            leaf.Child(0).LocalScale = new(side, 1, 1);
            return leaf.At(hinge);
        }
    }

    public void Close()
    {
        Object.Active = true;
        foreach (var leaf in leaves)
        {
            Tween.StopAll(leaf);
            leaf.LocalScale = new(0, 1, 1);
            leaf.ScaleTo(Vector3.One, ClosesIn);
        }
        SoundManager.Instance?.CloseDoor();
    }

    public void Open()
    {
        foreach (var leaf in leaves)
            leaf.ScaleTo(new(0, 1, 1), OpensIn).With(static share => share * share).Then(() => Object.Active = false);
        SoundManager.Instance?.OpenDoor();
    }
}
