namespace Tolmira;

/// <summary>Matches by its colour, and lets the water of its board rise.</summary>
static class WaterPot
{
    public static readonly ElementKind Kind = new(ElementType.WaterPot)
    {
        Rules = ItemRules.Matches,
        Template = GameConfig.GetSpineElementResName(),
        Scale = 0.4f,
        Skin = static (it, _) => $"Gift_{(int)it.color}",
        Hit = static (it, _) => new("eliminate", Seconds: 0.334f) { Effect = new(Jelly.SplashOf(it)) },
    };
}
