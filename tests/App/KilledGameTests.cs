namespace Tolmira.Tests.App;

/// <summary>The plug is pulled after every single frame: what the player had won or paid by then is whole at the next start.</summary>
public sealed class KilledGameTests : IDisposable
{
    readonly ReturningPlayer next = new();
    readonly string folder = Directory.CreateTempSubdirectory("tolmira-killed").FullName;
    readonly List<string> states = [];          // the player's file after each change, as a killed game would have left it

    public void Dispose()
    {
        next.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_win_is_never_half_kept(bool skipsBonus)
    {
        using var player = new Player(user => user.Live = 3, folder, ReturningPlayer.FirstDay);
        GameManager.Instance.GotoLevelScene(1);
        player.WaitFor(() => LevelController.Current?.IsOperatable(true) == true);
        var play = LevelController.Current!;
        play.level.targets.ForEach(target => target.AddNumElim(target.numReq));
        LevelRobot.DoSimSwap(play);
        Watch(player, () => Scenes.Find<WinGamePanel>().Exists, () =>
        {
            if (skipsBonus && play.PlayStep == LevelPlayStep.JammingTime)
                play.OnHideGrandFinalBoom();
        });
        Assert.Equal(LevelLogResult.Succ, play.levelLog.result);
        Scenes.Find<WinGamePanel>()!.OnClose();
        Watch(player, () => GameManager.Instance.IsActiveMapScene());

        var (least, final) = (2000 + LevelSetConfig.Current.PassLevelReward, UserConfig.Instance.Coin);
        Assert.InRange(least, 2001, final);
        Assert.InRange(states.Count, 3, 100);
        foreach (var state in states)
        {
            File.WriteAllText(next.FileOf("player.json"), state);
            for (var start = 0; start < 2; start++)
                next.Run(ReturningPlayer.FirstDay.AddSeconds(60), me =>
                {
                    if (me.LevelPlay == 1)
                        Assert.Equal((2000, 0), (me.Coin, me.Star));
                    else
                        Assert.Equal((2, 1, 3), (me.LevelPlay, me.Star, me.Live));
                    if (me.LevelPlay == 2)
                        Assert.InRange(me.Coin, least, final);
                });
        }
    }

    [Fact]
    public void Who_watches_the_bonus_gets_what_a_killed_game_would_owe()
    {
        using var player = new Player();
        UserConfig.Instance.UnpaidAward = 80;
        PopupPanelManager.Current!.Show<WinGamePanel>(PopupPanelShowType.OK);
        player.Wait(1);
        Assert.Equal((2080, 0), (UserConfig.Instance.Coin, UserConfig.Instance.UnpaidAward));
        Assert.Equal("+80", Scenes.Find<WinGamePanel>()!.goldTxt.Value);
    }

    /// <summary>
    /// A player who skips the bonus gets the coins that were counted by then, also when many bombs have brought more than the moves that were left.
    /// </summary>
    [Fact]
    public void Who_leaves_the_bonus_keeps_the_coins_that_were_counted()
    {
        using var player = new Player(null, folder, ReturningPlayer.FirstDay);
        GameManager.Instance.GotoLevelScene(1);
        player.WaitFor(() => LevelController.Current?.IsOperatable(true) == true);
        var play = LevelController.Current!;
        play.level.moves = 1;
        play.level.targets.ForEach(target => target.AddNumElim(target.numReq));
        LevelRobot.DoSimSwap(play);
        player.WaitFor(() => LevelTopBar.Current!.CoinReward > 0);
        LevelTopBar.Current!.AddCash(100);
        player.Wait(0.05f);
        var counted = LevelTopBar.Current.CoinReward;
        File.Copy(Path.Combine(folder, "player.json"), next.FileOf("player.json"));
        play.OnHideGrandFinalBoom();
        player.WaitFor(() => Scenes.Find<WinGamePanel>().Exists);
        player.Wait(1);
        Assert.Equal((2000 + counted, 0), (UserConfig.Instance.Coin, UserConfig.Instance.UnpaidAward));
        next.Run(ReturningPlayer.FirstDay.AddSeconds(60), me => Assert.Equal(2000 + counted, me.Coin));
    }

    /// <summary>Steps frames until something is so, and keeps each state of the player's file.</summary>
    void Watch(Player player, Func<bool> done, Action? meanwhile = null)
    {
        player.WaitFor(() =>
        {
            meanwhile?.Invoke();
            var state = File.ReadAllText(Path.Combine(folder, "player.json"));
            if (states.LastOrDefault() != state)
                states.Add(state);
            return done();
        });
    }
}
