namespace Tolmira;

/// <summary>What belongs to the board and hardly moves: walls, foam, carpets, belts, rails, markers, and the toys hidden below everything.</summary>
public static class BoardFurniture
{
    static readonly string[] wallCodes = [.. Enumerable.Range(1, 15).Select(arms => Convert.ToString(arms, 2).PadLeft(4, '0'))];

    /// <summary>The roll of a carpet as it unrolls: its fringe comes over the top again and again.</summary>
    static readonly FigureKind carpetRoll = new()
    {
        ShownAt = 1,
        Looks = [new("default", ("body", "board/carpet-roll/fit"), ("wheel", "board/carpet-roll/fringe"))],
        Moves =
        [[
            new Motion("go", 0.24f).Move("wheel", null, Curve.Line((0, 0), (0.14f, 0.5f), (0.24f, 0.5f)))
                .Fade("wheel", Curve.Line((0, 0), (0.02f, 1), (0.12f, 1), (0.14f, 0), (0.24f, 0))),
        ]],
    };

    public static readonly IReadOnlyDictionary<string, Func<SceneObject>> Templates = new Dictionary<string, Func<SceneObject>>(
    [
        .. wallCodes.Select(code => Entry($"Level/Border/border_{code}", () => Wall(code))),
        .. Enumerable.Range(1, 15).Select(cells => Entry($"Level/Foam/Foam{cells}", () => Picture($"board/foam-{cells}"))),
        // The puff that moves along where foam grows from two sides at once.
        Entry("Level/Foam/FoamBlur", () => new("FoamBlur") { Picture("effects/cotton-1"), Hidden(Picture("effects/cotton-1")) }),
        .. Enumerable.Range(1, 15).Select(cells => Entry($"Level/RedCarpetSmooth/RedCarpetSmooth{cells}", () => Picture($"board/carpet-{cells}"))),
        Entry("Level/RedCarpetSmooth/RedCarpetMoveLeft", () => CarpetRoll(90)),
        Entry("Level/RedCarpetSmooth/RedCarpetMoveRight", () => CarpetRoll(-90)),
        Entry("Level/Conveyor/ConveyorForward", () => Picture("board/conveyor")),
        Entry("Level/Conveyor/ConveyorTurn", () => Picture("board/conveyor-turn")),
        Entry("Level/TrainTracks/RoadNodeNormal", () => Picture("board/rail")),
        Entry("Level/TrainTracks/RoadNodeTurn", () => Picture("board/rail-turn")),
        Entry("Level/Road/PathNormal", () => Picture("board/path")),
        Entry("Level/Road/PathTurn", () => Picture("board/path-turn")),
        Entry("Level/Road/LightRoad", () => Picture("board/road-lit").Sized(2)),
        Entry("Level/Grid/arrow_down", () => Picture("board/exit")),            // over every cell in turn, to show how pieces will fall
        Entry("Level/OutElements/Teleporters", () => Picture("board/teleporter-purple")),
        Entry("Level/Collections/ToyDuck", () => Toy("board/duck")),
        Entry("Level/Collections/ToyUnicorn", () => Toy("board/letter-1x1", 2.5f)),
        Entry("Level/Collections/ToyUnicorn1x1", () => Toy("board/letter-1x1", 2.5f)),
        Entry("Level/Collections/ToyUnicorn1x2", () => Toy("board/letter-1x2")),
        Entry("Level/Collections/ToyUnicorn2x3", () => Toy("board/letter-2x3", 2)),
        Entry("Level/Collections/ToyUnicorn3x4", () => Toy("board/letter-3x4", 4f / 3)),
    ]);

    static KeyValuePair<string, Func<SceneObject>> Entry(string path, Func<SceneObject> make) => new(path, make);

    static SceneObject Picture(string picture) => new(picture[(picture.LastIndexOf('/') + 1)..]) { new WorldImage { Sprite = Assets.Sprite(picture) } };

    /// <summary>A roll of carpet, turned so that it lies across the way it runs.</summary>
    static SceneObject CarpetRoll(float angle)
    {
        var roll = carpetRoll.Make("Carpet");
        roll.LocalAngles = new(0, 0, angle);
        return new("Roll") { new RedCarpetMove(), roll };
    }

    /// <summary>A toy, drawn at the size from which the board scales it to the cells that it covers.</summary>
    static SceneObject Toy(string picture, float size = 1) => new("Toy") { Picture(picture).Sized(size) };

    static SceneObject Hidden(SceneObject it)
    {
        it.Active = false;
        return it;
    }

    static SceneObject Sized(this SceneObject it, float size)
    {
        it.LocalScale = new(size, size, 1);
        return it;
    }

    /// <summary>A piece of wall: arms from a corner of the lattice, in the order up, right, down, left, and a knob over their ends.</summary>
    static SceneObject Wall(string arms)
    {
        var wall = new SceneObject("Wall");
        for (var arm = 0; arm < 4; arm++)
        {
            if (arms[arm] == '0') continue;
            var piece = Picture("board/wall-arm");
            piece.LocalAngles = new(0, 0, -90 * arm);
            wall.Add(piece);
        }
        var knob = Picture("board/wall-knob");
        knob.LocalPosition = new(0, 0, -0.001f);
        wall.Add(knob);
        return wall;
    }
}
