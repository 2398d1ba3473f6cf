using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A door, which opens when it has got a key for each of its padlocks.</summary>
static class Door
{
    const string Padlock = "Level/Elements/SpineDoor/Lock";

    public static readonly ElementKind Kind = new(ElementType.Door)
    {
        Hits = 5,
        Size = new(2, 2),
        TakesTools = static _ => true,
        GivesWay = static (it, toMower) =>
        {
            if (toMower)
                it.hp = 1;
            Engine.Instance.grid.UseSpoonOnDoor(it);
            return null;
        },
        Counts = Counted.LastHit,
        StaysClosed = static _ => 2,

        BringsView = true,
        Template = "Level/Elements/SpineDoor",
        Figure = static () => new()
        {
            ShownAt = 0.61f,
            Cells = new(2, 2),
            Looks = [new("default", "board/door")],
            Later = ["board/door-open"],
            Moves =
            [
                Motions.Rests, Motions.Collected,
                [Motions.Nods("click"), Motions.Shakes("break2_5"), Motions.Breaks("break_1", "board/door-open"), Motions.FallsApart("eliminate", 0.333f)],
            ],
            With = AddView,
        },
        Parts = new Dictionary<string, Func<FigureKind>>
        {
            [Padlock] = static () => new()
            {
                ShownAt = 0.61f,
                Looks = [new("default", "board/lock-yellow") { Size = 0.45f }],
                Moves = [Motions.Rests, [Motions.Nods("click"), Motions.Shakes("shake"), Motions.FallsOff("eliminate", 1)]],
            },
        },

        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["Door/door_break_1"] = static () => Large(Planks(), Flash(4, 0.6f), Sparkles(18, 1, 0.4f, 1)),
            ["Door/door_eliminate"] = static () => Large(Planks(), Puff("effects/dust", 8, 0.8f, 1.8f, 0.9f)),
        },
        Target = (TargetTypeElement.Door, null),
        Icon = "board/door",
    };

    static void AddView(SceneObject door)
    {
        Figure[] locks = [.. Enumerable.Range(0, ElementDoor.MostLocks).Select(static _ => BoardItems.Kinds[Padlock].Make("Padlock").Get<Figure>()!)];
        foreach (var padlock in locks)
            door.Add(padlock.Object);
        door.Add(new ElementDoor { Locks = locks });
    }
}
