using System.Numerics;

namespace Tolmira;

/// <summary>The decorator who does the house up: she breathes, blinks, and waves to the player now and then.</summary>
public static class Decorator
{
    const float Size = 0.806f, Breath = 3, Greeting = 6;

    static readonly string[] parts = ["shadow", "hair-back", "arm-roller", "boots", "body", "arm-right", "arm-wave", "head", "eyes"];

    static readonly FigureData data = new(
        [
            new("feet"), new("chest", "feet"), new("neck", "chest", new(-0.03f, 2.9f)), new("lids", "neck", new(0, 0.82f)),
            new("left", "chest", new(0.44f, 2.56f)), new("right", "chest", new(-0.48f, 2.56f)),
        ],
        [.. parts.Select(part => new Slot(part, BoneOf(part), part))],
        [Dressed()],
        [
            new Motion("rest", Greeting)
                .Scale("chest", null, Swing(1, 1.012f))
                .Turn("neck", Swing(-1.5f, 2))
                .Turn("left", Swing(0, 2.5f))
                .Scale("lids", null, Curve.Line((0, 1), (2.3f, 1), (2.37f, 0.1f), (2.45f, 1), (5.1f, 1), (5.17f, 0.1f), (5.25f, 1)))
                .Turn("right", Curve.Line((0, 0), (3, 0), (3.25f, 12), (3.5f, -10), (3.75f, 12), (4, -10), (4.25f, 12), (4.6f, 0), (Greeting, 0))),
        ]);

    public static SceneObject Create(Vector3 at)
    {
        var decorator = new SceneObject("Decorator", at) { LocalScale = new(Size, Size, 1) };
        decorator.Add(new Figure { Data = data, Order = -10 });
        decorator.Add(new Rests());
        return decorator;
    }

    sealed class Rests : Component
    {
        protected override void WhenStarted() => Object.Get<Figure>()!.Play("rest", loops: true);
    }

    static string BoneOf(string part) => part switch
    {
        "shadow" or "boots" => "feet",
        "hair-back" or "head" => "neck",
        "eyes" => "lids",
        "arm-wave" => "right",
        "arm-roller" or "arm-right" => "left",
        _ => "chest",
    };

    static Skin Dressed()
    {
        var skin = new Skin("default");
        foreach (var part in parts)
            skin.Put(part, part, $"home/decorator/{part}");
        return skin;
    }

    static Curve Swing(float from, float to) => Curve.Line((0, from), (Breath / 2, to), (Breath, from), (Breath * 1.5f, to), (Greeting, from));
}
