namespace Tolmira;

/// <summary>Bulbs, and the power that lights them when the road between is free.</summary>
static class Bulb
{
    const string Dark = "Lampe_off", Lit = "Lampe_on";

    public static readonly ElementKind Kind = new(ElementType.Lampe)
    {
        Template = "Level/Elements/Lampe",
        Figure = static () => new() { Looks = [new(Dark, "board/bulb-off"), new(Lit, "board/bulb-on")], Moves = [Motions.Rests] },
        Skin = static (it, _) => IsLit(it) ? Lit : Dark,
        Icon = "board/bulb-on",
    };

    public static bool IsLit(ElementModel bulb) => bulb.subType != 0;

    public static void Light(ElementModel bulb) => bulb.subType = 1;

    public static readonly ElementKind Power = new(ElementType.PowerSupply)
    {
        Template = "Level/Elements/PowerSupply",
        Figure = static () => new() { Looks = [new("default", "board/power")], Moves = [Motions.Rests] },
        Icon = "board/power",
    };
}
