using System.Numerics;

namespace Tolmira;

/// <summary>Shows what clovers and candelabras send across the board; the commands alone decide when it strikes.</summary>
public partial class EffectController
{
    const float CloverSize = 0.6f;

    /// <param name="load">The bomb that the clover carries.</param>
    public void ShowCloverFlight(ElementModel clover, CellModel target, BombType load = BombType.None)
    {
        if (AssetUtility.InstantiatePrefab(Spine + "clover_B") is not { } flier)
            return;
        var way = new Vector2(target.col - clover.col, target.row - clover.row);
        var isNear = Math.Abs(way.X) < 2;
        var inJam = LevelController.Current?.level.currentGrid.GetCellAt(clover.position) is { hasJam: true };
        var carries = load switch { BombType.None => "", BombType.Square => "fang", BombType.Vertical => "tiao_v", _ => "tiao" };
        flier.InitSpineAnim($"cloverB_{(int)clover.color}{carries}", "cloverB_flying" + (inJam ? "_jam" : ""), true);
        flier.LocalScale = new(CloverSize, CloverSize, 1);
        var path = isNear ? "cloverB_path2" : "cloverB_path1";
        AddPathEffectToEffectWithCallBack(
            flier, $"{Paths}{path}_GameObject", path, new(clover.col, clover.row, 0), new(way, 0), way.X < 0);
    }

    public void ShowCandelabraFlight(ElementModel candelabra, Vector2 target, float seconds)
    {
        const float Fading = 0.5f;
        if (Show("Candlelabra/candlelabra_flying", candelabra.row, candelabra.col, seconds + Fading) is { } flame)
            AnimCurveManager.Current?.CurveFlyTo(new(flame, target.X - candelabra.col, target.Y - candelabra.row, 1, 1, seconds), "CandlelabraCurue");
    }
}
