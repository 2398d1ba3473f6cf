using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>A chain, which holds a piece until the last of its locks is open. The links of all chains on a board are drawn together.</summary>
static class Chain
{
    public static readonly ObstacleKind Kind = new(ObstacleType.Chain)
    {
        Rules = ItemRules.CoverColor | ItemRules.BlockConveyor | ItemRules.Invincible,
        Hits = 99,

        Template = "Level/Obstacles/SpineChain",
        Figure = static () => new() { ShownAt = 0.61f, Looks = [new("default")] },
        Still = static (_, _) => null,
        Parts = new Dictionary<string, Func<FigureKind>>
        {
            ["Level/Obstacles/Chain"] = static () => new()
            {
                ShownAt = 1,
                Looks = [.. Look.Colours("ColorChain_{0}", "board/chain-{0}").Zip(
                    Look.Colours("{0}", "board/chain-link-{0}"),
                    static (cell, link) => new Look(cell.Name, cell.Pictures[0], ("link", link.Pictures[0].Picture)))],
                Slots = [new("link", "body")],
                Moves =
                [
                    [Linked(Motions.Still("still_1")), Motions.Still("still_2"), Linked(Motions.Bursts("broken_1", 0.4f)), Motions.Bursts("broken_2", 0.4f)],
                    Motions.Each(static name => Linked(Motions.Shakes(name)), "shake1_l", "shake1_r"),
                    Motions.Each(static name => Motions.Shakes(name), "shake2_l", "shake2_r"),
                    Motions.Each(static name => Linked(Motions.Bursts(name, 0.2f)), "break1_l", "break1_r"),
                    Motions.Each(static name => Motions.Bursts(name, 0.2f), "break2_l", "break2_r"),
                ],
            },
        },
        Effects = new Dictionary<string, Func<SceneObject>> { ["Chain/chain_break"] = static () => Effect(Flash(1, 0.2f), Burst("effects/metal-1", 3, 0.2f)) },

        Icon = "board/chain-link-red",
    };

    static Motion Linked(Motion motion) => motion.Show("body", 0, null).Show("link", 0, "link");
}
