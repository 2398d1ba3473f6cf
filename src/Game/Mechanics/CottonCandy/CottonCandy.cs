using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>
/// Foam that spreads from cell to cell after each round in which none of it was eliminated. It is drawn on the corners between cells.
/// </summary>
static class CottonCandy
{
    public static readonly ElementKind Kind = new(ElementType.CottonCandy)
    {
        Rules = ItemRules.Fixed,
        BarsRoads = true,
        Gone = static (engine, it) =>
        {
            engine.round.isCottonEliminated = true;
            engine.currGridView?.UpdateCornerItemViews(it.range);
        },

        View = static () => new ElementCottonCandy(),
        Template = "Level/Elements/SpineCottonCandy",
        Figure = static () => new()
        {
            Looks = [new("CottonCandy", "board/cotton")],
            Moves = [Motions.Rests, [Motions.Bursts("cottin_break", 0.3f), Motions.Spreads("cotton_generate")]],
        },
        Skin = static (_, _) => "CottonCandy",

        Hit = static (_, _) => new("cottin_break", Seconds: 0.3f)
        {
            Effect = new("CottonCandy/CottonCandy_eliminate", 1.6f), Sound = static sound => sound.ElimCotton(),
        },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["CottonCandy/CottonCandy_eliminate"] = static () => Effect(Puff("effects/cotton-1", 7, 0.45f, 1.6f, 0.8f), Sparkles(4)),
            ["CottonCandy/CottonCandy_still"] = static () => Effect(Puff("effects/cotton-1", 3, 0.24f, 0.6f, 1.2f), Sparkles(3)),
        },

        Icon = "board/cotton",
        Ready = [("Level/Elements/SpineCottonCandy", 8), ("Effects/Particle/CottonCandy/CottonCandy_eliminate", 8)],
    };
}

/// <summary>The view of one cell's foam. It is seen only when foam is thrown there and when it bursts; otherwise the board draws the foam.</summary>
public class ElementCottonCandy : Element
{
    public override void PostInitView() => Object.Active = false;

    protected override void Show(Hit hit)
    {
        Object.Active = true;
        base.Show(hit);
    }
}
