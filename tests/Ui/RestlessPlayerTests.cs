namespace Tolmira.Tests;

/// <summary>Somebody who presses whatever can be seen, faster than anything moves, and pulls the plug now and then.</summary>
public sealed class RestlessPlayerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tolmira-restless").FullName;

    static UserConfig User => UserConfig.Instance;
    static (int Level, int Star, int Coin, int Live) Standing => (User.LevelPlay, User.Star, User.Coin + User.UnpaidAward, User.Live);

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Nothing_breaks_gets_stuck_or_is_lost(int seed)
    {
        var chance = new Random(seed);
        var date = new DateTime(2026, 5, 1, 12, 0, 0);
        (int, int, int, int)? left = null;
        for (var run = 0; run < 4; run++)
        {
            var player = new Player(user =>
            {
                if (left is null)
                    (user.LevelPlay, user.Star, user.Coin, user.Live) = (9, 8, 1500, 2);
            }, folder, date.AddSeconds(run));
            Assert.Equal(left ?? Standing, Standing);
            var coins = Standing.Coin;
            for (var press = 0; press < 150; press++)
            {
                if (LevelController.Current.Living is { } play && play.IsOperatable(true) && chance.Next(3) == 0)
                    Move(play, chance.Next(4));
                else
                    Press(player.stage, chance);
                player.stage.Step(0.03f, chance.Next(1, chance.Next(4) == 0 ? 60 : 8));
                Assert.InRange(User.Live, 0, 5);
                Assert.Equal(1, User.LevelPlay - User.Star - SpentStars());
                var paid = coins - (coins = Standing.Coin);
                Assert.True(paid <= 0 || paid == 400 && User.Live == 5 || paid is 300 or 450 or 600 or 750 && LevelController.Current.Living?.level.moves > 0, $"{paid} coins are gone.");
            }
            player.Wait(12);
            Assert.False(LoadingTips.Instance!.Object.Active);
            if (HomeUI.Current is { } home && !Scenes.Find<PopupPanel>().Exists)
                Assert.Equal(("Top", 368, default, default, $"{User.Coin}"), (Player.Coins.Object.Parent!.Name, Player.Coins.Object.Get<LayoutRect>()!.Anchored.X, home.groupTop.SizeOffset, home.groupCenter.SizeOffset, home.coinTxt.Value));
            Assert.Equal(Scenes.Find<PopupPanel>().Exists, Scenes.Find<UIBoxOverlay>().Exists);
            left = Standing;
            if (chance.Next(2) == 0)
                player.Dispose();           // the others are killed
        }
    }

    static int SpentStars() => User.StarProgress + ScriptableObjectTask.Current.DayTaskInfo.Take(User.curDayTask - 1).Sum(day => day.totalStar);

    static void Press(RunningStage stage, Random chance)
    {
        if (Scenes.FindAll<Button>() is not { Count: > 0 } buttons)
            return;
        stage.Press(Camera.Main!.ToScreen(buttons[chance.Next(buttons.Count)].Object.Position));
        stage.Step(0.03f);
        stage.Release();
    }

    /// <summary>Some moves decide the level.</summary>
    static void Move(LevelController play, int kind)
    {
        if (kind == 0)
            play.level.moves = 1;
        if (kind == 1)
            play.level.targets.ForEach(target => target.AddNumElim(target.numReq));
        LevelRobot.DoSimSwap(play);
    }
}
