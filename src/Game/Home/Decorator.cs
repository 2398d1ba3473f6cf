using System.Numerics;

namespace Tolmira;

/// <summary>Maru, the decorator who does the house up: she breathes, blinks, and waves to the player now and then.</summary>
public static class Decorator
{
    /// <summary>How large the decorator's picture is drawn, compared with the furniture.</summary>
    public const float Size = 0.806f;

    const float Breath = 3, Greeting = 12;

    static readonly string[] parts = ["shadow", "hair-back", "boots", "body", "arm-roller", "arm-right", "arm-hip", "arm-wave", "head", "eyes"];

    static readonly Vector2 neck = new(-0.03f, 2.9f);

    static readonly FigureData data = new(
        [
            new("feet"), new("chest", "feet"), new("nod", "chest", neck), new("neck", "nod"), new("shut", "neck", new(0, 0.82f)), new("lids", "shut"),
            new("left", "chest", new(0.44f, 2.56f)), new("right", "chest", new(-0.48f, 2.56f)),
        ],
        [.. parts.Select(part => new Slot(part, BoneOf(part), part == "arm-wave" ? null : part)), new("face", "neck", "face")],
        [Dressed(), new(People.Happy), .. People.Moods.Select(static mood => new Skin(mood).Wears("face", mood).Wears("waving", mood))],
        [
            new Motion("rest", Greeting)
                .Scale("chest", null, Swing(1, 1.012f))
                .Turn("neck", Swing(-1.5f, 2))
                .Turn("left", Swing(0, 2.5f))
                .Scale("lids", null, Curve.Line((0, 1), (2.3f, 1), (2.37f, 0.1f), (2.45f, 1), (5.1f, 1), (5.17f, 0.1f), (5.25f, 1),
                    (9.6f, 1), (9.67f, 0.1f), (9.75f, 1)))
                .Waves(from: 6),
            new Motion("wave", 1.8f)
                .Turn("neck", Curve.Line((0, 0), (0.3f, 5), (1.4f, 5), (1.8f, 0)))
                .Waves(),
            new Motion("nod", 1.1f)
                .Turn("nod", Curve.Line((0, 0), (0.2f, -6), (0.45f, 5), (0.7f, -4), (1.1f, 0)))
                .Scale("shut", null, Curve.Line((0, 1), (0.2f, 0.1f), (0.35f, 0.1f), (0.45f, 1))),
            new Motion("paint", 1.8f)
                .Turn("left", Curve.Line((0, 0), (0.25f, 38), (0.55f, 8), (0.85f, 38), (1.15f, 8), (1.45f, 34), (1.8f, 0)))
                .Turn("chest", Curve.Line((0, 0), (0.3f, 3), (1.4f, 3), (1.8f, 0))),
            new Motion("hammer", 0.9f)
                .Show("arm-roller", 0, "hammer").Show("arm-roller", 0.85f, "arm-roller").Show("face", 0, "effort").Show("face", 0.85f, "face")
                .Turn("left", Curve.Line((0, 10), (0.05f, -75), (0.09f, -68), (0.19f, 28), (0.22f, 28), (0.27f, -75), (0.31f, -68),
                    (0.41f, 35), (0.44f, 35), (0.49f, -82), (0.62f, -74), (0.76f, 50)))
                .Turn("chest", Curve.Line((0, 0), (0.05f, -9), (0.2f, 5), (0.27f, -9), (0.42f, 6), (0.49f, -12), (0.62f, -10), (0.76f, 2)))
                .Move("feet", Curve.Line((0, 0), (0.05f, 0.5f), (0.2f, 0.25f), (0.27f, 0.55f), (0.42f, 0.25f), (0.49f, 0.6f), (0.62f, 0.6f), (0.76f, 0)), null),
            new Motion("cheer", 1.5f)
                .Move("feet", null,
                    Curve.Line((0, 0), (0.12f, 0), (0.24f, 0.34f), (0.34f, 0.42f), (0.44f, 0.34f),
                        (0.56f, 0), (0.7f, 0), (0.82f, 0.26f), (0.9f, 0.31f), (0.98f, 0.26f), (1.1f, 0)))
                .Scale("feet",
                    Curve.Line((0, 1), (0.12f, 1.08f), (0.24f, 0.96f), (0.56f, 1), (0.64f, 1.07f), (0.82f, 0.97f), (1.1f, 1), (1.2f, 1.05f), (1.35f, 1)),
                    Curve.Line((0, 1), (0.12f, 0.92f), (0.24f, 1.05f), (0.56f, 1), (0.64f, 0.93f), (0.82f, 1.04f), (1.1f, 1), (1.2f, 0.95f), (1.35f, 1)))
                .Waves()
                .Turn("left", Curve.Line((0, 0), (0.3f, 20), (1, 16), (1.4f, 0))),
        ]);

    public static SceneObject Create(out CharacterController controller)
    {
        var figure = new Figure { Data = data, Order = Furniture.People };
        controller = new() { character = figure, body = new("Body") { figure, new FadeGroup() } };
        controller.collider = new() { objectClicked = [figure], Name = "decorator" };
        return new("Decorator") { controller.body, controller, controller.behaviour, controller.collider };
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
        skin.Put("arm-roller", "hammer", "icons/booster-hammer", new(0.64f, 0.2f), angle: 36);
        return skin.Wears("effort", "sly").Wears("waving", "laugh");
    }

    static Skin Wears(this Skin skin, string face, string mood) => skin.Put("face", face, $"home/decorator/{mood}", -neck);

    /// <summary>Lets her take the hand from her hip and wave, laughing unless she makes another face.</summary>
    static Motion Waves(this Motion motion, float from = 0)
    {
        var to = from + 1.45f;
        return motion
            .Turn("right", Curve.Line((from, 70), (from + 0.2f, -14), (from + 0.45f, 14), (from + 0.7f, -14), (from + 0.95f, 14), (from + 1.2f, -8),
                (to, 70)))
            .Show("arm-hip", from, null).Show("arm-wave", from, "arm-wave").Show("face", from, "waving")
            .Show("arm-hip", to, "arm-hip").Show("arm-wave", to, null).Show("face", to, "face");
    }

    static Curve Swing(float from, float to) =>
        Curve.Line([.. Enumerable.Range(0, (int)(Greeting / Breath) * 2 + 1).Select(half => (half * Breath / 2, half % 2 == 0 ? from : to))]);
}
