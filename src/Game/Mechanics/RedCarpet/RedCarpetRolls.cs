namespace Tolmira;

/// <summary>A rolled-up carpet: a hit unrolls it to both sides.</summary>
static class RedCarpetRolls
{
    public static readonly ElementKind Kind = new(ElementType.RedCarpetRolls)
    {
        Rules = ItemRules.Loose,
        Command = static blow => new ElimRedCarpetRollsCmd(blow.Element),
        StaysClosed = static _ => 0.7f,

        Template = "Level/Elements/SpineRedCarpetRolls",
        Figure = static () => new()
        {
            Looks = [new("default", "board/carpet-roll")],
            Moves = [Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected, [Motions.FallsApart("eliminate", 0.4f)]],
        },

        Hit = static (_, _) => new("eliminate", 0.4f),          // until the two rolls that come out of it have set out

        Icon = "board/carpet-roll",
    };
}
