namespace Tolmira;

/// <summary>
/// Belts carry what lies on them on by a cell. All of it is lifted first: between start and end it belongs to no cell, and
/// nothing may fall into the gaps.
/// </summary>
public class ConveyorMoveCmd(List<ConveyorBelt> activeBelts) : BaseCommand
{
    public const float CONVEYOR_MOVE_START_DELAY = 0.7f;
    const float MoveTime = 1 / GameConfig.CONVEYOR_MOVE_SPEED;

    readonly List<ConveyorMoveInfo> moves = [];
    float time;

    public override void Start()
    {
        var board = Shown;
        foreach (var cells in activeBelts.Select(static belt => belt.conveyorCells))
            for (var i = 0; i < cells.Count; i++)
                moves.Add(new(cells[i], cells[(i + 1) % cells.Count], board, TakesFloor(cells, i)));
        foreach (var move in moves)
            move.Lift();
        SoundManager.Instance?.ConveyorMove();
    }

    /// <summary>Whether a cell's floor rides along: ice and tiles do, unless they would run into honey or carpet, which stay.</summary>
    static bool TakesFloor(List<CellModel> cells, int index) =>
        cells.Skip(index + 1).Concat(cells.Take(index)).FirstOrDefault(static cell => cell.addition is not { IsConvey: true }) is null or { addition: null };

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        if (time >= MoveTime)
        {
            Done();         // the frame after the arrival, so that it has been seen
            return;
        }
        time += deltaTime;
        foreach (var move in moves)
            move.Show(MathF.Min(1, time / MoveTime));
    }

    public override void Done()
    {
        foreach (var move in moves)
            move.Land();
        Shown?.RefreshMovedCollections();
        Shown?.UpdateCornerItemViews(Engine.grid.range);        // foam is drawn on the corners of cells, so it doesn't move with them
        base.Done();
    }
}
