namespace Tolmira;

/// <summary>A part of the toy train. Its sub-type is its number in the train, counted from the head, which is 1.</summary>
static class TrainCarriage
{
    public const string Head = "Level/Elements/SpineTrainCarriage_Head", Tail = "Level/Elements/SpineTrainCarriage_Tail";

    /// <summary>The skin of the carriage at the end.</summary>
    public const string LastOne = "last";

    static readonly string[] ways = ["ce", "up", "down", "45up", "45down"];

    /// <summary>The slot that shows a carriage in each direction, and by how many degrees the carriage leans there.</summary>
    static readonly Dictionary<string, (string Slot, float Angle)> pictures = new()
    {
        ["ce"] = ("side", 0), ["up"] = ("up", 0), ["down"] = ("down", 0), ["45up"] = ("side", 28), ["45down"] = ("side", -28),
    };

    public static readonly ElementKind Kind = new(ElementType.TrainCarriage)
    {
        Worth = static cell => cell.element!.subType == 1 ? 1 : 0,          // the whole train is one
        TakesTools = static it => it.subType == 1,
        GivesWay = static (it, _) => Engine.Instance.grid.trainModel.TakeAll(it) ? 0 : null,
        Counts = Counted.Elsewhere,
        Command = static _ => null,

        BringsView = true,
        Template = Head,
        TemplateOf = static it => it.subType > 1 ? Tail : Head,
        Figure = static () => Carriage(Drawn("default", "train-head", "train-head-up", "train-head-down")),
        Parts = new Dictionary<string, Func<FigureKind>>
        {
            [Tail] = static () => Carriage(
                Drawn("default", "train-car", "train-car-up", "train-car-up"), Drawn(LastOne, "train-tail", "train-tail-up", "train-tail-up")),
        },

        Collected = new(Shows: 0.3f, Curve: "CollectionFlyCurve", Sparks: true),
        Copy = static _ => ElementModel.Create(ElementType.TrainCarriage),
        Target = (TargetTypeElement.TrainCarriage, null),
        Icon = "board/train-car-side",
    };

    /// <summary>A skin with the pictures of a carriage from the side, from behind and from the front.</summary>
    static Look Drawn(string name, string side, string up, string down) =>
        new(name, ("side", $"board/{side}-side"), ("up", "board/" + up), ("down", "board/" + down));

    /// <summary>The figure of a carriage, which leans when it goes round a bend.</summary>
    static FigureKind Carriage(params Look[] looks) => new()
    {
        ShownAt = 0.61f,
        Looks = looks,
        Bones = [new("lean", "body"), new("mirrored", "lean") { Scale = new(-1, 1) }],
        Slots = [new("side", "mirrored", "side"), new("up", "lean"), new("down", "lean")],
        Moves =
        [
            Motions.Rests, ways.SelectMany(static way => (Motion[])
            [
                Facing(new("still_" + way, 0.01f), way), Facing(Rolling("go_" + way), way), Facing(Motions.Nods("click_" + way), way),
                Facing(Motions.Jumps("collect_" + way), way),
                Facing(Motions.Shakes("shake_" + way), way), Facing(Motions.Shakes("stop_" + way), way),
                Facing(Motions.FallsApart("broken_" + way), way), Facing(Motions.Shakes("hinder_" + way), way),
            ]),
            from before in ways from after in ways where before != after select Turning(before, after),
        ],
        With = static carriage =>
        {
            SceneObject joint = new("Joint") { new WorldImage { Sprite = Assets.Sprite("board/train-coupling") } };
            carriage.Add(joint);
            carriage.Add(new ElementTrainCarriage { joint = joint });
        },
    };

    static Motion Facing(Motion motion, string way) => ((string[])["side", "up", "down"])
        .Aggregate(motion, (all, slot) => all.Show(slot, 0, slot == pictures[way].Slot ? slot : null))
        .Turn("lean", Curve.Line((0, pictures[way].Angle)));

    static Motion Rolling(string name) =>
        new Motion(name, 0.5f).Move("body", null, Motions.Smooth((0, 0), (0.12f, 0.02f), (0.25f, 0), (0.37f, 0.02f), (0.5f, 0)));

    static Motion Turning(string before, string after)
    {
        var (from, to) = (pictures[before], pictures[after]);
        var motion = Facing(Rolling($"go_{before}_{after}"), before).Turn("lean", Motions.Smooth((0, from.Angle), (0.5f, to.Angle)));
        return from.Slot == to.Slot ? motion : motion.Show(from.Slot, 0.25f, null).Show(to.Slot, 0.25f, to.Slot);
    }
}
