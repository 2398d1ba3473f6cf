namespace Tolmira;

/// <summary>Makes new foam when the board has none left. Nothing breaks it.</summary>
static class CottonCandyCreator
{
    public static readonly ElementKind Kind = new(ElementType.CottonCandyCreator)
    {
        Template = "Level/Elements/CottonCandyCreator",
        Figure = static () => new()
        {
            Looks = [new("CottonCandyCreator", "board/cotton-maker")],
            Moves = [[Motions.Sways("still", 1.5f, 0.01f)], Motions.ThrowsToAllSides("launch")],
        },
        Skin = static (_, _) => "CottonCandyCreator",
        Still = static (_, _) => Stance.Looping,
        Depth = -0.01f,
        Icon = "board/cotton-maker",
    };
}
