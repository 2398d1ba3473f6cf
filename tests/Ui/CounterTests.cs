namespace Tolmira.Tests;

/// <summary>The coin counter shows the balance, and what flies towards it once it lands.</summary>
public class CounterTests
{
    static UserConfig User => UserConfig.Instance;

    [Fact]
    public void Coins_on_their_way_count_when_they_land()
    {
        using var player = new Player(user => user.Coin = 100);
        var landings = 0;
        Player.Coins.onDelayComplete += () => landings++;
        Player.Coins.AddDelayInfo(0.5f, 20, false);
        Player.Coins.AddDelayInfo(0.5f, 10, false);
        var lost = Player.Coins.AddDelayInfo(0, 5, delayTimeNotSure: true);
        User.AddGold(35);
        player.Wait(0.4f);
        Assert.Equal(("100", 0, true), (Player.Home.coinTxt.Value, landings, Player.Coins.HasDelayInfo));
        player.Wait(0.8f);
        Assert.Equal(("130", 1, false), (Player.Home.coinTxt.Value, landings, Player.Coins.HasDelayInfo));
        Assert.True(Player.Coins.RemoveDelayInfo(lost));
        Assert.False(Player.Coins.RemoveDelayInfo(lost));
        player.Wait(0.5f);
        Assert.Equal("135", Player.Home.coinTxt.Value);
    }

    [Fact]
    public void Coins_fade_with_their_counter_when_a_panel_opens_and_count_all_the_same()
    {
        using var player = new Player(user => user.Coin = 0);
        Rewards.Present([new(SystemItemType.Coin, 0, 50)]);
        player.Wait(1);
        player.Press("Collect", wait: 0);
        player.WaitFor(() => !UIBoxOverlay.Current!.Object.Active);
        player.Press("sign-settings", wait: 0.3f);
        Assert.Equal((true, 0), (FlyPropsManager.IsFlying, FlyPropsManager.Current.Object.Get<FadeGroup>()!.Alpha));
        player.Wait(3);
        Assert.Equal("50", Player.Home.coinTxt.Value);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_counter_ends_on_the_balance_however_a_notice_closes(bool torn)
    {
        using var player = new Player(user => user.Coin = 0);
        Rewards.Present([new(SystemItemType.UnlimitEnergy, 0, 600), new(SystemItemType.Coin, 0, 50)], 700);
        player.Wait(1);
        Assert.Equal((750, "0"), (User.Coin, Player.Home.coinTxt.Value));
        if (torn)
            Player.Open<NoticeRewardPanel>()!.Object.Destroy();
        else
            player.Press("Collect", wait: 0);
        player.Wait(3);
        Assert.Equal("750", Player.Home.coinTxt.Value);
        Assert.Equal(0, FlyPropsManager.Current.Object.ChildCount);
    }
}
