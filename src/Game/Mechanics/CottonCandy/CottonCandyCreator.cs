namespace Tolmira;

/// <summary>A maker of cotton candy, which throws some onto the board when none is left. Nothing breaks the maker.</summary>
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
