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
    const float SidestepTime = 0.6f;

    static readonly Curve descent = Motions.Smooth((0, 0), (1, 1));

    readonly Grid? board = Shown;
    readonly GridModel gridModel = Engine.grid;
    readonly ElementModel[] pieces = [.. chain.Select(static cell => cell.element!)];
    readonly List<Action> crossings = [];
    readonly float descentTime = MathF.Min((chain.Count - 1) * GameConfig.SWAP_TIME, LongestDescent);
    Element? descending;
    float time;

    public override void Start()
    {
        foreach (var piece in pieces)
            piece.isMoving = true;              // nothing slides away meanwhile
        if (board.Exists)
        {
            descending = board.GetElement(pieces[0]);
            for (var i = 1; i < chain.Count; i++)
                ShowRise(board, i);
        }
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        time += deltaTime;
        if (time > ANIM_CLIMBER_MOVE_TIME)
        {
            Done();
            return;
        }
        if (descending.Exists)
            ShowDescent(descending);
        if (time < CrossingTime || crossings.Count == 0)
            return;
        foreach (var cross in crossings)
            cross();
        crossings.Clear();
    }

    public override void Done()
    {
        for (var i = pieces.Length - 1; i > 0; i--)
            pieces[i].SwapMinPosWeights(pieces[i - 1]);
        for (var i = 1; i < pieces.Length; i++)
            Settle(pieces[i], chain[i - 1]);
        Settle(pieces[0], chain[^1]);
        base.Done();
    }

    void Settle(ElementModel piece, CellModel cell)
    {
        piece.isMoving = false;
        Engine.ReplaceCellElement(cell, piece);
        if (board.Living?.GetElement(piece) is not { } view)
            return;
        view.ResetPosition();
        view.AdjustZOrder(board!);
        view.ShowStillAnim();
    }

    void ShowDescent(Element view)
    {
        var way = descent.At(time / descentTime) * (chain.Count - 1);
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
        if (board.GetElement(pieces[index]) is not { } view)
            return;
        LevelController.Current?.UpView(view.Object, 1);
        var crosses = from.isOutTeleporter || IsGap(from, -1);
        view.ShowBubbleMove(0);
        if (!crosses && to.col != from.col)
            view.Object.RunAction(new TolmiraMoveTo(SidestepTime, new(to.col, from.row, view.Object.LocalPosition.Z), false));
        if (crosses)
            crossings.Add(() =>
            {
                if (!view.Exists)
                    return;
                Place(view, PlaceOf(to) + to.direction);
                view.ShowBubbleMove(time);
            });
    }

    /// <summary>Whether a shaft lies next to the cell, down its path or up.</summary>
    bool IsGap(CellModel cell, int steps) =>
        gridModel.GetCellAt(cell.row + steps * (int)cell.direction.Y, cell.col + steps * (int)cell.direction.X) is { isShaft: true };

    static Vector2 PlaceOf(CellModel cell) => new(cell.col, cell.row);

    static void Place(Element view, Vector2 place) => TransformUtil.SetPositionXY(view.Object, place.X, place.Y);
}
