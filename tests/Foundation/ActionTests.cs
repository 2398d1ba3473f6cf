using System.Numerics;

namespace Tolmira.Tests.Foundation;

public sealed class ActionTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true, Seed = 1 });
    readonly SceneObject it = new("It");
    readonly List<string> heard = [];

    public void Dispose() => stage.Dispose();

    TolmiraCallFunc Say(string text) => new(() => heard.Add(text));
    static TolmiraMoveBy Right(float seconds, float distance = 1) => new(seconds, new(distance, 0, 0));

    float[] Places(int frames, float seconds) => [.. Enumerable.Range(0, frames).Select(_ =>
    {
        stage.Step(seconds);
        return it.LocalPosition.X;
    })];

    [Fact]
    public void What_is_gone_takes_no_more_steps()
    {
        it.RunActions(new TolmiraDelayTime(0.5f), Say("late"));
        stage.Step(0.1f, 2);
        it.Destroy();
        stage.Step(0.1f);
        stage.Step(1, 2);
        Assert.Empty(heard);
    }

    [Fact]
    public void The_time_of_the_first_frame_is_dropped()
    {
        var state = it.RunAction(Right(1))!;
        Assert.Equal([0, 0.25f, 0.5f, 0.75f], Places(4, 0.25f));
        Assert.False(state.IsDone);
        Assert.Equal([1, 1], Places(2, 0.25f));
        Assert.True(state.IsDone);
        Assert.Null(state.Target);
        Assert.Equal(0, TolmiraActionManager.Instance.NumberOfRunningActionsInTarget(it));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void No_time_at_all_takes_two_frames_and_an_instant_one(bool delay, int frames)
    {
        it.RunAction(delay ? new TolmiraDelayTime(0) : Say("now"));
        stage.Step(0.1f, frames - 1);
        Assert.Equal(1, TolmiraActionManager.Instance.NumberOfRunningActionsInTarget(it));
        stage.Step(0.1f);
        Assert.Equal(0, TolmiraActionManager.Instance.NumberOfRunningActionsInTarget(it));
    }

    [Fact]
    public void What_follows_a_time_below_0_still_happens()
    {
        it.RunActions(new TolmiraDelayTime(-0.1f), Say("now"));
        stage.Step(0.1f, 3);
        Assert.Equal(["now"], heard);
    }

    [Fact]
    public void The_parts_of_a_sequence_begin_where_the_one_before_has_ended()
    {
        var state = (TolmiraSequenceState)it.RunActions(Right(1), new TolmiraMoveTo(1, new(3, 0, 0), false), Say("end"))!;
        Assert.Equal([0, 0.75f], Places(2, 0.75f));
        Assert.Equal((true, false, false), (state.ActionStates(0) is not null, state.ActionStates(1) is not null, state.ActionStates(2) is not null));
        Assert.Equal([1 + 2 * 0.5f, 3], Places(2, 0.75f));
        Assert.Equal(["end"], heard);
    }

    [Fact]
    public void Callbacks_in_a_sequence_come_once_each_in_their_frame()
    {
        var twice = Say("twice");
        it.RunActions(Say("first"), new TolmiraDelayTime(0.5f), twice, new TolmiraDelayTime(2), twice);
        stage.Step(0.25f);
        Assert.Equal(["first"], heard);
        stage.Step(0.25f, times: 2);
        Assert.Equal(["first", "twice"], heard);
        stage.Step(0.25f, times: 7);
        Assert.Equal(["first", "twice"], heard);
        stage.Step(0.25f, times: 3);
        Assert.Equal(["first", "twice", "twice"], heard);
    }

    [Fact]
    public void Parts_side_by_side_add_up_and_the_longest_decides()
    {
        it.RunActions(new TolmiraSpawn(Right(1), new TolmiraMoveBy(3, new(0, 3, 0))), Say("end"));
        stage.Step(0.5f, times: 3);
        Assert.Equal(new(1, 1, 0), it.LocalPosition);
        it.LocalPosition += new Vector3(10, 0, 0);          // what moves it from outside stays
        stage.Step(0.5f, times: 3);
        Assert.Empty(heard);
        stage.Step(0.5f);
        Assert.Equal(new(11, 3, 0), it.LocalPosition);
        Assert.Equal(["end"], heard);
    }

    [Theory]
    [InlineData(0.1f, 3)]
    [InlineData(0.1f, 13)]
    [InlineData(0.3f, 7)]
    [InlineData(0.3f, 35)]
    [InlineData(0.334f, 25)]
    public void A_repeat_runs_exactly_as_often_as_asked(float seconds, int times)
    {
        it.RunActions(new TolmiraRepeat(Right(seconds), (uint)times), Say("end"));
        stage.Step(1 / 60f, (int)(seconds * times * 60) + 4);
        Assert.Equal(times, it.LocalPosition.X, 0.001f);
        Assert.Equal(["end"], heard);
    }

    [Fact]
    public void A_repeat_goes_on_smoothly_from_run_to_run()
    {
        it.RunAction(new TolmiraRepeat(Right(1), 3));
        Assert.Equal([0, 0.75f, 1.5f, 2.25f, 3, 3], Places(6, 0.75f).Select(x => MathF.Round(x, 4)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void A_repeated_callback_is_called_each_time(int times)
    {
        it.Repeat((uint)times, Say("alone"));
        it.RunActions(new TolmiraDelayTime(0.1f), new TolmiraRepeat(Say("later"), (uint)times), new TolmiraDelayTime(0.1f));
        stage.Step(0.1f, times: 5);
        Assert.Equal(times, heard.Count(text => text == "alone"));
        Assert.Equal(times, heard.Count(text => text == "later"));
    }

    [Fact]
    public void An_endless_loop_keeps_its_beat_and_its_sequence()
    {
        var state = it.RunActions(Right(0.5f), new TolmiraRepeatForever(Right(0.5f)))!;
        Assert.Equal([0, 1], Places(2, 0.7f));
        Assert.Equal([1, 2.4f, 3.8f], Places(3, 0.7f).Select(x => MathF.Round(x, 4)));
        Assert.False(state.IsDone);
        it.StopAction(state);
        Assert.Equal(it.LocalPosition.X, Places(1, 1)[0]);
    }

    [Fact]
    public void A_callback_may_stop_its_own_run_and_no_neighbour_is_skipped()
    {
        TolmiraActionState? self = null;
        it.RunAction(Right(1));
        self = it.RunActions(new TolmiraCallFunc(() => it.StopAction(self)), Say("stopped"));
        it.RunAction(Say("next"));
        stage.Step(0.1f, times: 3);
        Assert.Equal(["next"], heard);
        Assert.Equal(1, TolmiraActionManager.Instance.NumberOfRunningActionsInTarget(it));
    }

    [Fact]
    public void Stopping_all_from_a_callback_silences_the_rest_of_the_object()
    {
        var other = new SceneObject("Other");
        it.RunAction(new TolmiraCallFunc(it.StopAllActions));
        it.RunAction(Say("silenced"));
        other.RunAction(Say("other"));
        stage.Step(0.1f, times: 2);
        Assert.Equal(["other"], heard);
    }

    [Fact]
    public void What_a_callback_starts_on_its_object_takes_its_first_step_at_once()
    {
        var other = new SceneObject("Other");
        it.RunAction(new TolmiraCallFunc(() =>
        {
            it.RunAction(Say("same"));
            other.RunAction(Say("other"));
            TolmiraActionManager.Instance.RemoveAction(99, it);
        }));
        stage.Step(0.1f);
        Assert.Equal(["same"], heard);
        stage.Step(0.1f);
        Assert.Equal(["same", "other"], heard);
    }

    [Fact]
    public void Stopping_everything_from_a_callback_leaves_the_frame_sound()
    {
        foreach (var name in new[] { "a", "b", "c" })
            new SceneObject(name).RunActions(new TolmiraCallFunc(TolmiraActionManager.Instance.RemoveAllActions), Say(name));
        stage.Step(0.1f, times: 2);
        Assert.Empty(heard);
    }

    [Fact]
    public void A_fault_ends_its_own_action_alone()
    {
        it.RunActions(new TolmiraDelayTime(0.1f), new TolmiraCallFunc(() => throw new InvalidOperationException("broken")), Say("not reached"));
        it.RunActions(new TolmiraDelayTime(0.1f), Say("neighbour"));
        new SceneObject().RunActions(new TolmiraDelayTime(0.1f), Say("other"));
        stage.Step(0.1f);
        Assert.Equal("broken", Assert.Throws<InvalidOperationException>(() => stage.Step(0.1f)).Message);
        stage.Step(0.1f, times: 3);
        Assert.Equal(["neighbour", "other"], heard);
    }

    [Fact]
    public void Runs_are_found_by_tag_paused_by_object_and_gone_with_it()
    {
        var first = it.RunAction(new TolmiraDelayTime(5) { Tag = 7 });
        it.RunAction(new TolmiraDelayTime(9) { Tag = 7 });
        it.RunAction(new TolmiraAction());                  // describes nothing, and waits for ever
        Assert.Same(first, it.GetActionState(7));
        Assert.Null(it.GetActionState(8));
        it.StopAction(7);
        Assert.NotSame(first, it.GetActionState(7));

        var manager = TolmiraActionManager.Instance;
        var twice = new TolmiraDelayTime(5) { Tag = 3 };
        it.RunAction(twice);
        var loop = it.RepeatForever(twice);
        manager.RemoveAction(twice, it);
        Assert.Same(loop, it.GetActionState(3));
        Assert.Equal([loop!.Action, null], new[] { 3, 8 }.Select(it.GetAction));
        var paused = new SceneObject("Paused");
        paused.AddAction(Say("paused"), paused: true);
        Assert.Equal([it], manager.PauseAllRunningActions());
        it.RunAction(Say("resumed"));
        stage.Step(1);
        Assert.Empty(heard);
        manager.ResumeTargets([it]);
        stage.Step(1);
        Assert.Equal(["resumed"], heard);

        it.Destroy();
        stage.Step(1, times: 2);
        Assert.Equal(0, manager.NumberOfRunningActionsInTarget(it));
    }

    [Fact]
    public void Other_targets_other_speeds_other_ways()
    {
        var other = new SceneObject("Other");
        it.RunAction(new TolmiraTargetedAction(other, Right(1)));
        it.RunAction(new TolmiraSpeed(new TolmiraMoveBy(1, Vector3.UnitY), 2));
        it.RunAction(new TolmiraReverseTime(new TolmiraMoveTo(1, new(0, 0, 4), false)));
        stage.Step(0.25f, times: 3);
        Assert.Equal(0.5f, other.LocalPosition.X);
        Assert.Equal(2, it.LocalPosition.Z);
        it.StopAllActions();
        stage.Step(0.25f);
        Assert.Equal(0.5f, other.LocalPosition.X);

        var turned = new TolmiraSpeed(new TolmiraMoveBy(1, Vector3.UnitX), 2);
        turned.Reverse();
        other.RunAction(turned);
        stage.Step(0.25f, times: 3);
        Assert.Equal(-0.5f, other.LocalPosition.X);
    }
}
