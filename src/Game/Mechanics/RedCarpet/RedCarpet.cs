using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>Carpet, which lies where a roll has run until a piece is eliminated above it; then it rolls up and leaves.</summary>
static class RedCarpet
{
    public static readonly AdditionKind Kind = new(AdditionType.RedCarpet)
    {
        Rules = ItemRules.ElimOnUpDead,

        View = static () => new RedCarpetAddition(),
        Template = "Level/Additions/RedCarpetAddition",
        Figure = static () => new()
        {
            Looks = [new("default", "board/carpet-roll")], Moves = [Motions.Rests, [Motions.Bursts("eliminate", 0.6f), Motions.Lifts("flying")]],
        },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["carpet/carpet_eliminate"] = static () => Effect(Puff("effects/dust", 4, 0.5f, 1.2f), Burst("effects/cloth-1", 6, 0.3f)),
        },

        Flies = "flying",
        Icon = "icons/carpet",
        Ready = [("Level/Additions/RedCarpetAddition", 12)],
    };
}
