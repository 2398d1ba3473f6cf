namespace Tolmira.Tests.App;

/// <summary>
/// A game may die after any frame. So each frame is a whole deal: no price is paid without what it buys, and the next start finds
/// just what the last frame left.
/// </summary>
public sealed class WholeDealTests : IDisposable
{
    const int Kills = 12, Deeds = 60;

    static readonly string[] boosters = ["AmountProp1", "AmountProp2", "AmountProp3", "AmountBooster1", "AmountBooster2", "AmountBooster3"];
    static readonly string[] prices = ["Money", "Star", "HeartFree", "CoinWatchAds", "CoinFree", "UnclaimedBonus"];
    static readonly string[] goods = ["Money", "Spent", "Live", "Moves", "TimeHeartInfinity", "TimeStartProp1Infinity", "TimeStartProp2Infinity", "TimeStartProp3Infinity", .. boosters];

    readonly string folder = Directory.CreateTempSubdirectory("tolmira-deals").FullName;

    static UserConfig User => UserConfig.Instance;
    static LevelController? Play => LevelController.Current;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Killed_after_any_frame_the_game_owes_nothing(int seed)
    {
        var chance = new Random(seed);
        var date = new DateTime(2026, 5, 1, 12, 0, 0);
        Dictionary<string, object>? left = null;
        var deals = 0;
        for (var kill = 0; kill < Kills; kill++)
        {
            var stage = new RunningStage(Game.Options with { Strict = true, Seed = seed, DataFolder = folder, Date = date.AddHours(kill * 7) });
            AdvertService.Seconds = 0;
            if (left is not null)
                Assert.Equal(left, stage.Store.Values);
            while (!GameManager.Instance.isLaunched)
                stage.Step(0.05f);
            if (left is null)
                Begin(chance);
            var before = Holdings();
            var frames = chance.Next(100);                  // some die before anything is to be seen
            for (var deed = 0; deed < Deeds && frames > 10; deed++)
            {
                if (Play is { } play && play.IsOperatable(true) && chance.Next(3) == 0)
                    Move(play, chance.Next(4));
                else if (Scenes.FindAll<Button>() is { Count: > 0 } buttons)
                {
                    stage.Press(Camera.Main!.ToScreen(buttons[chance.Next(buttons.Count)].Object.Position));
                    Frame();
                    stage.Release();
                }
                for (var frame = chance.Next(30); frame >= 0; frame--)
                    Frame();
            }
            for (; frames > 0; frames--)
                Frame();
            left = new(stage.Store.Values);

            void Frame()
            {
                stage.Step(0.05f);
                var now = Holdings();
                if (now.SequenceEqual(before))
                    return;
                Check(before, now);
                before = now;
                deals++;
            }
        }
        Assert.InRange(deals, 20, 10_000);
    }

    static void Begin(Random chance)
    {
        User.GoToDay(chance.Next(1, 20));
        (User.Coin, User.Live, User.Star, User.LevelPlay) = (6000, 3, 5, chance.Next(9, 60));
        Booster.WithinLevel[0].Amount = Booster.AtStart[0].Amount = 2;
        RunningStage.Current.Step(0.05f);
    }

    static void Move(LevelController play, int kind)
    {
        if (kind == 0)
            play.level.moves = 1;
        if (kind == 1)
            play.level.targets.ForEach(target => target.AddNumElim(target.numReq));
        LevelRobot.DoSimSwap(play);
    }

    static void Check(Dictionary<string, int> before, Dictionary<string, int> now)
    {
        var what = string.Join(", ", now.Where(it => it.Value != before[it.Key]).Select(it => $"{it.Key} {before[it.Key]} to {it.Value}"));
        int Gain(string key) => now[key] - before[key];
        Assert.True(Gain("LevelPlay") == Gain("Star") + Gain("Spent"), what);
        Assert.True(Gain("LevelPlay") == 0 || Gain("Money") > 0, what);
        Assert.True(!prices.Any(price => Gain(price) < 0) || goods.Any(good => Gain(good) > 0), what);
        Assert.True(now["Live"] >= before["Live"] && !boosters.Any(booster => Gain(booster) < 0) || Play is { isPlayed: true }, what);
        Assert.DoesNotContain(now, static it => it.Value < 0);
    }

    static int Spent() => User.StarProgress + ScriptableObjectTask.Current.DayTaskInfo.Take(User.curDayTask - 1).Sum(static day => day.totalStar);

    static Dictionary<string, int> Holdings() => new(prices.Concat(goods).Append("LevelPlay").Distinct().Select(static key => KeyValuePair.Create(key, key switch
    {
        "Money" => User.Coin + User.UnpaidAward,
        "Spent" => Spent(),
        "Moves" => Play?.level.moves ?? 0,
        _ => Store.Int(key),
    })));
}
