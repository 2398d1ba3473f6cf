using System.Numerics;

namespace Tolmira;

/// <summary>A swap as the player sees it, and what the first move of a play costs.</summary>
public partial class LevelController
{
    bool isSwapping, isPlayCountAdded;

    /// <summary>Swaps the two chosen cells; an invalid swap goes back and costs nothing.</summary>
    public void DoSwap()
    {
        CellModel active = swapActiveCell!, passive = swapPassiveCell!;
        var (moving, other) = (ViewsOf(active), ViewsOf(passive));
        if (level.currentGrid.IsBorderBlock(active, passive))
        {
            moving.Bounce(Way(active, passive));
            EndSwap();
            SoundManager.Instance?.SwapFail();
            Tell(active, passive, success: false);
            return;
        }
        TutorialManager.Instance?.TutorialDone();
        HideSwapHintAim();
        isSwapping = true;
        var pair = Engine.TrySwapping(active, passive);
        Tell(active, passive, pair is not null);
        moving.Move(true, Way(active, passive));
        moving.BringForward(this);
        other.Move(false, Way(passive, active));
        CallAfter(GameConfig.SWAP_TIME, () => OnSwapDone(active, passive, pair));
        ShowSwapEffect(active, passive);
        if (pair is null)
            SoundManager.Instance?.SwapFail();
        else
            SoundManager.Instance?.SwapAction();
    }

    void Tell(CellModel active, CellModel passive, bool success) =>
        OperationEvent?.Invoke(new(OperationType.Exchange, active.row, active.col, passive.row, passive.col, success));

    void OnSwapDone(CellModel active, CellModel passive, SwapablePair? pair)
    {
        var (moving, other) = (ViewsOf(active), ViewsOf(passive));
        ExchangePlaces(moving, other);
        if (pair is null)
        {
            moving.ResetOrder(currGridView);
            moving.Move(false, Way(passive, active));
            other.Move(true, Way(active, passive));
            other.BringForward(this);
            CallAfter(GameConfig.SWAP_TIME, () => OnSwapReturned(active, passive));
            ShowSwapEffect(active, passive);
            return;
        }
        moving.Rest();
        other.Rest();
        Engine.DoSwapping(pair);
        ModelBinder.OnPropChanged(nameof(ModelPropKey.SuccessfulSwitch), null, 0);
        EndSwap();
        TakeMove();
    }

    void OnSwapReturned(CellModel active, CellModel passive)
    {
        var (moving, other) = (ViewsOf(active), ViewsOf(passive));
        ExchangePlaces(moving, other);
        moving.Rest();
        other.Rest();
        other.ResetOrder(currGridView);
        ShowSwapHintAnim();
        EndSwap();
    }

    void EndSwap()
    {
        swapActiveCell = swapPassiveCell = null;
        isSwapping = false;
    }

    void TakeMove()
    {
        level.moves--;
        IngameUI.Current?.OfferHelp(level.moves);
        if (level.moves < level.originalMoves)
            AddLevelPlayCount();
        if (!isPlayed && !IsDecided)                    // the player may have left while the swap was still on its way
            PayForPlay(countUnlimited: false);
    }

    public void AddLevelPlayCount()
    {
        if (isPlayCountAdded)
            return;
        isPlayCountAdded = true;
        GameManager.Instance.CurrLevelStatus?.playCount += 1;
    }

    static Vector2 Way(CellModel from, CellModel to) => new(to.col - from.col, to.row - from.row);

    // The animations have carried each piece to the other's cell.
    static void ExchangePlaces(CellViews one, CellViews other)
    {
        if (one.Piece is { Object: var first } && other.Piece is { Object: var second })
        {
            var (at, to) = (first.LocalPosition, second.LocalPosition);
            first.LocalPosition = at with { X = to.X, Y = to.Y };
            second.LocalPosition = to with { X = at.X, Y = at.Y };
        }
        Cover(one);
        Cover(other);

        static void Cover(CellViews views)
        {
            if (views is { Piece: { } piece, Cover: { } cover })
                cover.Object.LocalPosition = cover.Object.LocalPosition with { X = piece.Object.LocalPosition.X, Y = piece.Object.LocalPosition.Y };
        }
    }

    static void ShowSwapEffect(CellModel one, CellModel other) => EffectController.Current?.ShowEffectAndDestroy(
        "Effects/Particle/brick_change/brick_move", new((one.col + other.col) * 0.5f, (one.row + other.row) * 0.5f, 0), 0, 0.5f,
        rotation: one.col == other.col ? 90 : 0);

    /// <summary>Takes a life and the chosen boosters with the first move; a level left before that costs nothing.</summary>
    void PayForPlay(bool countUnlimited)
    {
        isPlayed = true;
        var user = UserConfig.Instance;
        if (GameManager.Instance.CurrLevelStatus is not { IsLifeFree: true } && !user.EndlessLives.Runs && user.Live > 0)
        {
            user.Live--;
            HasTakenLife = true;
        }
        PayForBoosters(countUnlimited);
    }

    /// <summary>Takes from the player's stock the boosters that are on the board now.</summary>
    static void PayForBoosters(bool countUnlimited)
    {
        if (GameManager.Instance.CurrLevelStatus?.Boosters is not { } boosters)
            return;
        foreach (var chosen in boosters.Where(static chosen => chosen.IsOnBoard))
        {
            if (chosen.Costs)
                chosen.Booster.Amount--;
            if (chosen.Costs || countUnlimited)
                UserConfig.Instance.AmountPropUsed++;
        }
        boosters.RemoveAll(static chosen => chosen.IsOnBoard);
    }
}
