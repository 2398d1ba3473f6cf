namespace Tolmira;

/// <summary>A waffle over nine cells.</summary>
static class Treasure
{
    public static readonly ElementKind Kind = new(ElementType.Treasure)
    {
        Rules = ItemRules.Fixed | ItemRules.SideElimByPoint,
        Hits = 5,
        Size = new(3, 3),
        Worth = static cell => cell.element!.hp,

        Template = Waffle.Kind.Template,
        Scale = 1.5f,
        At = new(1, 1, 0),
        Skin = Waffle.Kind.Skin,
        Hit = static (it, _) => Waffle.Breaks(it),
        Icon = "board/waffle-5",
    };
}
