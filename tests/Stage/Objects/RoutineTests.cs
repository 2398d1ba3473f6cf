namespace Tolmira.Tests.Stage;

public sealed class RoutineTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true });
    readonly List<string> heard = [];

    public void Dispose() => stage.Dispose();

    sealed class Owner : Component;

    static Owner Make() => new SceneObject().Add(new Owner());

    IEnumerator<Wait> Steps(params Wait[] waits)
    {
        heard.Add("begin");
        foreach (var wait in waits)
        {
            yield return wait;
            heard.Add("go on");
        }
    }

    [Fact]
    public void It_runs_to_its_first_wait_at_once_and_every_wait_ends_in_a_later_frame()
    {
        var done = false;
        var routine = Make().StartRoutine(Steps(Wait.Frame, Wait.Seconds(0), Wait.Until(() => done)));
        Assert.Single(heard);
        stage.Step(0);
        Assert.Equal(2, heard.Count);
        stage.Step(5, 3);
        Assert.Equal((3, true), (heard.Count, routine.Running));
        done = true;
        stage.Step(0);
        Assert.Equal((4, false), (heard.Count, routine.Running));
    }

    [Theory]
    [InlineData(1f, 1f / 60, 60)]
    [InlineData(0.5f, 0.2f, 3)]
    [InlineData(1f, 0.33333f, 3)]
    public void Seconds_end_in_the_first_frame_in_which_nothing_to_speak_of_is_missing(float seconds, float frame, int frames)
    {
        Make().StartRoutine(Steps(Wait.Seconds(seconds), Wait.Seconds(seconds)));
        for (var round = 2; round <= 3; round++)            // what was too much is dropped, so both waits are equally long
        {
            stage.Step(frame, frames - 1);
            Assert.Equal(round - 1, heard.Count);
            stage.Step(frame);
            Assert.Equal(round, heard.Count);
        }
    }

    [Fact]
    public void It_ends_with_the_activity_of_the_object_not_with_that_of_the_component()
    {
        var owner = Make();
        var routine = owner.StartRoutine(Steps(Wait.Frame, Wait.Frame, Wait.Frame));
        owner.Enabled = false;
        stage.Step(0);
        Assert.Equal(2, heard.Count);
        owner.Object.Active = false;
        owner.Object.Active = true;
        stage.Step(0, 3);
        Assert.Equal((2, false), (heard.Count, routine.Running));

        routine = owner.StartRoutine(Steps(Wait.Frame));
        owner.Object.Destroy();
        stage.Step(0);
        Assert.Equal((4, false), (heard.Count, routine.Running));       // it was still stepped in its last frame
    }

    [Fact]
    public void On_an_inactive_object_it_logs_an_error_and_does_nothing()
    {
        Log.On = false;
        LogKind? logged = null;
        Log.Written += (kind, _, _) => logged = kind;
        var owner = Make();
        owner.Object.Active = false;
        Assert.False(owner.StartRoutine(Steps(Wait.Frame)).Running);
        Assert.Equal(LogKind.Error, logged);
        Assert.Empty(heard);
    }

    [Fact]
    public void It_may_stop_all_of_its_owner_and_finishes_the_running_step()
    {
        var owner = Make();
        owner.StartRoutine(Stopper());
        owner.CallAfter(0, () => heard.Add("call"));
        stage.Step(0, 3);
        Assert.Equal(["finished", "closed"], heard);

        IEnumerator<Wait> Stopper()
        {
            try
            {
                yield return Wait.Frame;
                owner.StopRoutines();
                heard.Add("finished");
                yield return Wait.Frame;
                heard.Add("too far");
            }
            finally { heard.Add("closed"); }
        }
    }

    [Fact]
    public void Timed_calls_come_after_their_time_in_order_of_start_until_stopped()
    {
        var owner = Make();
        var every = owner.CallEvery(0.5f, () => heard.Add("every"));
        owner.CallAfter(1, () => heard.Add("once"));
        stage.Step(0.25f, 4);
        Assert.Equal(["every", "every", "once"], heard);
        every.Stop();
        stage.Step(1, 3);
        Assert.Equal(3, heard.Count);
    }

    [Fact]
    public void A_routine_that_throws_ends_and_a_repeated_call_goes_on()
    {
        using var lenient = new RunningStage(new());
        Log.On = false;
        var owner = Make();
        var routine = owner.StartRoutine(Broken());
        var calls = 0;
        owner.CallEvery(0, () => { calls++; throw new InvalidOperationException(); });
        lenient.Step(0, 3);
        Assert.Equal((false, 3), (routine.Running, calls));

        static IEnumerator<Wait> Broken()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException();
        }
    }
}
