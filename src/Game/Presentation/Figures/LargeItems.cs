using System.Numerics;

namespace Tolmira;

/// <summary>Furniture over several cells, and everything that is put together from parts: tables, doors, umbrellas, curtains, mowers, trains, chains.</summary>
public static class LargeItems
{
    static readonly string[] trainWays = ["ce", "up", "down", "45up", "45down"];

    static readonly FigureKind[] mowers = [.. Enumerable.Range(0, 4).Select(MowerKind)];

    public static readonly IReadOnlyDictionary<string, FigureKind> Kinds = new Dictionary<string, FigureKind>
    {
        ["Level/Elements/SpineDoor"] = new()
        {
            ShownAt = 0.61f,
            Cells = new(2, 2),
            Looks = [new("default", "board/door")],
            Later = ["board/door-open"],
            Moves = [Motions.Rests, Motions.Collected, [Motions.Nods("click"), Motions.Shakes("break2_5"), Motions.Breaks("break_1", "board/door-open"), Motions.FallsApart("eliminate", 0.333f)]],
            With = door =>
            {
                Figure[] locks = [.. Enumerable.Range(0, ElementDoor.MostLocks).Select(_ => BoardItems.Kinds["Level/Elements/SpineDoor/Lock"].Make("Padlock").Get<Figure>()!)];
                foreach (var padlock in locks)
                    door.Add(padlock.Object);
                door.Add(new ElementDoor { Locks = locks });
            },
        },
        ["Level/Elements/SpineDoor/Lock"] = new()
        {
            ShownAt = 0.61f,
            Looks = [new("default", "board/lock-yellow") { Size = 0.45f }],
            Moves = [Motions.Rests, [Motions.Nods("click"), Motions.Shakes("shake"), Motions.FallsOff("eliminate", 1)]],
        },
        ["Level/Elements/SpineCurtain"] = new()
        {
            ShownAt = 1,
            Cells = new(3, 3),
            Looks = [new("default", ("left", "board/curtain"), ("right", "board/curtain"), ("rail", "board/curtain-rail"))],
            Bones = [new("left", "body", new(-1.5f, 0)), new("right", "body", new(1.5f, 0)) { Scale = new(-1, 1) }, new("rail", "body", new(0, 1.45f)), new("hangs left", "left", new(0.77f, -0.12f)) { Scale = new(1, 1.085f) }, new("hangs right", "right", new(0.77f, -0.12f)) { Scale = new(1, 1.085f) }],
            Slots = [new("left", "hangs left", "left"), new("right", "hangs right", "right"), new("rail", "rail", "rail")],
            Moves =
            [[
                Draped("still_1", 0.01f, (0, 1)), Draped("still_2", 0.01f, (0, 0.2f)), Draped("open", 0.5f, (0, 1), (0.1f, 1.03f), (0.4f, 0.17f), (0.5f, 0.2f)), Draped("close", 0.5f, (0, 0.2f), (0.1f, 0.17f), (0.4f, 1.03f), (0.5f, 1)),
                Draped("shank_1", 0.5f, (0, 1), (0.1f, 0.95f), (0.25f, 1.02f), (0.38f, 0.99f), (0.5f, 1)), Draped("shank_2", 0.5f, (0, 0.2f), (0.12f, 0.24f), (0.3f, 0.18f), (0.5f, 0.2f)),
            ]],
        },
        ["Level/Elements/SpineLawnmower"] = mowers[0],
        ["Level/Elements/SpineTrainCarriage_Head"] = Carriage("train-head", "train-head-up", "train-head-down"),
        ["Level/Elements/SpineTrainCarriage_Tail"] = Carriage("train-car", "train-car-up", "train-car-up"),
        ["Level/Elements/SpineTrainStation_Left"] = Station(), ["Level/Elements/SpineTrainStation_Up"] = Station(),
        ["Level/Elements/SpineTrainStation_Right"] = Station(), ["Level/Elements/SpineTrainStation_Down"] = Station(),
        ["Level/Obstacles/Chain"] = new()
        {
            ShownAt = 1,
            Looks = [.. Look.Colours("ColorChain_{0}", "board/chain-{0}").Zip(Look.Colours("{0}", "board/chain-link-{0}"), (cell, link) => new Look(cell.Name, cell.Pictures[0], ("link", link.Pictures[0].Picture)))],
            Slots = [new("link", "body")],
            Moves =
            [
                [Linked(Motions.Still("still_1")), Motions.Still("still_2"), Linked(Motions.Bursts("broken_1", 0.4f)), Motions.Bursts("broken_2", 0.4f)],
                Motions.Each(name => Linked(Motions.Shakes(name)), "shake1_l", "shake1_r"), Motions.Each(name => Motions.Shakes(name), "shake2_l", "shake2_r"),
                Motions.Each(name => Linked(Motions.Bursts(name, 0.2f)), "break1_l", "break1_r"), Motions.Each(name => Motions.Bursts(name, 0.2f), "break2_l", "break2_r"),
            ],
        },
    };

    static Motion Linked(Motion motion) => motion.Show("body", 0, null).Show("link", 0, "link");

    /// <summary>Both halves of a curtain are so wide; they hang from its sides.</summary>
    static Motion Draped(string name, float length, params (float, float)[] width) => new Motion(name, length).Scale("left", Motions.Smooth(width), null).Scale("right", Motions.Smooth(width), null);

    /// <summary>A mower shows by an arrow where it will run, after so many quarter turns against the clock from below.</summary>
    public static FigureData Mower(int quarterTurns) => mowers[quarterTurns].Data;

    static FigureKind MowerKind(int quarterTurns) => new()
    {
        ShownAt = 0.61f,
        Looks = [.. Look.Colours("Cart_{0}", "board/mower-{0}").Select(look => new Look(look.Name, look.Pictures[0], ("arrow", "board/exit")))],
        Bones = [new("way", "body", Angle: 90 * quarterTurns), new("arrow", "way", new(0, -0.33f)) { Scale = new(0.4f, 0.4f) }],
        Slots = [new("arrow", "arrow", "arrow")],
        Moves = [Motions.Rests, [Motions.Nods("click"), Motions.Nods("collect"), Motions.Trembles("shake"), Motions.Trembles("go")]],
        With = AddMowerParts,
    };

    static void AddMowerParts(SceneObject mower)
    {
        const float cell = 1 / 0.61f;
        SceneObject Gauge(string picture, float z) => new(picture, new(0, -0.36f * cell, z)) { LocalScale = new(0.7f * cell, 0.7f * cell, 1) };
        var (plate, filling) = (Gauge("Plate", -0.001f), Gauge("Filling", -0.002f));
        plate.Add(new WorldImage { Sprite = Assets.Sprite("board/mower-gauge") });
        var full = filling.Add(new WorldImage { Sprite = Assets.Sprite("board/mower-charge") });
        SceneObject gauge = new("Gauge") { plate, filling };
        SceneObject charges = new("Charges") { Recipes.Ring(0.9f * cell), Recipes.Sparkles(8, 0.3f * cell, 0.35f * cell) };
        SceneObject runs = new("Runs") { Recipes.Trail("effects/leaf-1", 0.3f * cell, 30, 0.5f), Recipes.Trail("effects/dust", 0.4f * cell, 20, 0.5f) };
        foreach (var part in (SceneObject[])[gauge, charges, runs])
            mower.Add(part);
        mower.Add(new ElementLawnmower
        {
            gauge = gauge, gaugeFilling = full, collectParticles = charges, runParticles = runs,
            particles = [.. charges.GetAllBelow<Particles>().Select(particles => new ElementLawnmower.ParticleConfig(particles, true)), .. runs.GetAllBelow<Particles>().Select(particles => new ElementLawnmower.ParticleConfig(particles))],
        });
    }

    static FigureKind Station() => new() { With = static station => station.Add(new ElementTrainStation()), ShownAt = 0.61f, Looks = [new("default", "board/station")], Moves = [Motions.Rests, [Motions.Trembles("in_1"), Motions.Jumps("in_2")]] };

    /// <summary>Drawn from the side, from behind and from the front; round a bend it leans.</summary>
    static FigureKind Carriage(string side, string up, string down)
    {
        var pictures = new Dictionary<string, (string Slot, float Angle)> { ["ce"] = ("side", 0), ["up"] = ("up", 0), ["down"] = ("down", 0), ["45up"] = ("side", 28), ["45down"] = ("side", -28) };
        Motion Facing(Motion motion, string way) => ((string[])["side", "up", "down"]).Aggregate(motion, (all, slot) => all.Show(slot, 0, slot == pictures[way].Slot ? slot : null))
            .Turn("lean", Curve.Line((0, pictures[way].Angle)));
        return new()
        {
            ShownAt = 0.61f,
            Looks = [new("default", ("side", $"board/{side}-side"), ("up", "board/" + up), ("down", "board/" + down))],
            Bones = [new("lean", "body"), new("mirrored", "lean") { Scale = new(-1, 1) }],
            With = static carriage =>
            {
                SceneObject joint = new("Joint") { new WorldImage { Sprite = Assets.Sprite("board/train-coupling") } };
                carriage.Add(joint);
                carriage.Add(new ElementTrainCarriage { joint = joint });
            },
            Slots = [new("side", "mirrored", "side"), new("up", "lean"), new("down", "lean")],
            Moves =
            [
                trainWays.SelectMany(way => (Motion[])
                [
                    Facing(new("still_" + way, 0.01f), way), Facing(Rolling("go_" + way), way), Facing(Motions.Nods("click_" + way), way), Facing(Motions.Jumps("collect_" + way), way),
                    Facing(Motions.Shakes("shake_" + way), way), Facing(Motions.Shakes("stop_" + way), way), Facing(Motions.FallsApart("broken_" + way), way), Facing(Motions.Shakes("hinder_" + way), way),
                ]),
                from before in trainWays from after in trainWays where before != after select Facing(Rolling($"go_{before}_{after}"), before).Turned("lean", pictures[before].Angle, pictures[after].Angle, pictures[after].Slot, pictures[before].Slot),
            ],
        };

        static Motion Rolling(string name) => new Motion(name, 0.5f).Move("body", null, Motions.Smooth((0, 0), (0.12f, 0.02f), (0.25f, 0), (0.37f, 0.02f), (0.5f, 0)));
    }

    static Motion Turned(this Motion motion, string bone, float from, float to, string slotAfter, string slotBefore)
    {
        motion.Turn(bone, Motions.Smooth((0, from), (0.5f, to)));
        return slotAfter == slotBefore ? motion : motion.Show(slotBefore, 0.25f, null).Show(slotAfter, 0.25f, slotAfter);
    }
}
