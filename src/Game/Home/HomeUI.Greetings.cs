namespace Tolmira;

/// <summary>What greets the player at home, one thing after the other: the letter about a new room, and at most one popup after a level.</summary>
public partial class HomeUI
{
    const float LongNotice = 20, BetweenGreetings = 1.2f;

    Routine? greeting;

    static bool IsFree => GameManager.Instance.IsActiveMapScene() && !MapManager.IsBusy
        && MapManager.Instance is not { IsTurningDay: true } && TutorialManager.Instance is not { isRunningTut: true };

    /// <summary>Greets the player as soon as nothing else has their attention.</summary>
    /// <param name="greets">Shows the greeting, and answers whether the others have to wait for it.</param>
    public void Greet(IOrderActionType type, Func<bool> greets)
    {
        OrderActionManager.RegisterAction(new Greeting(type, greets));
        if (greeting is not { Running: true })
            greeting = StartRoutine(GreetWhenFree());
    }

    static IEnumerator<Wait> GreetWhenFree()
    {
        for (var pause = 0f; !OrderActionManager.IsEmpty; pause = BetweenGreetings)
        {
            do
            {
                yield return Wait.Until(static () => IsFree);
                yield return Wait.Seconds(pause);
                yield return Wait.Until(static () => !FlyPropsManager.IsFlying);        // a panel would hide the counters that rewards fly to
            }
            while (!IsFree);                                // the player has begun something meanwhile
            OrderActionManager.ExecuteActions();
        }
    }

    /// <summary>Begins a lesson or the greetings, because the player has come home from a level and the loading screen has gone.</summary>
    public void Enter()
    {
        OnStart(eIOHome.None);
        if (User is { LevelPlay: 2, Star: > 0 })
            TutorialManager.Instance?.CheckActive(true);
        if (TutorialManager.Instance is { isRunningTut: true })
            return;
        if (User.amountPlay > 0)
            OpenByItself();
        Greet(IOrderActionType.End, Talk);
    }

    /// <summary>Lets at most one popup open by itself, as soon as nothing else has the player's attention.</summary>
    public void OpenByItself() => Greet(IOrderActionType.DailyBonus, OpenOne);

    /// <summary>
    /// Greets the player when the game has opened, or has been open all night. Who has won all levels never comes home from one, and gets the day's
    /// gift all the same.
    /// </summary>
    public void BeginDay()
    {
        if (User.amountPlay > 0)
            OpenByItself();
        else if (HasWonAll)
            Greet(IOrderActionType.DailyBonus, OpenDailyBonus);
    }

    /// <summary>Says that the old progress is lost; at once, because it can be read beside the first lesson.</summary>
    static void TellOfLoss() =>
        PromptInfo.Current?.ShowPrompt($"Your progress could not be read, so a new game begins. The old files are kept in {Desktop.DataFolder}", LongNotice);

    /// <summary>
    /// Gives the player the new booster, and answers whether it is to be explained before the level: once in a run, until it was used.
    /// </summary>
    static bool GiveFirstBoosters()
    {
        if (Booster.New is not { IsTried: false } booster)
            return false;
        booster.GiveFirst();
        return booster.IsAtStart && User.explainedBooster != booster;
    }

    static bool OpenDailyBonus()
    {
        var isDue = User.CheckDailybonus();
        if (isDue)
            Popups?.Show<DailyBonusUI>(PopupPanelShowType.OK);
        return isDue;
    }

    /// <summary>
    /// Opens the first popup that is due: the day's bonus, the next level's booster, the day's offer, the tasks or the rating. A booster that has
    /// to wait for the bonus is given by the play button.
    /// </summary>
    bool OpenOne()
    {
        const int oneIn = 5, playsUntilRating = 6;
        if (OpenDailyBonus())
            return true;
        if (Booster.New?.GiveFirst() is { } award)
            Rewards.Show([award]);
        else if (bestDeal.Active && User.isFirstShowDailyPack && Chance.Int(0, oneIn) == 0)
        {
            User.isFirstShowDailyPack = false;
            Popups?.Show<DailyPackPanel>(PopupPanelShowType.OK);
        }
        else if (User is { curDayTask: 1, SHOW_TASK_DAY_1: 0 } && CheckActiveNotiMission())
        {
            PressedMissionBtn();
            if (User.amountPlay == playsUntilRating)
                User.amountPlay--;                          // the rating waits for the next time
        }
        else if (User is { amountPlay: playsUntilRating, HaveRate: 0 } && GameConfig.IsNetworkConnected()
            && BridgeController.Instance?.HasPage(CommunityPage.Rate) == true)
        {
            User.amountPlay = 0;
            Popups?.Show<RateGamePanel>(PopupPanelShowType.OK);
        }
        else
            return false;
        return true;
    }

    /// <summary>
    /// Lets Maru say something about how the level went. After some wins, or with nothing to say about it, she passes on what a neighbour remembers
    /// of the house.
    /// </summary>
    static bool Talk()
    {
        const int winsPerMemory = 3;
        if (!FeedbackConfig.Current.CanPlayFeedback())
            return false;
        var line = TalkConfig.Current.GetItem(FeedbackConfig.Current.GetEnterMapCutsceneId()) is { } comment ? new LineBehaviour(comment) : null;
        var remembers = line is null || GameManager.Instance.GameResult == GameResult.Pass && Chance.Int(0, winsPerMemory) == 0;
        if (remembers && EventConfig.Current.Tell(User) is { } memory)
            line = new(memory);
        if (line is not null)
            MapManager.Instance?.characterController.behaviour.Add(line);
        return false;
    }
}
