using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A block of ice, which holds the piece inside in its place. Matches with that piece and blasts break the ice, layer by layer.</summary>
static class IceBlock
{
    public static readonly ObstacleKind Kind = new(ObstacleType.IceBlock)
    {
        Rules = ItemRules.ElimByBomb | ItemRules.ElimByMatchElimDown,
        Hits = 2,

        Template = "Level/Obstacles/IceBlock",
        Figure = static () => new()
        {
            ShownAt = 0.61f,
            Looks = [.. Look.States("IceBlock_{0}", "board/ice-block-{0}", 1, 2)],
            Later = ["board/ice-block-1"],
            Moves =
            [
                Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Carried,
                [Motions.Breaks("crack", "board/ice-block-1"), Motions.Shatters("break", 0.25f)],
            ],
        },
        Skin = static (it, _) => $"IceBlock_{it.hp}",

        Hit = static (it, _) => new(it.isDead ? "break" : "crack", it.isDead ? 0.25f : 0.3f)
        {
            Wears = $"IceBlock_{it.hp + 1}",
            Effect = new(it.isDead ? "IceBlock/ice_block_break" : "IceBlock/ice_block_crack"),
            Sound = sound => sound.HitIceBlock(it.hp),
        },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["IceBlock/ice_block_crack"] = static () => Effect(Flash(1, 0.2f, new(0.7f, 0.9f, 1)), Burst("effects/ice-2", 6, 0.22f)),
            ["IceBlock/ice_block_break"] = static () => Effect(
                Shards("board/ice-block-1"), Burst("effects/ice-2", 7, 0.26f)),
        },

        Icon = "board/ice-block-1",
        IsGlass = true,
        Ready = [("Level/Obstacles/IceBlock", 12), ("Effects/Particle/IceBlock/ice_block_break", 6)],
    };
}
