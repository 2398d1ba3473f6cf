using System.Numerics;

namespace Tolmira.Tests.Stage;

public sealed class TweenTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true });
    readonly SceneObject it = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void It_moves_from_the_next_frame_on_and_ends_exactly_then_calls()
    {
        var ended = 0;
        it.MoveTo(new(0.3f, 0, 0), 1).With(Ease.Linear).Then(() => { ended++; Assert.Equal(0.3f, it.LocalPosition.X); });
        Assert.Equal(0, it.LocalPosition.X);
        stage.Step(0.5f);
        Assert.Equal(0.15f, it.LocalPosition.X, 0.0001f);
        stage.Step(0.7f);
        stage.Step(1);
        Assert.Equal((0.3f, 1), (it.LocalPosition.X, ended));
    }

    [Fact]
    public void One_started_in_an_update_first_moves_in_the_frame_after()
    {
        it.Add(new Starter());
        stage.Step(0.5f);
        Assert.Equal(0, it.LocalPosition.X);
        stage.Step(0.5f);
        Assert.Equal(1, it.LocalPosition.X);
    }

    sealed class Starter : Component { protected internal override void WhenStarted() => Object.MoveTo(Vector3.UnitX, 0.5f); }

    [Fact]
    public void The_start_value_is_read_when_the_delay_is_over()
    {
        it.ScaleTo(new(3), 1).After(1).With(Ease.Linear);
        stage.Step(0.5f);
        it.LocalScale = new(1.5f);
        stage.Step(0.4f);
        Assert.Equal(1.5f, it.LocalScale.X);
        it.LocalScale = new(2);
        stage.Step(0.6f);
        Assert.Equal(2.5f, it.LocalScale.X, 0.0001f);
    }

    [Fact]
    public void There_and_back_takes_the_time_twice_and_may_go_on_forever()
    {
        var value = -1f;
        var ended = false;
        Tween.Run(it, 1, now => value = now).With(Ease.Linear).ThereAndBack().Then(() => ended = true);
        stage.Step(1.25f);
        Assert.Equal(0.75f, value, 0.0001f);
        stage.Step(0.75f);
        Assert.Equal((0f, true), (value, ended));

        var forever = Tween.Run(it, 1, now => value = now).With(Ease.Linear).ThereAndBack(forever: true);
        stage.Step(0.5f, 21);
        Assert.Equal(0.5f, value, 0.0001f);
        forever.Stop();
        stage.Step(0.2f);
        Assert.Equal(0.5f, value, 0.0001f);
    }

    [Fact]
    public void It_runs_on_while_inactive_and_stops_silently_with_its_owner()
    {
        var (value, ended) = (0f, false);
        Tween.Run(it, 1, now => value = now).Then(() => ended = true);
        it.Active = false;
        stage.Step(0.5f);
        Assert.Equal(0.75f, value);
        it.Destroy();
        stage.Step(0);
        stage.Step(9);
        Assert.Equal((0.75f, false), (value, ended));
    }

    [Fact]
    public void Of_two_on_one_value_the_later_started_writes_last()
    {
        it.MoveTo(new(1, 0, 0), 1);
        it.MoveTo(new(2, 0, 0), 1);
        stage.Step(1);
        Assert.Equal(2, it.LocalPosition.X);
        it.MoveTo(new(9, 0, 0), 1);
        Tween.StopAll(it);
        stage.Step(1);
        Assert.Equal(2, it.LocalPosition.X);
    }

    [Fact]
    public void Eases_begin_at_0_end_at_1_and_the_backs_swing_too_far()
    {
        foreach (var ease in (Func<float, float>[])[Ease.Linear, Ease.OutQuad, Ease.InBack, Ease.OutBack])
            Assert.Equal((0, 1), (ease(0), ease(1)), (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 0.0001f);
        Assert.Equal(0.75f, Ease.OutQuad(0.5f));
        Assert.True(Ease.InBack(0.3f) < 0 && Ease.OutBack(0.7f) > 1);
    }

    [Theory]
    [InlineData(-1, 2)]
    [InlineData(0, 2)]
    [InlineData(1, 3)]
    [InlineData(2, 6)]          // two keys at one time: a jump, and the later one holds
    [InlineData(3, 5)]
    [InlineData(9, 4)]
    public void A_line_holds_its_ends_and_may_jump(float time, float value) =>
        Assert.Equal(value, Curve.Line((0, 2), (2, 4), (2, 6), (4, 4)).At(time));

    [Fact]
    public void Curves_follow_the_slopes_of_their_keys()
    {
        var smooth = new Curve(new(0, 0, 0, 0), new(2, 1, 0, 0));
        Assert.Equal((0.15625f, 0.5f, 0.84375f), (smooth.At(0.5f), smooth.At(1), smooth.At(1.5f)));
        Assert.Equal(2, smooth.End);
        Assert.Equal(0.625f, new Curve(new(0, 0, Out: 1.5f), new(1, 1)).At(0.5f), 0.07f);
        Assert.Equal((0, 0), (new Curve().At(3), new Curve().End));
    }
}
