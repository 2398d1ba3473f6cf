using static Tolmira.Recipes;

namespace Tolmira;

/// <summary>Floor tiles, which break layer by layer as pieces are eliminated above them.</summary>
static class Tiles
{
    public static readonly AdditionKind Kind = new(AdditionType.Tiles)
    {
        Rules = ItemRules.ElimOnUpDead,
        Hits = 3,
        Worth = static cell => cell.addition!.hp,

        Template = "Level/Additions/SpineAddition",
        Figure = static () => new() { Looks = [.. Look.States("FloorLayer_{0}", "board/tiles-{0}", 1, 3)], Moves = [[Motions.Lifts("FloorLayer_fly")]] },
        Skin = static (it, _) => $"FloorLayer_{it.hp}",

        Hit = static (_, _) => new()
        {
            Effect = new("Floor/Floor_eliminate"), Sound = static sound => sound.PlayTileSound(SoundManager.TileSoundType.Collect, 0),
        },
        Effects = new Dictionary<string, Func<SceneObject>>
        {
            ["Floor/Floor_eliminate"] = static () => Effect(Puff("effects/dust", 3, 0.45f), Burst("effects/tile-1", 8, 0.28f)),
        },

        Flies = "FloorLayer_fly",
        Icon = "board/tiles-3",
        Ready = [("Effects/Particle/Floor/Floor_eliminate", 12)],
    };
}
