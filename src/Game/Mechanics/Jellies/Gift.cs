using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A parcel, which matches with jellies of its colour. Nothing is in it.</summary>
static class Gift
{
    public static readonly ElementKind Kind = new(ElementType.Gift)
    {
        Rules = ItemRules.Matches,

        Template = GameConfig.GetSpineElementResName(),
        Figure = static () => new()
        {
            Looks = [.. Look.Colours("Gift_{0}", "board/gift-{0}")],
            Moves = [Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected, [Motions.Bursts("eliminate")]],
        },
        Skin = static (it, _) => $"Gift_{(int)it.color}",

        Hit = static (it, _) => new("eliminate", GameConfig.ELIMINATE_TIME) { Effect = new($"gift/gift_eliminate_{(int)it.color}") },
        Effects = EachColour("gift/gift_eliminate_{0}", static colour => Effect([Flash(1.7f), Burst($"effects/drop-light-{colour}", 4), .. Confetti(2, 3.6f)])),

        Icon = "board/gift-{0}",
        IconName = "Gift_{0}",
    };
}
