namespace Tolmira.Tests;

public class MotionSoundTests
{
    [Fact]
    public void A_motion_sounds_once_each_time_it_begins()
    {
        using var player = new Player();
        var figure = new Figure { Data = new([new("body")], [], [], [new Motion("strike", 1), new Motion("still", 1)]) };
        new SceneObject("Bell") { figure, new AnimStateCheck { motion = "strike", sfxTime = 0.5f, sfxName = "Target_Complete" } };
        var heard = SoundManager.Instance!.Starts;

        figure.Play("strike");
        player.Wait(0.4f);
        Assert.Equal(heard, SoundManager.Instance.Starts);
        player.Wait(1);
        Assert.Equal(heard + 1, SoundManager.Instance.Starts);
        figure.Play("still");
        player.Wait(1);
        figure.Play("strike");
        player.Wait(0.7f);
        Assert.Equal(heard + 2, SoundManager.Instance.Starts);
    }
}
