using System.Globalization;
using System.Numerics;

namespace Tolmira;

/// <summary>The part of a play after the win: what it earns is stored at once, then the moves that are left turn into bombs and coins.</summary>
public partial class LevelController
{
    const float WinPause = 0.3f, PanelDelay = 0.5f;
    const float LongestFlight = 5;              // seconds; a flight that never arrives must not hold up the game
    const float LeavingSeconds = 0.35f, BoardWay = 14, HouseWay = 400;
    const int DearMoves = 6, DearMoveCoins = 3;

    int movesLeftAtWin;
    bool isWinShown;

    /// <summary>The coins of a skipped bonus; 0 when the top bar has counted them.</summary>
    public int amountAward { get; private set; }

    /// <summary>
    /// When the bonus after a win may begin, in seconds of the game. Setting it asks for so many seconds from now on; the longest wish counts.
    /// </summary>
    internal float jammingTimeDelay { get; set => field = Math.Max(Clock.Now + value, field); }

    int SkippedAward => LevelSetConfig.Current.PassLevelReward
        + Math.Min(movesLeftAtWin, DearMoves) * DearMoveCoins + Math.Max(movesLeftAtWin - DearMoves, 0);

    void OnTargetsMet()
    {
        AddLevelPlayCount();
        if (PlayStep != LevelPlayStep.JammingTime)
        {
            OnLevelSucceed();
            return;
        }
        if (LevelRobot.IsSimulating() && LevelRobot.Instance!.GoOnAfterWin())
            return;
        if (amountAward == 0)
            StartRoutine(EndAWinningGame());
    }

    void OnLevelSucceed()
    {
        movesLeftAtWin = levelLog.moveStepLeft = Math.Max(level.moves, 0);      // the robot may overdraw them
        PlayStep = LevelPlayStep.JammingTime;
        if (!isPlayed)
            PayForPlay(countUnlimited: false);                  // boosters alone have won
        SaveLevelWinData();
        UserConfig.Instance.UnpaidAward = SkippedAward;         // owed to the player until the panel has paid it, even if the game ends before
        CallAfter(WinPause, StopGuideActions);
        GameManager.Instance.GameResult = GameResult.Pass;
        IngameUI.Current?.ShowSkipBtn();
        AfterLastArrival(() =>
        {
            var pause = Math.Max(topBar.Exists ? LevelTopBar.TickedAfter : 0, jammingTimeDelay - Clock.Now);
            if (pause > 0)
                CallAfter(pause, Celebrate);
            else
                Celebrate();
        });
    }

    void Celebrate()
    {
        if (isWinShown)
            return;                                             // the player has skipped the bonus
        ComboWords.PraiseWin();
        SoundManager.Instance?.PlayJammingTimeBGM();
        // Run by the engine, so that skipping the bonus stops it with all else that the engine plans.
        Engine.StartRoutine(Engine.ShowGrandFinalBoom());
    }

    /// <summary>Goes on once the last collected piece has reached the top bar, or after a few seconds.</summary>
    public void AfterLastArrival(Action next)
    {
        if (level.hasAllArrived)
            next();
        else
            StartRoutine(Watch());

        IEnumerator<Wait> Watch()
        {
            var latest = Clock.Now + LongestFlight;
            yield return Wait.Until(() => level.hasAllArrived || Clock.Now >= latest);
            next();
        }
    }

    static void SaveLevelWinData()
    {
        var user = UserConfig.Instance;
        var bridge = BridgeController.Instance;
        user.SetPropertyReward();
        bridge?.TrackingDataGame("level_up",
        [
            new("amount_lose", Text(user.AmountLose)),
            new("amount_buy", Text(user.AmountBuy)),
            new("coin_spend", Text(user.CoinSpend)),
        ]);
        user.Live++;
        user.Star++;
        user.LevelPlay++;
        bridge?.UserPropertyData("lv_user", Text(user.LevelPlay));
        user.AmountLose = 0;
        user.AmountBuy = 0;
        user.CoinSpend = 0;
        GameManager.Instance.CurrLevelStatus?.isPass = true;

        static string Text(IFormattable number) => number.ToString(null, CultureInfo.InvariantCulture);
    }

    IEnumerator<Wait> EndAWinningGame()
    {
        EventManager.ExecuteEvent(LEVEL_WIN_GOT_COIN, topBar.Living?.CoinReward ?? 0);
        yield return Wait.Seconds(PanelDelay);
        ShowWin();
    }

    /// <summary>Ends the end-of-level bonus because the player skips it, and pays for the moves that were left.</summary>
    public void OnHideGrandFinalBoom()
    {
        if (isWinShown)
            return;
        amountAward = SkippedAward;
        Engine.StopRoutines();
        Engine.Object.StopAllActions();
        Engine.RemoveCommandShowGrandFinal();
        Engine.Stop();
        ShowWin();
    }

    // The skip button is still there while the pause before the panel runs: only the first of the two opens it.
    void ShowWin()
    {
        if (isWinShown)
            return;
        isWinShown = true;
        UpdateLevelLogInfo(LevelLogResult.Succ);
        ClearTheScene();
        IngameUI.Current?.HideSkipBtn();
        IngameManager.Instance?.UserInfoShow();
        PopupPanelManager.Current?.Show<WinGamePanel>(PopupPanelShowType.OK);
        SoundManager.Instance?.PlayLevelWinBGM();
        BridgeController.Instance?.TrackingMilestone(KeyTracking.LEVEL_COMPLETE);
    }

    /// <summary>Lets board and top bar leave the picture while the dimming comes, so that nothing vanishes in full light.</summary>
    void ClearTheScene()
    {
        ComboWords.MakeWay();                               // who skips the bonus at once may still be told "You did it!"
        if (board.Exists)
            Leave(board, board.MoveTo(board.LocalPosition - new Vector3(0, BoardWay, 0), LeavingSeconds));
        if (topBar.Exists && topBar.Object.Get<LayoutRect>() is { } house)
            Leave(topBar.Object, house.AnchorTo(house.Anchored - new Vector2(HouseWay, 0), LeavingSeconds));
        if (EffectController.Current?.uiEffectsHolder is { Exists: true } flying)
            flying.Add(new FadeGroup()).FadeTo(0, LeavingSeconds).Then(() => flying.Active = false);

        static void Leave(SceneObject it, Tween way) => way.With(Ease.InBack).Then(() => it.Active = false);
    }
}
