namespace Tolmira.Tests.App;

/// <summary>
/// Folders of a player who has come far, kept from an earlier game: one from home, one from a game that was closed in the middle of a
/// level. Whatever changes in the code, they open with all that is in them.
/// </summary>
public sealed class KeptPlayerTests : IDisposable
{
    static readonly DateTime saved = DateTimeOffset.Parse("2026-12-23T18:00:14+00:00").LocalDateTime;

    readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData("home", 3, 4)]
    [InlineData("level", 2, 3)]         // the play has cost a life and a rocket
    public void A_player_of_before_finds_everything_again(string folder, int lives, int rockets)
    {
        foreach (var file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "App", "Players", folder)))
            File.Copy(file, player.FileOf(Path.GetFileName(file)));
        foreach (var passed in new[] { 300, 600 })
            player.Run(saved.AddSeconds(passed), me =>
            {
                Assert.Equal((130, 6150, 2, lives), (me.LevelPlay, me.Coin, me.Star, me.Live));
                Assert.Equal([rockets, 3, 2, 5, 6, 7], Booster.All.Select(booster => booster.Amount));
                Assert.Equal(("bathroom", 20, 2), (me.RoomAtWork!.Name, me.curDayTask, me.StarProgress));
                Assert.Equal(["buckets", "wall", "tub", "floor", "basin", "mirror", "porthole"], me.objectUnlock.Select(thing => me.RoomAtWork.Objects[thing].Name));
                Assert.Equal([(0, eStateTask.Finish)], me.curTask.Select(task => (task.indexTask, task.eStateTask)));
                Assert.Equal((5, 4, 11, 1, 1), (me.CurrentTreasure, me.DailyLogin, me.MonthlyLogin, Store.Int("GiftMonthly1"), me.Music));
                Assert.Equal(folder == "home" ? 3600 - passed : 0, me.EndlessLives.Left);
                Assert.Equal([0, 1800 - passed, 7200 - passed], Booster.AtStart.Select(booster => booster.Free!.Left));
                Assert.Equal((21600 - passed, 86400 - 7200 - 14 - passed), (me.FreeCoinsIn, me.DealLeft));
            });
        player.Run(saved.AddHours(12), me =>
        {
            Assert.Equal((5, 1, 5), (me.Live, me.CoinFree, me.CurrentTreasure));
            Assert.Equal((0, false), (me.EndlessLives.Left, Booster.AtStart.Any(booster => booster.IsFree)));
        });
    }
}
