namespace Tolmira;

/// <summary>Bulbs, and the power that lights them when the road between is free.</summary>
static class Bulb
{
    public const string Lit = "Lampe_on";

    public static readonly ElementKind Kind = new(ElementType.Lampe)
    {
        Template = "Level/Elements/Lampe",
        Figure = static () => new() { Looks = [new("Lampe_off", "board/bulb-off"), new(Lit, "board/bulb-on")], Moves = [Motions.Rests] },
        Icon = "board/bulb-on",
    };

    public static readonly ElementKind Power = new(ElementType.PowerSupply)
    {
        Template = "Level/Elements/PowerSupply",
        Figure = static () => new() { Looks = [new("default", "board/power")], Moves = [Motions.Rests] },
        Icon = "board/power",
    };
}
