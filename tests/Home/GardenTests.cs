namespace Tolmira.Tests;

/// <summary>Who lives in the garden, and what they do by themselves.</summary>
public class GardenTests
{
    const int FirstDay = 14;

    static Player At(int day) => new(user => user.GoToDay(day));

    [Fact]
    public void The_balloon_holds_still_under_a_popup()
    {
        using var player = At(FirstDay);
        var balloon = FireBalloon.instance!;
        Assert.True(balloon.Playing && balloon.spine!.Enabled);
        player.Press("sign-settings");
        Assert.False(balloon.Playing || balloon.spine.Enabled);
        player.Press("Close");
        Assert.True(balloon.Playing && balloon.spine.Enabled);
    }

    [Fact]
    public void Its_pilot_never_says_the_same_twice_in_a_row_and_rejoices_when_asked_to()
    {
        using var player = At(FirstDay);
        var (balloon, last, all) = (FireBalloon.instance!, "", new HashSet<string>());
        for (var time = 0; time < 60; time++)
        {
            balloon.RandomSpeak();
            var said = Player.Home.neighbourUI.dialogTxt.Value;
            Assert.NotEqual(last, said);
            all.Add(last = said);
        }
        Assert.Equal(balloon.sBubbleContex.Length, all.Count);
        balloon.PlayVictoryAnim();
        Assert.Equal("victory", balloon.spine!.Current(track: 2)!.Name);
        player.Wait(3);
        Assert.Equal("ready", balloon.spine.Current(track: 2)!.Name);
        player.Wait(1);
        Assert.Equal("still", balloon.spine.Current(track: 2)!.Name);
    }
}
