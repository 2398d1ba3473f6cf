using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>Ice on the floor, which breaks layer by layer as pieces are eliminated above it.</summary>
static class IceLayer
{
    public static readonly AdditionKind Kind = new(AdditionType.IceLayer)
    {
        Rules = ItemRules.ElimOnUpDead,
        Hits = 2,

        Template = "Level/Additions/SpineAddition",
        Figure = static () => new() { Looks = [.. Look.States("IceLayer_{0}", "board/ice-floor-{0}", 1, 2)] },
        Skin = static (it, _) => $"IceLayer_{it.hp}",

        Hit = static (_, _) => new()
        {
            Effect = new("ice_layer/ice_layer_break"),
            Sound = static sound => sound.CrushIceLayer(),
        },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["ice_layer/ice_layer_break"] = static () => Effect(
                Flash(1.1f, 0.2f, new(0.7f, 0.9f, 1)), Burst("effects/ice-1", 6, 0.28f), Burst("effects/ice-2", 5, 0.24f)),
        },

        Icon = "board/ice-floor-2",
        Ready = [("Effects/Particle/ice_layer/ice_layer_break", 12)],
    };
}
