namespace Tolmira;

/// <summary>The fairy, who waits for her road to be cleared, the lollipop that she finds and the house that she goes to.</summary>
static class Fairy
{
    public static readonly ElementKind Kind = new(ElementType.Fairy)
    {
        Rules = ItemRules.Steady | ItemRules.Fixed | ItemRules.SideElimByPoint,
        Counts = Counted.Elsewhere,                 // when she is home
        View = static () => new ElementFairy(),
        Template = "Level/Elements/SpineFairy",
        Figure = static () => new()
        {
            Looks = [new("default", "board/fairy")],
            Moves =
            [
                [
                    Motions.Sways("still"), Motions.Jumps("idle"), Motions.Jumps("happy"), Motions.Trembles("worried"), Motions.Turns("portal"),
                    Motions.Spreads("enter"), Motions.Jumps("cheer"),
                ],
                Motions.Each(Motions.Walks, "walk_L", "walk_U", "walk_R", "walk_D"),
            ],
        },
        Icon = "board/fairy",
    };

    public static readonly ElementKind Lollipop = new(ElementType.Lollipop)
    {
        AnyColour = true,
        Template = "Level/Elements/SpineLollipop",
        Figure = static () => new() { Looks = [new("default", "board/lollipop")], Moves = [[Motions.Sways("still", 5), Motions.Bursts("eliminate")]] },
        Still = static (_, _) => Stance.Looping,
        Hit = static (_, _) => new("eliminate", 0.33f),
        Copy = static _ => ElementModel.Create(ElementType.Lollipop),
        Icon = "board/lollipop",
    };

    public static readonly ElementKind Destination = new(ElementType.FairyDestination)
    {
        Template = "Level/Elements/SpineFairyDestination",
        Figure = static () => new() { Looks = [new("default", "board/fairy-house")], Moves = [[Motions.Sways("still", 0.8f, 0)]] },
        Still = static (_, _) => Stance.Looping,
    };
}
