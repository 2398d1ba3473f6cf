using System.Numerics;

namespace Tolmira;

/// <summary>Furniture over several cells, and everything that is put together from parts: tables, doors, umbrellas, curtains, mowers, trains, chains.</summary>
public static class LargeItems
{
    static readonly string[] trainWays = ["ce", "up", "down", "45up", "45down"];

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
        ["Level/Elements/SpineTrainCarriage_Head"] = Carriage("train-head", "train-head-up", "train-head-down"),
        ["Level/Elements/SpineTrainCarriage_Tail"] = Carriage("train-car", "train-car-up", "train-car-up"),
        ["Level/Elements/SpineTrainStation_Left"] = Station(), ["Level/Elements/SpineTrainStation_Up"] = Station(),
        ["Level/Elements/SpineTrainStation_Right"] = Station(), ["Level/Elements/SpineTrainStation_Down"] = Station(),
    };

    /// <summary>Both halves of a curtain are so wide; they hang from its sides.</summary>
    static Motion Draped(string name, float length, params (float, float)[] width) => new Motion(name, length).Scale("left", Motions.Smooth(width), null).Scale("right", Motions.Smooth(width), null);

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
