namespace Tolmira;

/// <summary>What follows a round: the win, a shuffle, the loss, or the player's next move.</summary>
public partial class LevelController
{
    const int MovesOfAdvert = 5;
    const float ClockSeen = 0.7f;               // seconds for an alarm clock to sink down before the next panel covers the board

    ShuffleCmd? shuffleCmd;
    bool isFirstMove = true;

    public bool MeetGameOverCondition() => level.moves <= 0 || LevelFailState != LevelFailReason.None;

    void OnEngineStateChange(EngineState state)
    {
        if (state == EngineState.RoundRunning)
        {
            StopGuideActions();
            level.SetupGenerators(Engine.round.isSwapDoneThisRound, PlayStep != LevelPlayStep.Start);
        }
        else if (state == EngineState.RoundEnded)
        {
            elemMoveSpeedController.Reset();
            OnRoundEnded();
        }
    }

    // The first case that fits decides: the last move may still win.
    void OnRoundEnded()
    {
        if (PlayStep == LevelPlayStep.Ended)
            return;
        if (level.isComplete)
            OnTargetsMet();
        else if (!Engine.CheckSwappable() && !level.currentGrid.HasAnyTriggerableElement && !DoShuffle())
            OnNoMovePossible();
        else if (MeetGameOverCondition())
        {
            if (!LevelRobot.IsSimulating())
                OnLevelFail();
        }
        else
            OnNextMove();
    }

    /// <summary>
    /// Gives the player the next move. Chosen boosters come even during a tutorial; bombs still to be placed, hints and guides wait for its end.
    /// </summary>
    void OnNextMove()
    {
        if (GameManager.Instance.GameResult == GameResult.Fail)
            PlayOn();
        var isTaught = TutorialManager.Instance is { } lessons && (lessons.isRunningTut || lessons.CheckActive(isFirstMove));
        isFirstMove = false;
        if (!UseStartProps() && !isTaught && !AddElementFromBufferToBoard())
            StartGuideActions();
    }

    /// <summary>Rearranges a board without a move, if need be with the cells behind curtains.</summary>
    bool DoShuffle()
    {
        var cells = Engine.Shuffle();
        if (cells.Count == 0)
        {
            Engine.round.shuffleType = ShuffleType.ContainCellsUnderCurtains;
            cells = Engine.Shuffle();
            Engine.round.shuffleType = ShuffleType.Normal;
        }
        if (cells.Count == 0)
            return false;
        shuffleCmd = new(cells);
        shuffleCmd.DoneEvent += _ => shuffleCmd = null;
        shuffleCmd.Start();
        levelLog.shuffleCount++;
        OperationEvent?.Invoke(new(OperationType.Shuffle));
        return true;
    }

    /// <summary>Ends a play in which no move is possible: the player can only use a booster, or leave through the menu.</summary>
    void OnNoMovePossible()
    {
        GameManager.Instance.GameResult = GameResult.Fail;
        UpdateLevelLogInfo(LevelLogResult.Failed);
        AddLevelPlayCount();
        SoundManager.Instance?.PlayLevelFailBGM();
        IngameUI.Current?.settingBtn.Active = true;         // the first level hides its menu until now
        PromptInfo.Current?.ShowPrompt("No move is possible on this board. The menu leads home.", 6);
    }

    /// <summary>Goes on with a play that had no move left, because a booster has helped.</summary>
    static void PlayOn()
    {
        GameManager.Instance.GameResult = GameResult.Start;
        PromptInfo.Current?.PromptFinished();
        SoundManager.Instance?.PlayLevelContinue();
    }

    /// <summary>Ends the play as if no move were left, for developers.</summary>
    public void CheatRestart() => OnNoMovePossible();

    /// <summary>Ends the play because the player leaves: what still falls decides nothing any more.</summary>
    public void GiveUp()
    {
        PlayStep = LevelPlayStep.Ended;
        BridgeController.Instance?.TrackingDataGame("Lose");
        UserConfig.Instance.AmountLose++;
        if (GameManager.Instance.GameResult == GameResult.Fail)
            return;                                         // it was lost before
        GameManager.Instance.GameResult = GameResult.Quit;
        UpdateLevelLogInfo(isPlayed ? LevelLogResult.QuitLevel : LevelLogResult.QuitLevelWithoutSwap);
    }

    void OnLevelFail()
    {
        PlayStep = LevelPlayStep.Ended;
        GameManager.Instance.GameResult = GameResult.Fail;
        levelLog.failedCount++;
        UserConfig.Instance.AmountLose++;
        AfterLastArrival(() => CallAfter(0.5f, OfferMoreMoves));
    }

    /// <summary>Offers more moves after a loss; without an offer in the table the retry follows at once.</summary>
    void OfferMoreMoves()
    {
        TolmiraDebug.LogFormat("Show Add five box");
        if (AddMovesConfig.Instance.GetAddMovesData(1) is null)
            OnAddFiveLevelHide(null);
        else
            PopupPanelManager.Current?.Show<AddFiveStep>(PopupPanelShowType.OK);
    }

    /// <summary>Grants more moves, from the offer after a loss or, without data, for an advert during play.</summary>
    public void OnConfirmAddFive(AddMovesData? addMovesData)
    {
        level.moves += addMovesData?.AddMove ?? MovesOfAdvert;
        LevelFailState = LevelFailReason.None;
        currGridView?.GetShip()?.CountMoves();
        if (addMovesData is null)
            Engine.TryTriggerClockCountUp(MovesOfAdvert);
        else
            levelLog.addFiveStep++;                         // the clocks count up once the offer has closed
    }

    /// <summary>Called when the offer of more moves after a loss has closed, taken or not.</summary>
    public void OnAddFiveLevelHide(AddMovesData? addData)
    {
        if (addData is null || MeetGameOverCondition())
        {
            SoundManager.Instance?.PlayLevelFailBGM();
            if (PlayClockTimeOverAnim())
                CallAfter(ClockSeen, AskForRetry);
            else
                AskForRetry();
            return;
        }
        PlayStep = LevelPlayStep.Playing;
        GameManager.Instance.GameResult = GameResult.Start;
        Engine.TryTriggerClockCountUp(addData.AddMove);
        GiveAddFiveAwards(addData.AddBoosters);
        AddElementFromBufferToBoard();
        if (Engine.isStable)
            StartGuideActions();
    }

    static void AskForRetry() =>
        PopupPanelManager.Current?.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(haveTutorial: false, isReplay: true));

    /// <summary>Lets the alarm clocks in view whose time is up sink down. Answers whether there are any.</summary>
    public bool PlayClockTimeOverAnim()
    {
        var rung = Engine.GetActiveCells(level.currentGrid, static cell => cell.element is { type: ElementType.Clock, subType: <= 0 }, false, int.MaxValue);
        foreach (var cell in rung ?? [])
            ViewsOf(cell).Piece?.ShowAnim("Over_over");
        return rung is not null;
    }

    void UpdateLevelLogInfo(LevelLogResult result)
    {
        if (!GameManager.Instance.isLevelScene())
            return;
        levelLog.targetInfo = string.Join(';', level.targets.Select(
            static target => $"{(int)target.type}.{(target.isComplete ? target.numReq : target.numElim)}.{target.numReq}"));
        levelLog.result = result;
        levelLog.challengeCount = GameManager.Instance.CurrLevelStatus?.playCount ?? 0;
        levelLog.coinObtained = topBar.Living?.CoinReward ?? 0;
        levelLog.timePassed = GameManager.Instance.CurrSceneTimeCount;
        levelLog.moveStepLeft = Math.Max(levelLog.moveStepLeft, level.moves);
    }
}
