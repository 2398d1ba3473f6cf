using System.Numerics;

namespace Tolmira;

/// <summary>A swap as the player sees it, and what the first move of a play costs.</summary>
public partial class LevelController
{
    const float SwapTime = 0.167f;
    const int FirstMissingLife = 4;

    bool isSwapping, isPlayCountAdded;
    SwapablePair? currPair;
    Vector2 swapDirection;

    /// <summary>Swaps the two chosen cells; an invalid swap goes back and costs nothing.</summary>
    public void DoSwap()
    {
        CellModel active = swapActiveCell!, passive = swapPassiveCell!;
        swapDirection = new(passive.col - active.col, passive.row - active.row);
        var (moving, other) = (ViewsOf(active), ViewsOf(passive));
        if (level.currentGrid.IsBorderBlock(active, passive))
        {
            moving.Piece?.ShowBorderBlockAnim(swapDirection);
            moving.Cover?.ShowBorderBlockAnim(swapDirection);
            swapActiveCell = swapPassiveCell = null;
            SoundManager.Instance.Living?.SwapFail();
            return;
        }
        TutorialManager.Instance?.TutorialDone();
        HideSwapHintAim();
        isSwapping = true;
        currPair = Engine.TrySwapping(active, passive);
        moving.Move(true, swapDirection);
        moving.BringForward(this);
        other.Move(false, -swapDirection);
        CallAfter(SwapTime, () => OnSwapDone(false));
        ShowSwapEffect(active, passive);
        if (currPair is null)
            SoundManager.Instance.Living?.SwapFail();
        else
            SoundManager.Instance.Living?.SwapAction();
    }

    void OnSwapDone(bool reverse)
    {
        if (swapActiveCell is not { } active || swapPassiveCell is not { } passive)
            return;
        var (moving, other) = (ViewsOf(active), ViewsOf(passive));
        ExchangePlaces(moving, other);
        if (reverse)
        {
            moving.Rest();
            other.Rest();
            other.ResetOrder(currGridView);
            ShowSwapHintAnim();
            EndSwap();
        }
        else if (currPair is { } pair)
        {
            moving.Rest();
            other.Rest();
            Engine.DoSwapping(pair);
            ModelBinder.OnPropChanged(nameof(ModelPropKey.SuccessfulSwitch), null, 0);
            EndSwap();
            TakeMove();
        }
        else
        {
            moving.ResetOrder(currGridView);
            moving.Move(false, -swapDirection);
            other.Move(true, swapDirection);
            other.BringForward(this);
            CallAfter(SwapTime, () => OnSwapDone(true));
            ShowSwapEffect(active, passive);
        }
    }

    void EndSwap()
    {
        swapActiveCell = swapPassiveCell = null;
        currPair = null;
        isSwapping = false;
    }

    void TakeMove()
    {
        level.moves--;
        IngameUI.Current.Living?.OfferHelp(level.moves);
        if (level.moves < level.originalMoves)
            AddLevelPlayCount();
        if (!isPlayed)
            PayForPlay(countUnlimited: false);
    }

    public void AddLevelPlayCount()
    {
        if (isPlayCountAdded)
            return;
        isPlayCountAdded = true;
        GameManager.Instance.CurrLevelStatus?.playCount += 1;
    }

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

    static void ShowSwapEffect(CellModel one, CellModel other) => EffectController.Current.Living?.ShowEffectAndDestroy(
        "Effects/Particle/brick_change/brick_move", new Vector3((one.col + other.col) * 0.5f, (one.row + other.row) * 0.5f, 0), 0, 0.5f, 1, null, null, one.col == other.col ? 90 : 0);

    /// <summary>The first move takes a life and the boosters that were chosen; a level left before it costs nothing.</summary>
    void PayForPlay(bool countUnlimited)
    {
        isPlayed = true;
        var user = UserConfig.Instance;
        if (user.TimeHeartInfinity <= 0 && user.Live > 0)
        {
            user.Live--;
            if (user.Live == FirstMissingLife)
                StoredDate.Set("LastTimeResetHearth", secondsAgo: (int)(Clock.Now - user.startTimeResetHeart));
        }
        var (first, second, third) = (user.TimeStartProp1Infinity <= 0, user.TimeStartProp2Infinity <= 0, user.TimeStartProp3Infinity <= 0);
        if (first)
            user.AmountProp1 -= user.amountBooster1Used;
        if (second)
            user.AmountProp2 -= user.amountBooster2Used;
        if (third)
            user.AmountProp3 -= user.amountBooster3Used;
        user.AmountPropUsed += (first || countUnlimited ? user.amountBooster1Used : 0)
            + (second || countUnlimited ? user.amountBooster2Used : 0)
            + (third || countUnlimited ? user.amountBooster3Used : 0);
        user.ForgetChosenBoosters();
    }
}
