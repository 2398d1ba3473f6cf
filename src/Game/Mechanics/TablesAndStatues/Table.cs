using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A laid table: every hit costs a plate, the last one the table.</summary>
static class Table
{
    public const string Plate = "Level/Elements/SpineTable/Plate";

    public static readonly ElementKind Kind = new(ElementType.Table)
    {
        Rules = ItemRules.Fixed | ItemRules.MultiSideElim,
        Hits = 8,
        Size = new(2, 2),
        Counts = Counted.LastHit,
        StaysClosed = static _ => 0.65f,

        BringsView = true,
        Template = "Level/Elements/SpineTable",
        Figure = static () => new()
        {
            ShownAt = 0.61f,
            Cells = new(2, 2),
            Looks = [new("laid", ("body", "board/table"), ("flower", "board/table-flower")), new("cleared", "board/table")],
            Bones = [new("flower", "body", new(0, 0.15f))],
            Slots = [new("flower", "flower", "flower")],
            Moves =
            [
                Motions.Rests, Motions.Collected,
                [Motions.Nods("click"), Motions.Shakes("affected"), Motions.Shakes("strike_1_7"), Motions.FallsApart("strike_8", 0.7f)],
            ],
            With = ElementTable.AddTo,
        },
        Parts = new Dictionary<string, Func<FigureKind>>
        {
            [Plate] = static () => new()
            {
                ShownAt = 0.61f,
                Looks = [new("default", "board/plate") { Size = 0.42f }],
                Moves =
                [
                    Motions.Rests, [Motions.Nods("click"), Motions.Shakes("shake")],
                    Enumerable.Range(0, 8).Select(static place => Motions.FallsOff($"drop_{place}", place % 2 == 0 ? 1 : -1)),
                ],
            },
        },

        Skin = static (it, _) => it.isDead ? "cleared" : "laid",

        Hit = static (_, _) => new() { Effect = new("Table/Table_eliminate", 3) },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["Table/Table_eliminate"] = static () => Large(Planks(), Burst("effects/china-1", 8, 0.34f, 4.5f), Burst("effects/cloth-1", 5, 0.36f, 4)),
        },

        Collected = new(Wait: 0.27f, Shows: 0.2f, Curve: "TableFlyCurve", Motion: "show", Then: "flying"),
        Copy = static _ => ElementModel.Create(ElementType.Table, hp: 0),
        Target = (TargetTypeElement.Table, null),
        Icon = "board/table",
        Ready = [("Effects/Particle/Table/Table_eliminate", 4)],
    };
}
