using System.Numerics;

namespace Tolmira;

/// <summary>The fairy who sweeps over the board with a trail of sparks before the targets are shown, and once more when they leave.</summary>
static class OpeningFairy
{
    const float Size = 2.7f, Flap = 0.14f;

    /// <summary>The way from the middle of the fairy's picture to her hand.</summary>
    static readonly Vector2 hand = new(0.17f, -0.19f);

    /// <summary>The way from the fairy's hand to the star on her wand, where the sparks are born.</summary>
    static readonly Vector2 star = new(0.156f, 0.195f);

    static readonly string[] parts = ["wing-left", "wing-right", "body", "head", "wand"];

    static readonly FigureData data = new(
        [new("way"), new("fairy", "way") { Scale = new(Size) }, new("wings", "fairy"), new("hand", "fairy", hand), new("star", "hand", star)],
        [.. parts.Select(static part => new Slot(part, part.StartsWith("wing") ? "wings" : part == "wand" ? "hand" : "fairy", part))],
        [parts.Aggregate(new Skin("default"), static (skin, part) => skin.Put(part, part, "board/fairy/" + part))],
        [
            Flies("enter1", 1.5f, [(0, -13), (0.45f, -6), (0.8f, 0), (1.1f, 5), (1.5f, 8)], [(0, -2), (0.45f, 2.6f), (0.8f, 0.6f), (1.1f, 3), (1.5f, 10)]),
            Flies("enter2", 1.2f, [(0, -6), (0.4f, -2), (0.75f, 4), (1.2f, 13)], [(0, 10), (0.4f, 2.5f), (0.75f, 0.8f), (1.2f, 4)]),
        ]);

    /// <summary>Makes the fairy, hidden at first, with the name by which the level looks for her.</summary>
    public static SceneObject Create()
    {
        var figure = new Figure { Data = data, Layer = UIManager.PopupLayer, Order = 2 };      // in front of the banner, and her sparks behind her
        var trail = Recipes.Trail("effects/sparkle", 0.8f, 60, 0.8f, light: true);
        trail.Add(new BoneFollower { Figure = figure, Bone = "star" });
        var sparks = trail.GetBelow<Particles>(inactive: true)!;
        (sparks.Layer, sparks.Order) = (figure.Layer, figure.Order - 1);
        var fairy = new SceneObject("fairyEnter") { figure, trail };
        fairy.Active = false;
        return fairy;
    }

    static Motion Flies(string name, float seconds, (float, float)[] x, (float, float)[] y) => new Motion(name, seconds)
        .Move("way", Motions.Smooth(x), Motions.Smooth(y))
        .Turn("fairy", Motions.Smooth((0, -14), (seconds * 0.5f, 8), (seconds, -14)))
        .Turn("hand", Motions.Smooth((0, 0), (seconds * 0.35f, 25), (seconds * 0.55f, -35), (seconds * 0.75f, 10), (seconds, 0)))
        .Scale("wings", Curve.Line(
            [.. Enumerable.Range(0, (int)(seconds / Flap) * 2).Select(static beat => (beat * Flap / 2, beat % 2 == 0 ? 1 : 0.55f))]), null);
}
