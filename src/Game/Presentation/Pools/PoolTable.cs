using PoolObjConfig = Tolmira.GameObjectPoolManager.PoolObjConfig;

namespace Tolmira;

/// <summary>
/// What is borrowed so often that it waits ready. Counts are what busy moments of play have needed. An entry with a kind gets as many as the level's
/// first board has of it; its count serves where only a target names the kind, or where its pieces break one at a time. Pieces that come in one
/// with their view (tables, doors, lawnmowers …) are never lent again, so none of them wait here.
/// </summary>
static class PoolTable
{
    public static List<PoolObjConfig> Level() =>
    [
        // A full board, and what falls in while the last pieces still burst and fly.
        new("Level/Elements/SpineBrick", 140),
        new("Level/Elements/SpineNewBomb", 30),
        new(GameConfig.GetSpineElementResName(), 14),
        new("Level/Additions/SpineAddition", 24),

        .. Enumerable.Range(1, 7).Select(colour => new PoolObjConfig($"Effects/Particle/brick_eliminate/brick{colour}_eliminate", 20)),
        new("Effects/Particle/bomb/bomb", 24),
        new("Effects/Particle/explode_striped_jov/zha_heng", 14),
        new("Effects/Particle/explode_striped_jov/zha_shu", 14),
        new("Effects/Spine/Bomb/ZhaShizi", 22),
        new("Effects/Spine/Bomb/bomb_cross_3x3", 4),
        new("Effects/Spine/Bomb/bomb_cross_5x5", 10),
        new("Effects/Spine/SpecialEffect/Rainbow_Trail", 32),
        new("Effects/Spine/SpecialEffect/Rainbow_Explode", 32),
        new("Effects/Particle/Color_ColorBomb_jov/ColorBomb_yuansu_2", 32),
        new("Effects/Particle/target/target_flying", 10),
        new("Effects/Spine/clover_B", 6),
        new("Effects/Path/cloverB_path1_GameObject", 4),
        new("Effects/Path/cloverB_path2_GameObject", 4),
        new("Effects/Particle/cloverB/cloverB_lock", 4),
        new("Effects/Particle/cloverB/cloverB_split", 4),
        new("Effects/Particle/cloverB/cloverB_break", 4),
        new("Effects/Spine/Gold", 26),

        .. ItemKinds.All.SelectMany(static kind => kind.Ready.Select(it => new PoolObjConfig(it.Path, it.Count) { kind = kind })),
    ];
}
