namespace Tolmira;

/// <summary>A pot, which matches by its colour and lets the water of its board sink when it breaks.</summary>
static class WaterPot
{
    public static readonly ElementKind Kind = new(ElementType.WaterPot)
    {
        Rules = ItemRules.Matches,
        Template = GameConfig.GetSpineElementResName(),
        Scale = 0.4f,
        Skin = static (it, _) => $"Gift_{(int)it.color}",
        Gone = static (engine, _) => engine.grid.water.SetWaterOffset(-1),
        Hit = static (it, _) => new("eliminate", GameConfig.ELIMINATE_TIME) { Effect = new(Jelly.SplashOf(it)) },
    };
}
