namespace Tolmira;

/// <summary>
/// A carpet roll that was hit unrolls to both sides along its row, until something stops it. The pieces that it passes are
/// lifted for a moment and have carpet beneath them afterwards.
/// </summary>
public class ElimRedCarpetRollsCmd(ElementModel element) : ElimElementCmd(element)
{
    const float Wait = 0.26f;
    const float REDCARPET_ROLL_SPEED = 7;           // cells a second
    const float InFront = -0.1f;
    const float RoomInTheLast = 0.2f;               // how far the roll runs past the middle of its last cell, so that nothing hangs over the edge

    /// <summary>One of the two sides to which the roll unrolls.</summary>
    sealed class Side(int step)
    {
        public readonly int Step = step;
        public bool isDone;
        public int reach;                           // cells with carpet
        public RedCarpetAddition? last;             // still under the roll
        public RedCarpetMove? roll;
    }

    readonly Grid? board = Shown;
    readonly GridModel grid = Engine.grid;
    readonly Side[] sides = [new(-1), new(1)];
    readonly int row = element.row, col = element.col;
    int halfCells;
    float time;

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        var isRolling = time > Wait;
        time += deltaTime;
        if (time <= Wait)
            return;
        if (!isRolling)
            Begin();
        var distance = REDCARPET_ROLL_SPEED * (time - Wait);
        for (; halfCells < (int)(2 * distance + 2) && (halfCells == 0 || !IsOver); halfCells++)
            foreach (var side in sides)
                Unroll(side, halfCells / 2, isSecondHalf: halfCells % 2 == 1);
        foreach (var side in sides)
            Move(side, distance);
        if (IsOver && isRolling)
            Done();
    }

    /// <summary>Whether carpet can be laid on the cell. Belts, rugs, other floors and steady pieces stop it; what covers a piece doesn't.</summary>
    public static bool CanCarpet(CellModel? cell) => cell is
    {
        available: true, HasBackground: false, addition: null or { IsRedCarpet: true }, element: null or { isSteady: false },
    };

    bool CanCarpet(int row, int col) => CanCarpet(grid.GetCellAt(row, col));

    bool IsOver => Array.TrueForAll(sides, static side => side.isDone);

    void Begin()
    {
        foreach (var side in sides)
        {
            side.isDone = !CanCarpet(row, col + side.Step);
            if (side.isDone || !board.Exists
                || AssetUtility.InstantiatePrefab("Level/RedCarpetSmooth/RedCarpetMove" + (side.Step < 0 ? "Left" : "Right")) is not { } roll)
                continue;
            board.GetHolder(GridHolderType.RedCarpet).Add(roll);
            roll.LocalPosition = new(col, row, InFront);
            side.roll = roll.Get<RedCarpetMove>();
        }
        SoundManager.Instance?.PlaySoundRedCarpet();
    }

    void Unroll(Side side, int cells, bool isSecondHalf)
    {
        if (cells == 0)
        {
            if (grid.GetCellAt(row, col) is { } own && CanCarpet(own))
                Lay(own)?.ScrollDown();
            return;
        }
        if (isSecondHalf)
        {
            side.last.Living?.ScrollPart2(leftToRight: side.Step > 0);
            return;
        }
        side.last.Living?.ScrollDown();
        side.last = null;
        if (side.isDone)
            return;
        var cell = grid.GetCellAt(row, col + cells * side.Step);
        side.isDone = !CanCarpet(cell);
        if (side.isDone)
            return;
        side.reach = cells;
        var isNew = !cell!.HasAddition;
        var view = Lay(cell);
        if (isNew)
        {
            view?.BeginScroll();
            side.last = view;
        }
        else if (view is { leftUpActive: false, rightUpActive: false })         // another roll has just begun to lay it
            view.ScrollPart2(leftToRight: side.Step > 0);
        Lift(cell, toLeft: side.Step < 0);
    }

    /// <summary>Lays carpet on a cell and answers its view. Carpet that is there already stays as it is.</summary>
    RedCarpetAddition? Lay(CellModel cell)
    {
        if (cell.AddAddition(AdditionType.RedCarpet, 1) is { } carpet)
            return board.Living?.GetAddition(carpet) as RedCarpetAddition;
        if (!board.Exists)
            return null;
        var view = AssetUtility.CreateAddition(cell.addition!);
        board.AddItem(view);
        return view as RedCarpetAddition;
    }

    void Lift(CellModel cell, bool toLeft)
    {
        if (!board.Exists || cell.element is null)
            return;
        if (cell.HasChain)
            board.chainController?.GetChainViewByPos(cell.pos, cell.pos)?.ShowJump(toLeft, cell.pos);
        var cover = board.GetObstacle(cell.obstacle);
        cover?.ShowJump();
        board.GetElement(cell.element)?.ShowJump(toLeft, cover is null ? 1 : 0.5f);
    }

    void Move(Side side, float distance)
    {
        if (!side.roll.Exists)
            return;
        // A slow frame carries the roll several cells on, but never past its carpet.
        if (!CanCarpet(row, col + (side.reach + 1) * side.Step))
            distance = MathF.Min(distance, side.reach + RoomInTheLast);
        side.roll.Object.LocalPosition = new(col + side.Step * distance, row, InFront);
        if (!side.isDone)
            return;
        side.roll.FadeAway();
        side.roll = null;
    }
}
