using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A boulder, which only a blast cracks. Once cracked, it breaks at the next blast, or at a match beside it.</summary>
static class Stone
{
    public static readonly ElementKind Kind = new(ElementType.Stone)
    {
        Rules = ItemRules.ElimByBomb,
        MoreRules = static it => it.hp < 2 ? ItemRules.SideElimByMatch : ItemRules.None,
        Hits = 2,
        Worth = static cell => cell.element!.hp,                // a target counts the crack, too

        Template = "Level/Elements/SpineStone",
        Figure = static () => new()
        {
            Looks = [.. Look.States("Stone_{0}", "board/stone-{0}", 1, 2)], Later = ["board/stone-1"],
            Moves = [Motions.Rests, Motions.Falls, [Motions.Breaks("crack", "board/stone-1"), Motions.Shatters("eliminate", 0.33f)]],
        },
        Skin = static (it, _) => $"Stone_{it.hp}",

        Hit = static (it, _) => new(it.isDead ? "eliminate" : "crack", it.isDead ? 0.33f : 0.3f)
        {
            Wears = $"Stone_{it.hp + 1}",
            Effect = new($"stone/stone_eliminate_{it.hp}"),
            Sound = it.isDead ? static sound => sound.StoneElim(0) : static sound => sound.StoneElim(1),
        },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["stone/stone_eliminate_0"] = static () => Effect(Puff("effects/dust", 5, 0.5f, 1.2f), Shards("board/stone-1")), ["stone/stone_eliminate_1"] = Rubble,
        },

        Icon = "board/stone-1",
        Ready = [("Level/Elements/SpineStone", 8)],
    };

    static SceneObject Rubble() => Effect(Puff("effects/dust", 5, 0.5f, 1.2f), Burst("effects/tile-1", 7, 0.28f));
}
