using System.Numerics;

namespace Tolmira;

/// <summary>
/// A column of climbers rises by a cell, and the piece above it slides down behind them to its foot. The board changes when all
/// are there. Nothing that covers a piece could come along, so none of them is covered.
/// </summary>
/// <param name="chain">The piece that comes down, then the climbers below it.</param>
public class MoveClimberCmd(List<CellModel> chain) : BaseCommand
{
    public const float ANIM_CLIMBER_MOVE_TIME = 0.933f;
    const float CrossingTime = 0.06f;
    const float LongestDescent = 0.5f;          // seconds, while the climbers rise

    static readonly Curve descent = Motions.Smooth((0, 0), (1, 1));

    readonly Grid? _board = Shown;
    readonly GridModel _gridModel = Engine.grid;
    readonly ElementModel[] _pieces = [.. chain.Select(static cell => cell.element!)];
    readonly List<Action> _crossings = [];
    readonly float _descentTime = MathF.Min((chain.Count - 1) * LevelController.SwapTime, LongestDescent);
    Element? _descending;
    float _time;

    public override void Start()
    {
        foreach (var piece in _pieces)
            piece.isMoving = true;              // nothing slides away below the motions
        if (_board.Exists)
        {
            _descending = _board.GetElement(_pieces[0]);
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
        if (_descending.Exists)
            ShowDescent(_descending);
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

    void ShowDescent(Element view)
    {
        var way = descent.At(_time / _descentTime) * (chain.Count - 1);
        var step = Math.Min((int)way, chain.Count - 2);
        var (from, to, share) = (chain[step], chain[step + 1], way - step);
        var crosses = from.isInTeleporter || IsGap(from, 1);
        Place(view, !crosses ? Vector2.Lerp(PlaceOf(from), PlaceOf(to), share)
            : share < 0.5f ? PlaceOf(from) + from.direction * share
            : PlaceOf(to) - to.direction * (1 - share));
    }

    void ShowRise(Grid board, int index)
    {
        var (from, to) = (chain[index], chain[index - 1]);
        if (board.GetElement(_pieces[index]) is not { } view)
            return;
        LevelController.Current?.UpView(view.Object, 1);
        var crosses = from.isOutTeleporter || IsGap(from, -1);
        view.ShowBubbleMove(0);
        if (crosses)
            _crossings.Add(() =>
            {
                if (!view.Exists)
                    return;
                Place(view, PlaceOf(to) + to.direction);
                view.ShowBubbleMove(_time);
            });
    }

    /// <summary>Whether a shaft lies next to the cell, down its path or up.</summary>
    bool IsGap(CellModel cell, int steps) =>
        _gridModel.GetCellAt(cell.row + steps * (int)cell.direction.Y, cell.col + steps * (int)cell.direction.X) is { isShaft: true };

    static Vector2 PlaceOf(CellModel cell) => new(cell.col, cell.row);

    static void Place(Element view, Vector2 place) => TransformUtil.SetPositionXY(view.Object, place.X, place.Y);
}
