using System.Numerics;

namespace Tolmira;

/// <summary>A small scene that exercises the stage until there is a game to play.</summary>
public static class Demo
{
    static readonly string[] colours = ["red", "blue", "green", "yellow", "purple", "brown", "pink"];

    static readonly FigureData jelly = new(
        [new("foot", At: new(0, -0.45f)), new("body", "foot", At: new(0, 0.45f))],
        [new("body", "body", Shows: "jelly")],
        [.. colours.Select(colour => new Skin(colour).Put("body", "jelly", $"board/jelly-{colour}"))],
        [
            new Motion("land", 0.4f).Scale("foot", Curve.Line((0, 1), (0.08f, 0.95f), (0.18f, 1.12f), (0.28f, 0.96f), (0.4f, 1)), Curve.Line((0, 1), (0.08f, 1.05f), (0.18f, 0.88f), (0.28f, 1.04f), (0.4f, 1))),
            new Motion("hint", 0.9f).Turn("foot", Curve.Line((0, 0), (0.22f, 6), (0.66f, -6), (0.9f, 0))),
        ]);

    public static SceneObject[] Scene() =>
    [
        new("Camera", new(0, 0, -50)) { new Camera { Back = new(1, 0.91f, 0.79f) } },
        new("Kitchen") { new WorldImage { Sprite = Assets.Sprite("level/kitchen"), Order = -60 } },
        Board(),
    ];

    static SceneObject Board()
    {
        var board = new SceneObject("Board") { LocalScale = new(1.14f, 1.14f, 1) };
        for (var row = 0; row < 9; row++)
            for (var column = 0; column < 9; column++)
            {
                var at = new Vector3(column - 4, row - 4, 0);
                board.Add(new SceneObject("Tile", at) { new WorldImage { Sprite = Tile((row + column) % 2), Order = -10 } });
                var figure = new Figure { Data = jelly, FirstSkin = colours[(row * 5 + column * 3) % 7] };
                board.Add(new SceneObject("Jelly", at) { figure });
                if ((row + column) % 5 == 0) figure.Play("hint", loops: true);
            }
        return board;
    }

    static Sprite? Tile(int odd) => Assets.Texture("board/floor") is { } floor ? new(floor, new(odd == 0 ? 3 : 315, odd == 0 ? 3 : 315, 100, 100), new(0.5f, 0.5f)) : null;
}
