namespace Tolmira.Tests;

/// <summary>
/// Somebody presses anything at home: what can be seen then says what the store holds, and what is ticked comes along into the level.
/// </summary>
public class ShownTruthTests
{
    const int Fewest = 300, Most = 5000;

    /// <summary>Where the player has to come at least; until then the presses go on.</summary>
    static readonly string[] places = ["Level", nameof(StartGamePanel), nameof(SettingPanel), nameof(ShopPowerUpPanel), nameof(MissionPanel), nameof(TreasurePanel)];

    static UserConfig User => UserConfig.Instance;
    static HomeUI Home => HomeUI.Current!;

    [Theory]
    [InlineData(1, 40)]
    [InlineData(2, 75)]
    [InlineData(3, 130)]
    public void Panels_say_what_the_store_holds(int seed, int level)
    {
        var chance = new Random(seed);
        using var player = new Player(user =>
        {
            user.GoToDay(level / 7);
            (user.LevelPlay, user.Live, user.Star, user.Coin) = (level, 3, 5, 9000);
            foreach (var booster in Booster.All)
                booster.Try();
        }, date: new(2026, 5, 1, 12, 0, 0));
        var seen = new HashSet<string>();
        for (var press = 0; press < Fewest || places.Except(seen).Any() && press < Most; press++)
        {
            if (!Scenes.Find<PopupPanel>().Exists)
                UseUp(chance);
            var buttons = Scenes.FindAll<Button>().Where(static button => PointerModule.At(Camera.Main!.ToScreen(button.Object.Position)) == button.Object).ToArray();
            var ticked = Player.Open<StartGamePanel>()?.boosterUIs.Where(static booster => booster.checkBox.ActiveInScene).Select(static ui => ui.booster).ToArray();
            if (buttons.Length > 0)
                player.Press(buttons[chance.Next(buttons.Length)].Object);
            player.Wait(2);
            _ = User.Live;                                              // a life that is due in this very moment would only be shown a second later
            player.Wait(1.5f);
            if (GameManager.Instance.isLevelScene())
            {
                Assert.Equal(ticked!, GameManager.Instance.CurrLevelStatus!.Boosters.Where(static chosen => !chosen.IsWon).Select(static chosen => chosen.Booster));
                seen.Add("Level");
                player.WaitFor(static () => LevelController.Current?.IsOperatable(true) == true);
                GameManager.Instance.LeaveLevel();
                player.WaitFor(GameManager.Instance.IsActiveMapScene);
                player.Wait(2);
            }
            if (Scenes.FindAll<PopupPanel>().Exists(static panel => panel.IsShowingOrHiding()) || !HomeUI.Current.Exists || MapManager.Instance!.IsShowing)
                continue;
            foreach (var panel in Scenes.FindAll<PopupPanel>())
            {
                seen.Add(panel.GetType().Name);
                Check(panel);
            }
            Assert.Equal((User.EndlessLives.Runs, $"{User.Live}", $"{User.Star}"), (Home.infinityLiveObj.Active, Home.amountLiveTxt.Value, Home.starTxt.Value));
        }
        Assert.Empty(places.Except(seen));
    }

    /// <summary>Takes boosters and free time away again: shops and gifts bring more than this player uses.</summary>
    static void UseUp(Random chance)
    {
        foreach (var booster in Booster.All)
            booster.Amount = chance.Next(3);
        foreach (var free in Booster.AtStart.Select(static booster => booster.Free!).Append(User.EndlessLives))
        {
            Store.Set(free.Key, 0);
            if (chance.Next(3) == 0)
                free.Lengthen(300);
        }
        HomeUI.Current?.SetLiveTxt();
    }

    internal static void Check(PopupPanel open)
    {
        switch (open)
        {
            case SettingPanel panel:
                foreach (var (isOn, knob, well) in new[] { (User.Music, panel.moveMusic, panel.btnMusic), (User.Sound, panel.moveSound, panel.btnSound), (User.Vibrate, panel.moveVibrate, panel.btnVibrate) })
                    Assert.Equal((isOn == 0, isOn == 0), (knob.Anchored.X > 0, well.Sprite == panel.activeBtn));
                break;
            case StartGamePanel panel:
                Assert.Equal($"Level {User.LevelPlay}", panel.lvTxt.Value);
                foreach (var ui in panel.boosterUIs)
                {
                    Assert.Equal((ui.booster.IsUnlocked, ui.booster.IsFree && ui.booster.IsUnlocked), (ui.activeProp.Active, ui.infinityObj.Active));
                    if (ui.limitedObj.ActiveInScene)
                        Assert.Equal((ui.booster.Amount > 0 ? $"x{ui.booster.Amount}" : "+"), ui.addIcon.Active ? "+" : ui.amountPropTxt.Value);
                }
                Assert.Equal(0, panel.Requires.Where(static shown => shown.Object.Active).Sum(static shown => shown.Object.Get<LayoutRect>()!.Anchored.X), 1);
                var wanted = GameConfig.Instance.GetLevel(User.LevelPlay)!.targets.FindAll(static target => target.type != ItemType.None);
                Assert.Equal(wanted.Select(static target => target.num > 0 ? $"{target.num}" : "all"),
                    panel.Requires.Where(static shown => shown.Object.Active).Select(static shown => shown.ShowNum ? shown.numLabel.Value : "all"));
                break;
            case ShopLivePanel panel:
                Assert.Equal(($"{User.Live}", User.Live < User.MAX_Live), (panel.amountLiveTxt.Value, panel.buyLive.Get<Button>()!.Interactable));
                break;
            case ShopPowerUpPanel panel:
                Assert.Equal((User.Coin >= panel.cost, $"{panel.cost}"), (panel.btnNoAds.Active, panel.costTxt.Value));
                break;
            case MissionPanel panel:
                Assert.Equal(($"Day {User.curDayTask}", User.curTask.Count), (panel.dayTxt.Value, panel.currentMission.Count));
                break;
            case TreasurePanel:
                Assert.Equal(Math.Min(3, DataTreasureConfig.Instance.data.Count - User.CurrentTreasure), Scenes.FindAll<TreasureItem>().Count);
                break;
        }
    }
}
