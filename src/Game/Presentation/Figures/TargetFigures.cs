namespace Tolmira;

/// <summary>The figures of board items as icons of the interface, in its pixels: they can wear any skin of their kind.</summary>
public static class TargetFigures
{
    const float CellPixels = 64;

    static readonly Dictionary<string, string> figures = new()
    {
        ["element"] = "SpineElements", ["waffle"] = "SpineWaffle", ["musicNote"] = "EndlessWell", ["button"] = "SpineButton",
        ["Chandelier"] = "SpineChandelier", ["clock"] = "SpineAlarmClock",
        ["umbrella"] = "SpineUmbrella", ["table"] = "SpineTable", ["door"] = "SpineDoor", ["statue"] = "SpineStatue", ["lamp"] = "SpineLamp",
        ["telephone"] = "SpineTelephone", ["cuckooClock"] = "SpineCuckooClock",
        ["MarkedElement"] = "SpineMarkedJelly", ["train"] = "SpineTrainCarriage_Head", ["antique"] = "SpineAntique",
    };

    public static readonly IReadOnlyDictionary<string, Func<SceneObject>> Templates = new Dictionary<string, Func<SceneObject>>(
    [
        .. figures.Select(figure => Entry(figure.Key, () => BoardItems.Kinds["Level/Elements/" + figure.Value])),
        Entry("mice", () => BoardItems.Kinds["Level/Collections/Mice"]),
        new(
            "Level/Require/require_envelope",
            () => new("Toy")
            {
                new LayoutRect { SizeOffset = new(CellPixels, CellPixels) },
                new Image { Sprite = Assets.Sprite("board/letter-1x1"), Catches = false },
            }),
    ]);

    static KeyValuePair<string, Func<SceneObject>> Entry(string name, Func<FigureKind> kind) => new("Level/Require/require_" + name, () =>
    {
        var figure = kind().MakeBare(name);
        figure.Get<Figure>()!.FirstSkin = name;             // the vase has a skin of its own beside those of its crate
        var size = CellPixels * kind().ShownAt;
        figure.LocalScale = new(size, size, 1);
        return new("Target") { figure };
    });
}
