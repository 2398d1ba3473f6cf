using System.Numerics;

namespace Tolmira;

/// <summary>A tool of the board panel: what a press on a cell does while the tool is chosen.</summary>
/// <param name="IsWay">Whether the tool leads from one cell to another: the first press chooses, the second one acts.</param>
sealed record BoardTool(string Name, Action<CellModel, CellModel> Use, bool IsWay = false)
{
    static readonly Vector2 OffBoard = new(-3, 12);

    public static readonly IReadOnlyList<BoardTool> All =
    [
        new("Look", static (_, _) => { }),
        new("Hit", static (cell, _) => Hit(cell)),
        new("Take off", static (cell, _) =>
        {
            TakeOff(cell);
            ClearFloor(cell);
        }),
        new("Blast", static (cell, _) => Run(new ElimSquareOnceCmd(cell, null))),
        new("Wide lines", ClearLines, IsWay: true),
        new("Honey jar", static (cell, _) => Run(new CreateHoneyJarCmd(ElementModel.CreateHoneyJar(HoneyJarType.None), cell, OffBoard))),
        new("Bubbles rise", static (cell, _) => Rise(cell)),
        new("Ice", static (cell, _) => Lay(cell, AdditionType.IceLayer)),
        new("Tiles", static (cell, _) => Lay(cell, AdditionType.Tiles)),
        new("Power", static (cell, _) => SwitchPower(cell)),
        new("Follow", static (cell, _) => Follow(cell)),
        new("Clover to", Chase, IsWay: true),
        new("Back to", GoBack, IsWay: true),
        new("Mouse to", static (from, to) => Run(new MiceMoveCmd(from, to)), IsWay: true),
        new("Mushroom from", static (mushroom, source) => Run(new MushroomSplitCmd(mushroom, source)), IsWay: true),
    ];

    static Engine Engine => Engine.Instance;
    static LevelController Level => LevelController.Current!;

    /// <summary>Runs a command in a round of its own, so that the board comes to rest after it.</summary>
    public static void Run(BaseCommand command)
    {
        Engine.isStable = false;
        Engine.Begin(command);
    }

    static void Hit(CellModel cell)
    {
        Engine.isStable = false;
        Engine.Hit(cell, ElimSource.Spoon);
    }

    /// <summary>Takes a piece away without a hit: nothing breaks or counts.</summary>
    static void TakeOff(CellModel cell)
    {
        if (Level.GetElementView(cell.row, cell.col) is { } view)
            TakeOff(view);
    }

    public static void TakeOff(ItemView view)
    {
        if (view is not { Cell: { } cell, model.isRanged: false })
            return;
        var (level, targets) = (Level.level, Level.level.targets);
        var held = targets.ConvertAll(level.CountOnBoards);
        if (view.model == cell.element)
            cell.DestroyElement();
        else if (view.model == cell.obstacle)
            cell.RemoveObstacle();
        else
            cell.addition = null;
        Level.currGridView?.DestroyItem(view);
        for (var i = 0; i < targets.Count; i++)
            for (var gone = held[i] - level.CountOnBoards(targets[i]); gone > 0; gone--)
                level.TryReduceReqItemToTargets(targets[i].type, targets[i].subType, targets[i].color);
        Engine.isStable = false;
    }

    /// <summary>Clears three rows when the cells lie in one row, else three columns, as a square bomb does with a line bomb.</summary>
    static void ClearLines(CellModel from, CellModel to)
    {
        var square = ElementModel.CreateBomb(BombType.Square, ElementColor.None);
        var line = ElementModel.CreateBomb(from.row == to.row ? BombType.Horizontal : BombType.Vertical, ElementColor.None);
        square.SetPosition(from.row, from.col);
        line.SetPosition(from.row, from.col);
        Run(new ElimSquareStripedCmd(square, line, null));
    }

    /// <summary>Takes a rug off its cell, and the picture of a track: trains and the fairy still find their way.</summary>
    static void ClearFloor(CellModel cell)
    {
        Level.currGridView?.RemoveDyeRug(cell.dyeRug, destory: true);
        Level.currGridView?.RemoveRoadNodeView(cell.roadNodeModel, destory: true);
        cell.dyeRug = null;
    }

    /// <summary>Lays one layer of ice or tiles on a cell, in place of any other floor.</summary>
    static void Lay(CellModel cell, AdditionType floor)
    {
        if (cell is not { available: true, addition: null or { isRanged: false } })
            return;
        var before = cell.AddAddition(floor, 1);
        Run(new AddAdditionCmd(cell.addition!, before));
    }

    /// <summary>Lights or darkens the road under a cell. A lit one that no supply feeds goes dark at once.</summary>
    static void SwitchPower(CellModel cell)
    {
        var roads = Engine.grid.lightRoads;
        if (!roads.IsUsed)
            return;
        roads.LightRoad(cell.row, cell.col, !roads.IsLit(cell.pos), LightRoads.Carries);
        Engine.isStable = false;
    }

    /// <summary>Lets the bubbles from this cell down rise by one cell.</summary>
    static void Rise(CellModel top)
    {
        List<CellModel> chain = [];
        for (var cell = top; cell is { HasBubble: true }; cell = cell.next)
            chain.Add(cell);
        if (chain.Count > 0 && top.prev is { HasElement: true } above)
            Run(new MoveBubbleCmd([above, .. chain]));
    }

    /// <summary>Lets the camera go with a piece, until an empty cell is pressed.</summary>
    static void Follow(CellModel cell)
    {
        if (Level.GetElementView(cell.row, cell.col) is { } view)
            Level.gridCamera.SetTracedTran(view.Object);
        else
            Level.gridCamera.ClearTracedTrans();
    }

    static void Chase(CellModel from, CellModel to)
    {
        if (Level.currGridView is not { } board || Level.GetElementView(to.row, to.col) is not { } target
            || EffectController.Current?.CreateCloverAsMissile(from.row, from.col, ElementColor.Green) is not { } clover)
            return;
        var flight = new FollowingMissileCmd(clover, target, () =>
        {
            board.DestroyItem(clover);
            Hit(to);
        });
        flight.RotateToTarget();
        Run(flight);
    }

    static void GoBack(CellModel from, CellModel to)
    {
        if (from.element is not { isMovable: true } || from == to)
            return;
        TakeOff(to);
        Engine.isStable = false;
        Engine.ReverseMove(from, to);
    }
}
