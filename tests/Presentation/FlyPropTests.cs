using System.Numerics;

namespace Tolmira.Tests;

public sealed class FlyPropTests : IDisposable
{
    readonly RunningStage stage = new(Game.Options with { FirstScene = null, Strict = true, Seed = 1 });

    public FlyPropTests() => _ = new SceneObject("Camera", new(0, 0, -50)) { new Camera() };

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(100, "88 76 64 52 40 28 16 0")]
    [InlineData(3, "3 3 3 0")]
    [InlineData(1, "0")]
    public void Coins_fly_as_a_stream_and_none_is_lost(int coins, string counted)
    {
        var label = new SceneObject("Label").Add(new Text());
        var icon = new SceneObject("Icon").Add(new FlyProp { item = new(SystemItemType.Coin, 0, coins), labelCoinReward = label, copy = () => new("Coin") });
        List<string> seen = [], calls = [];
        icon.Fly(() => calls.Add("sent"), () => calls.Add("arrived"));
        for (var frame = 0; frame < 200; frame++)
        {
            if (seen.Count < counted.Split(' ').Length && frame % 10 == 0)
                seen.Add(label.Value);
            stage.Step(0.01f);
        }
        Assert.Equal(counted, string.Join(' ', seen));
        Assert.Equal(["sent", "arrived"], calls);
        Assert.Equal(coins, icon.item.num);
        Assert.Equal(0, FlyPropsManager.Current.Object.ChildCount);
    }

    [Fact]
    public void A_stream_fades_when_the_counters_leave_and_the_next_one_is_seen()
    {
        FlyProp Icon() => new SceneObject("Icon").Add(new FlyProp { item = new(SystemItemType.Coin, 0, 100), copy = static () => new("Coin") });
        var landed = 0;
        Icon().Fly(null, () => landed++);
        stage.Step(0.05f, 5);
        FlyPropsManager.Fade();
        stage.Step(0.05f, 10);
        var sky = FlyPropsManager.Current.Object.Get<FadeGroup>()!;
        Assert.Equal((true, 0), (FlyPropsManager.IsFlying, sky.Alpha));
        stage.Step(0.05f, 60);
        Assert.Equal(1, landed);
        Icon().Fly(null, null);
        Assert.Equal(1, sky.Alpha);
        FlyPropsManager.Fade();
        stage.Step(0.05f);
        Icon().Fly(null, null);                             // while the last one still fades
        stage.Step(0.05f, 5);
        Assert.Equal(1, sky.Alpha);
    }

    [Theory]
    [InlineData(SystemItemType.UnlimitEnergy)]
    [InlineData(SystemItemType.UnlimitStartProp)]
    public void What_flies_lands_on_its_counter_also_when_that_moves_away(SystemItemType type)
    {
        var counter = new SceneObject("Counter", new(3, 4, 0));
        SceneObject? flier = null;
        new SceneObject("Icon").Add(new FlyProp
        {
            item = new(type, 0, 1), target = () => counter.Position, targetScale = new(2), customFlyTime = 1, copy = () => flier = new("Copy"),
        }).Fly();
        Vector3 last = default, size = default;
        for (var frame = 0; flier.Exists && frame < 200; frame++)
        {
            (last, size) = (flier.Position, flier.LocalScale);
            counter.Position = new(3 - Math.Min(frame, 50) * 0.1f, 4, 0);
            stage.Step(0.01f);
        }
        Assert.True((last - counter.Position).Length() < 0.3f, $"{last}");
        Assert.Equal(2, size.X, 0.1f);
    }

    [Fact]
    public void A_reward_that_is_lost_on_its_way_leaves_nothing_behind()
    {
        SceneObject? flier = null;
        new SceneObject("Icon").Add(new FlyProp { item = new(SystemItemType.Star, 0, 1), copy = () => flier = new("Copy") }).Fly();
        flier!.Destroy();
        stage.Step(0.05f, 3);
        Assert.False(FlyPropsManager.IsFlying);
    }

    [Theory]
    [InlineData(SystemItemType.Prop, PropsType.Spoon)]
    [InlineData(SystemItemType.Star, 0)]
    [InlineData(SystemItemType.Coin, 0, 100)]
    public void A_reward_jumps_out_waits_and_lands_in_the_corner(SystemItemType type, object kind, int count = 1)
    {
        var aim = new SceneObject("Aim", new(2, 1, 0));
        SceneObject? flier = null;
        FlyPropJumpOut Icon() => new() { item = new(type, kind, count), jumpOutTarget = aim, copy = Copy };
        SceneObject Copy()
        {
            var made = new SceneObject("Copy") { Icon() };
            flier ??= made;                                 // the one that jumps; coins send others before it
            return made;
        }
        var arrived = 0;
        new SceneObject("Icon").Add(Icon()).Fly(null, () => arrived++);
        stage.Step(0.05f, 20);
        Assert.True((flier!.Position - aim.Position).Length() < 0.01f);
        var corner = Camera.Main!.ToWorld(new(Screen.Width, 0));
        var nearest = float.MaxValue;
        for (var frame = 0; frame < 60 && flier.Exists; frame++)
        {
            stage.Step(0.05f);
            nearest = Math.Min(nearest, Vector2.Distance(new(flier.Position.X, flier.Position.Y), new(corner.X, corner.Y)));
        }
        Assert.True(nearest < 0.01f);
        stage.Step(0.05f, 3);
        Assert.Equal(1, arrived);
    }

    [Fact]
    public void A_mood_floats_beside_its_owner_and_leaves_with_it()
    {
        var owner = new SceneObject("Owner", new(1, 1, 0));
        Figure mood = new(), other = new();
        var emoji = new SceneObject("Emoji") { new SceneObject("Happy") { mood }, new SceneObject("Angry") { other } }
            .Add(new FloatingEmoji { animations = [mood, other], _followedTrans = owner });
        emoji.PauseOrResume(true);
        emoji.Show(FloatEmojiType.Angry, 1, Vector3.UnitY, 0.2f, true);
        Assert.False(other.Object.Active);
        stage.Step(0.1f, 4);
        Assert.True(other.Object.Active && !mood.Object.Active);
        Assert.Equal(new(1, 2, 0), emoji.Object.Position);
        owner.Destroy();
        stage.Step(0.1f, 3);
        Assert.True(emoji.IsHided);
        Assert.False(emoji.Exists);
    }
}
