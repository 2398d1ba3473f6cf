namespace Tolmira.Tests.EndToEnd;

/// <summary>
/// Somebody who goes the road as players do: level after level, and between them home with its tasks, its people and its shops.
/// Lessons are followed, lost levels tried again.
/// </summary>
sealed class Traveller : IDisposable
{
    const int DeedsForOneLevel = 3000, MovesOfThePatient = 30;

    /// <summary>The ways on that a panel may have, the best one first.</summary>
    static readonly string[] waysOn = ["Collect", "Continue", "Play now", "PLAY", "RETRY", "Refill", "Do It", "No, thanks", "Close"];

    /// <summary>The counters that open the shops into which a traveller looks at home.</summary>
    static readonly Func<SceneObject>[] shops = [static () => Player.Coins.Object, static () => Player.Home.liveTxt.Object];

    public readonly SortedSet<eTutorial> Lessons = [];
    public readonly List<string> Errors = [];

    readonly Random chance = new(1);
    readonly Player player;
    int sinceLevel, lastShop;

    static UserConfig User => UserConfig.Instance;

    /// <param name="level">The next level to win; what the levels before have brought is built into the house.</param>
    public Traveller(int level)
    {
        player = new(user =>
        {
            Player.Reach(level);
            user.Coin = 1000;
        });
        Log.Written += (kind, text, _) =>
        {
            if (kind >= LogKind.Error)
                Errors.Add($"Level {User.LevelPlay}: {text}");
        };
    }

    public void GoTo(int level)
    {
        while (User.LevelPlay < level)
        {
            var before = User.LevelPlay;
            Next();
            sinceLevel = User.LevelPlay > before ? 0 : sinceLevel + 1;
            Assert.True(sinceLevel < DeedsForOneLevel, $"Level {before} is never won; {Scenes.Current} shows {Scenes.Find<PopupPanel>()?.Object.Name}, lesson {TutorialManager.Instance!.eTutorial}.");
        }
    }

    void Next()
    {
        if (TutorialManager.Instance is { isRunningTut: true } lesson)
            Follow(lesson);
        else if (Scenes.FindAll<PopupPanel>() is [.., var panel])
            GoOn(panel);
        else if (HouseStory.Current is { IsTelling: true })
            player.HearOut();
        else if (HomeUI.Current.Exists && MapManager.Instance is { IsShowing: false })
            LookRound();
        else if (LevelController.Current is { } play && play.IsOperatable(true))
            Move(play);
        player.Wait(0.2f);
    }

    void Follow(TutorialManager lesson)
    {
        Lessons.Add(lesson.eTutorial);
        if (lesson.CtrlList is [var bomb])
        {
            lesson.TutorialDone();
            Engine.Instance.TriggerBombByClick(bomb);
        }
        else if (lesson.CtrlList is [var one, var other])
            Swap(LevelController.Current!, one, other);
        else
        {
            player.stage.Press(Camera.Main!.ToScreen(lesson.tutorialUI.rim.Object.Position));
            player.Wait(0.05f);
            player.stage.Release();
            player.Wait(0.5f);
            if (LevelBottomBar.Current is { activeProp: not PropsType.None } bar)
                bar.UsingProps(LevelController.Current!.level.currentGrid.ActiveCells().First(cell => cell.CanUseProp(bar.activeProp)));
        }
    }

    void GoOn(PopupPanel panel)
    {
        var buttons = panel.Object.GetAllBelow<Button>();
        foreach (var way in waysOn)
        {
            if (buttons.Find(button => button.Object.Name == way) is not { } button)
                continue;
            player.Press(button.Object, wait: 0.3f);
            return;
        }
    }

    void LookRound()
    {
        if (lastShop != User.LevelPlay && User.LevelPlay % 3 == 0)
        {
            lastShop = User.LevelPlay;
            player.Press(shops[User.LevelPlay / 3 % shops.Length](), wait: 0.5f);
        }
        else if (MissionPanel.IsActiveNotification())
            player.Press("tasks", wait: 2.5f, ifThere: true);           // until all that is done is ticked off
        else
            player.Press("Play", wait: 1, ifThere: true);
    }

    void Move(LevelController play)
    {
        if (User.Live < 2)
            User.Live = 5;                              // as if a day had gone by
        if (play.level.moves < 3 && sinceLevel > 300 && chance.Next(3) == 0)        // else a fresh board may be kinder
            play.level.moves = MovesOfThePatient;
        if (chance.Next(8) == 0 && Engine.Instance.GetAllSwapablePairs(play.level.currentGrid.activeRange) is [_, ..] swaps)
        {
            var any = swaps[chance.Next(swaps.Count)];
            Swap(play, any.activeCell, any.passiveCell);
        }
        else
            LevelRobot.DoSimSwap(play);
    }

    static void Swap(LevelController play, CellModel one, CellModel other)
    {
        (play.swapActiveCell, play.swapPassiveCell) = (one, other);
        play.DoSwap();
    }

    public void Dispose() => player.Dispose();
}
