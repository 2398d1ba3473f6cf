using System.Numerics;

namespace Tolmira;

/// <summary>
/// A column of climbers rises by a cell, and the piece above it comes down to its foot. The motions carry the views there;
/// the board changes when they have ended. Nothing that covers a piece could come along, so none of them is covered.
/// </summary>
/// <param name="chain">The piece that comes down, then the climbers below it.</param>
public class MoveClimberCmd(List<CellModel> chain) : BaseCommand
{
    public const float ANIM_CLIMBER_MOVE_TIME = 0.933f;
    const float CrossingTime = 0.06f;

    readonly Grid? _board = Shown;
    readonly GridModel _gridModel = Engine.grid;
    readonly ElementModel[] _pieces = [.. chain.Select(static cell => cell.element!)];
    readonly List<Action> _crossings = [];
    float _time;

    public override void Start()
    {
        foreach (var piece in _pieces)
            piece.isMoving = true;              // nothing slides away below the motions
        if (_board.Exists)
        {
            ShowDescent(_board);
            for (var i = 1; i < chain.Count; i++)
                ShowRise(_board, i);
        }
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        _time += deltaTime;
        if (_time > ANIM_CLIMBER_MOVE_TIME)
        {
            Done();
            return;
        }
        if (_time < CrossingTime || _crossings.Count == 0)
            return;
        foreach (var cross in _crossings)
            cross();
        _crossings.Clear();
    }

    public override void Done()
    {
        for (var i = _pieces.Length - 1; i > 0; i--)
            _pieces[i].SwapMinPosWeights(_pieces[i - 1]);
        for (var i = 1; i < _pieces.Length; i++)
            Settle(_pieces[i], chain[i - 1]);
        Settle(_pieces[0], chain[^1]);
        base.Done();
    }

    void Settle(ElementModel piece, CellModel cell)
    {
        piece.isMoving = false;
        Engine.ReplaceCellElement(cell, piece);
        if (_board.Living?.GetElement(piece) is not { } view)
            return;
        view.ResetPosition();
        view.AdjustZOrder(_board!);
        view.ShowStillAnim();
    }

    /// <summary>It is seen only on its last step: the climbers hide the others.</summary>
    void ShowDescent(Grid board)
    {
        var (from, to) = (chain[^2], chain[^1]);
        var piece = board.GetElement(_pieces[0]);
        var crosses = from.isInTeleporter || IsGap(from, 1);
        Show(from.pos, crosses ? from.direction : Step(from, to), 0);
        if (crosses && from.next is { } exit)
            _crossings.Add(() => Show(exit.pos.Add(-(int)exit.direction.Y, -(int)exit.direction.X), exit.direction, _time));

        void Show(GridPosition place, Vector2 way, float time)
        {
            Place(piece, place);
            piece?.ShowMoveAnim(false, way, time);
        }
    }

    void ShowRise(Grid board, int index)
    {
        var (from, to) = (chain[index], chain[index - 1]);
        if (board.GetElement(_pieces[index]) is not { } view)
            return;
        LevelController.Current.Living?.UpView(view.Object, 1);
        var crosses = from.isOutTeleporter || IsGap(from, -1);
        view.ShowBubbleMove(0);
        if (crosses)
            _crossings.Add(() =>
            {
                Place(view, to.pos.Add((int)to.direction.Y, (int)to.direction.X));
                view.ShowBubbleMove(_time);
            });
    }

    /// <summary>Whether a shaft lies next to the cell, down its path or up.</summary>
    bool IsGap(CellModel cell, int steps) =>
        _gridModel.GetCellAt(cell.row + steps * (int)cell.direction.Y, cell.col + steps * (int)cell.direction.X) is { isShaft: true };

    static Vector2 Step(CellModel from, CellModel to) => new(to.col - from.col, to.row - from.row);

    static void Place(ItemView? view, GridPosition place)
    {
        if (view.Exists)
            TransformUtil.SetPositionXY(view.Object, place.col, place.row);
    }
}
