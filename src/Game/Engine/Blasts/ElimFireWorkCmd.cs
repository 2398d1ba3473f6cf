using System.Numerics;

namespace Tolmira;

/// <summary>A hit on a candelabra. The last one sets it off: it burns for a moment, bursts, and launches missiles at the best targets.</summary>
public class ElimFireWorkCmd : ElimElementCmd
{
    const int MissileCount = 3;
    internal const float StrikeTime = 0.8f;
    const float LaunchTime = StrikeTime + 0.1f, FlightTime = 1.1f;
    const string Effect = "Candlelabra/candlelabra_";

    static readonly StageLocal<Dictionary<CellModel, int>> MarkedCells = new(() => []);

    readonly List<TargetFinder> _finders;
    readonly List<(CellModel cell, Vector2 aim)> missiles = [];

    public ElimFireWorkCmd(ElementModel element, List<TargetFinder> finders) : base(element) => _finders = finders;

    public static void ClearMarkedCells() => MarkedCells.Value.Clear();

    public static bool VerifyFireWorkTargetFilter(CellModel cell)
    {
        if (cell.obstacle is { isDead: false } obstacle)
            return obstacle is { isElimByBomb: true, isInvincible: false };
        return cell.element is { isDead: false, isElimLocked: false, isReadyToTrigger: false, isInvincible: false, type: not ElementType.Fairy } element
            && (element.isElimByBomb || element.isElimByFireWork);
    }

    /// <summary>Rates a cell by whether a missile would still find its piece there: 1 while the piece rests, else 0.</summary>
    internal static int FireWorkMissilePriority(CellModel cell) => cell.element is { isMoving: false } ? 1 : 0;

    protected override IEnumerator<float> Play()
    {
        if (!_element.isDead)       // only a hit
            yield break;
        float time = 0;
        for (; time < StrikeTime; time += Delta)
            yield return 0;
        Effects?.Show(Effect + "break", _element.row, _element.col, 1);
        for (; time < LaunchTime; time += Delta)
            yield return 0;

        LaunchMissiles();
        for (time = LaunchTime; missiles.Count > 0 && time < LaunchTime + FlightTime; time += Delta)
            yield return 0;
        foreach ((var cell, var aim) in missiles)
            Arrive(cell, aim);
    }

    void LaunchMissiles()
    {
        var cells = Engine.GetActiveCells(Engine.grid, VerifyFireWorkTargetFilter, true, int.MaxValue) ?? [];
        var ranking = new TargetRanking(_finders, MarkedCells.Value, null);
        // A piece of several cells is one target, and so are all cells without a piece.
        foreach (var cell in cells.OrderByDescending(ranking.GetPriority).DistinctBy(static cell => cell.element).Take(MissileCount).ToList())
        {
            Vector2 aim = new(cell.col, cell.row);
            if (cell.element is { isRanged: true } large)
                aim = new(large.col + (large.colSpan - 1) / 2f, large.row + (large.rowSpan - 1) / 2f);
            missiles.Add((cell, aim));
            TargetRanking.Mark(MarkedCells.Value, cell);
            Effects?.ShowCandelabraFlight(_element, aim, FlightTime);
        }
        if (missiles.Count > 0)
            SoundManager.Instance?.PlayCandelabraSound(SoundManager.CandelabraSoundType.Fire);
    }

    void Arrive(CellModel cell, Vector2 aim)
    {
        TargetRanking.Unmark(MarkedCells.Value, cell);
        Effects?.Show(Effect + "arrived", aim.Y, aim.X, 1);
        Engine.Hit(cell, ElimSource.FireWork);
        Shown?.ShakeCurtain(cell);
    }
}
