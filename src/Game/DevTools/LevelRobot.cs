namespace Tolmira;

/// <summary>
/// Plays levels by itself, as a patient player would: it takes the best move it sees, and goes on to the next level when
/// told to. The game asks <see cref="IsSimulating"/> where it would otherwise wait for the player.
/// </summary>
public class LevelRobot : Component
{
    const float FirstMoveDelay = 1.2f, RestartDelay = 4, MostTimeScale = 2;

    static readonly StageLocal<LevelRobot?> instance = new();

    /// <summary>Seconds between the board's rest and the next move.</summary>
    public float stepTime = 0.5f;

    /// <summary>Whether the robot goes on to the next level after each one.</summary>
    public bool simNextLevel;

    /// <summary>Whether the robot keeps playing when the moves are used up.</summary>
    public bool isInvincible;

    /// <summary>The panel on which a developer switches the robot; null without one.</summary>
    internal LevelRobotPanel? panel;

    int levelIndex;
    bool isSimulating;
    Routine? playing;

    public static LevelRobot? Instance => instance.Value.Living;

    /// <summary>How fast the game runs while the robot plays: 0 stands still, 0.5 is the usual speed, 1 twice that.</summary>
    public float speed { get; private set; } = 0.5f;

    public static bool IsSimulating() => Instance is { isSimulating: true };

    protected override void WhenCreated()
    {
        instance.Value = this;
        Object.Keep();
        EventManager.RegisterEvent(LevelController.LEVEL_DOSTART_EVENT, OnLevelStarted);
    }

    protected override void WhenDestroyed() => EventManager.UnregisterEvent(LevelController.LEVEL_DOSTART_EVENT, OnLevelStarted);

    public void Play()
    {
        RefreshCurrentSimLvIndex();
        isSimulating = true;
        SetTimeScale(speed);
        OnLevelStarted();
    }

    public void Stop()
    {
        isSimulating = false;
        Clock.Scale = 1;
        panel?.Refresh();
    }

    public void SetTimeScale(float value)
    {
        speed = value;
        if (isSimulating)
            Clock.Scale = MostTimeScale * value;
    }

    public bool HasNextLevel() => !simNextLevel || levelIndex + 1 < GameConfig.Instance.levelIdList.Count;

    /// <summary>Finds the player's level in the list of all. While it is none of them, as on a test board, the robot keeps its place there.</summary>
    public void RefreshCurrentSimLvIndex()
    {
        if (GameConfig.Instance.levelIdList.IndexOf(UserConfig.Instance.LevelPlay) is >= 0 and var index)
            levelIndex = index;
    }

    /// <summary>Plays the level again, or the next one.</summary>
    public void RestartSimLv()
    {
        if (simNextLevel)
            levelIndex++;
        if (levelIndex >= GameConfig.Instance.levelIdList.Count)
            TolmiraDebug.LogError("All level run over...");
        else
            Goto(levelIndex);
    }

    /// <summary>Plays the level again, or the next one, after a pause in which the end of the last play can be seen.</summary>
    public void SimRestartLv() => CallAfter(RestartDelay, RestartSimLv);

    /// <summary>Leaves this level for the next one, won or not.</summary>
    public void PlayNextLevel()
    {
        RefreshCurrentSimLvIndex();
        if (levelIndex + 1 < GameConfig.Instance.levelIdList.Count)
            Goto(levelIndex + 1);
    }

    public void AutoReplayCurLevel()
    {
        RefreshCurrentSimLvIndex();
        Goto(levelIndex);
    }

    void Goto(int index)
    {
        playing?.Stop();
        UserConfig.Instance.Visit(GameConfig.Instance.levelIdList[levelIndex = index]);
        GameManager.Instance.GotoLevelScene(UserConfig.Instance.LevelPlay);
    }

    /// <summary>
    /// Goes on when a won level has played its bonus, or the moves are used up. Answers false when the robot leaves the rest to the player.
    /// </summary>
    public bool GoOnAfterWin()
    {
        if (HasNextLevel())
            SimRestartLv();
        else
            Stop();
        return isSimulating;
    }

    void OnLevelStarted()
    {
        panel?.Refresh();
        playing?.Stop();
        if (isSimulating)
            playing = StartRoutine(PlayLevel());
    }

    IEnumerator<Wait> PlayLevel()
    {
        yield return Wait.Seconds(FirstMoveDelay);
        while (isSimulating && LevelController.Current is { level.isComplete: false } scene)
        {
            if (!Engine.Instance.isRoundRunning && scene.level.moves <= 0 && !isInvincible)
            {
                GoOnAfterWin();
                yield break;
            }
            if (scene.IsOperatable(false) || isInvincible && scene.IsOperableBasically())
            {
                yield return Wait.Seconds(stepTime);
                DoSimSwap(scene);
            }
            yield return Wait.Frame;
        }
    }

    public static void DoSimSwap(LevelController scene)
    {
        var board = scene.level.currentGrid;
        if (Engine.Instance.GetAllSwapablePairs(board.activeRange) is not { } swaps)
        {
            if (board.BombToTap is { } bomb)
                Engine.Instance.TriggerBombByClick(bomb);
            return;
        }
        var best = Best(swaps, scene.level) ?? (scene.swapHintPair = swaps[Chance.Int(0, swaps.Count)]);
        scene.swapActiveCell = best.activeCell;
        scene.swapPassiveCell = best.passiveCell;
        scene.DoSwap();
    }

    /// <summary>
    /// Chooses the robot's swap: a strong combination first, then the best match that serves a target; null when one is as good as another.
    /// </summary>
    public static SwapablePair? Best(List<SwapablePair> swaps, LevelModel level)
    {
        return swaps[0].type > SwapType.Normal ? swaps[0] : swaps.Find(swap => Serves(swap.activeMatchInfo) || Serves(swap.passiveMatchInfo));

        bool Serves(MatchInfo? match) => match is not null && AI.Instance.EstimateEliminateResult(match.matchCells, level) != EliminateResult.None;
    }
}
