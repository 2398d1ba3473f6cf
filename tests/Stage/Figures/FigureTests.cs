using System.Numerics;

namespace Tolmira.Tests.Stage.Figures;

public sealed class FigureTests : IDisposable
{
    static readonly FigureData data = new(
        [new("arm", "body", At: new(2, 0)), new("body", At: new(0, 1)) { Scale = new(2, 2) }],
        [new("torso", "body", Shows: "plain"), new("hand", "arm")],
        [new Skin("default").Put("torso", "plain", "plain").Put("torso", "open", "open"), new Skin("red").Put("torso", "plain", "red")],
        [
            new Motion("wave", 1).Turn("arm", Curve.Line((0, 0), (1, 90))).Show("torso", 0.5f, "open"),
            new Motion("rise", 0.5f).Move("body", null, Curve.Line((0, 0), (0.5f, 4))),
            new Motion("grow", 1).Scale("body", Curve.Line((0, 1), (1, 3)), null),
        ]);

    readonly RunningStage stage = new(new() { Strict = true, Seed = 1 });
    readonly Figure figure;
    readonly List<string> completed = [];

    public FigureTests()
    {
        figure = new SceneObject().Add(new Figure { Data = data });
        figure.Completed += track => completed.Add(track.Name);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_motion_stands_at_0_in_the_frame_of_the_call_and_completes_once()
    {
        var track = figure.Play("rise")!;
        Assert.Equal(0, track.Time);
        stage.Step(0.25f);
        Assert.Equal(0.25f, track.Time);
        Assert.Empty(completed);
        stage.Step(0.25f, times: 3);
        Assert.Equal(["rise"], completed);
        Assert.Same(track, figure.Current());
        Assert.Equal(5, BodyHeight);
    }

    /// <summary>An unknown motion does nothing in a game; on a strict stage, as tests have it, it throws.</summary>
    [Fact]
    public void An_unknown_motion_leaves_the_running_one_alone()
    {
        figure.Play("wave", loops: true);
        Assert.Contains("missing", Assert.Throws<ArgumentException>(() => figure.Play("missing")).Message);
        using (new RunningStage(new()))
            Assert.Null(new SceneObject().Add(new Figure { Data = data }).Play("missing"));
        Assert.Equal("wave", figure.Current()?.Name);
        Assert.Equal((true, false, 1f, 0f), (figure.Has("wave"), figure.Has("missing"), figure.LengthOf("wave"), figure.LengthOf("missing")));
    }

    [Theory]
    [InlineData(false, 0f, 0.8f, "wave")]           // waits for the end
    [InlineData(false, 0f, 1.1f, "rise")]
    [InlineData(true, 0f, 0.8f, "wave")]            // a loop waits for the end of its round
    [InlineData(true, 0f, 1.1f, "rise")]
    [InlineData(false, 0.4f, 0.3f, "wave")]         // counts from the call, and cuts in
    [InlineData(false, 0.4f, 0.5f, "rise")]
    [InlineData(false, 1.5f, 1.2f, "wave")]         // ended, and stays current meanwhile
    public void A_queued_motion_follows(bool firstLoops, float delay, float after, string plays)
    {
        figure.Play("wave", firstLoops);
        figure.Queue("rise", delay: delay);
        stage.Step(0.1f, times: (int)MathF.Round(after * 10));
        Assert.Equal(plays, figure.Current()?.Name);
        Assert.Equal(after > 1 && !firstLoops ? ["wave"] : [], completed);
    }

    [Fact]
    public void A_queued_motion_starts_at_once_when_nothing_plays()
    {
        figure.Queue("rise");
        Assert.Equal("rise", figure.Current()?.Name);
        stage.Step(1);
        figure.Queue("wave");
        Assert.Equal("wave", figure.Current()?.Name);
    }

    [Fact]
    public void What_a_listener_plays_takes_the_place_of_what_was_queued()
    {
        figure.Completed += track => { if (track.Name == "rise") figure.Play("grow"); };
        figure.Play("rise");
        figure.Queue("wave");
        stage.Step(0.5f);
        Assert.Equal(("grow", 0f), (figure.Current()!.Name, figure.Current()!.Time));
    }

    [Fact]
    public void A_motion_writes_only_what_it_keys_and_the_rest_stays_until_rest()
    {
        figure.Play("rise");
        stage.Step(0.5f);
        figure.Play("grow");
        stage.Step(1);
        Assert.Equal((5f, 6f), (BodyHeight, figure.BoneScale("body").X));
        figure.Clear();
        stage.Step(1);
        Assert.Equal((5f, 6f), (BodyHeight, figure.BoneScale("body").X));
        figure.Rest();
        Assert.Equal((1f, 2f), (BodyHeight, figure.BoneScale("body").X));
        Assert.Null(figure.Current());
    }

    [Fact]
    public void Motions_fade_out_to_the_set_up_pose()
    {
        figure.Play("rise");
        figure.Play("grow", loops: true, track: 1)!.Speed = 0;
        figure.Current(1)!.Time = 0.5f;
        figure.Queue("wave", delay: 1.2f);
        stage.Step(0.5f);
        Assert.Equal((5f, 4f), (BodyHeight, figure.BoneScale("body").X));
        figure.FadeOut(1);
        stage.Step(0.25f);
        Assert.Equal((4f, 3.5f), (BodyHeight, figure.BoneScale("body").X));
        stage.Step(0.25f, times: 5);
        Assert.Equal((1f, 2f), (BodyHeight, figure.BoneScale("body").X));
        Assert.Null(figure.Current() ?? figure.Current(1));
    }

    [Fact]
    public void Higher_tracks_apply_over_lower_ones_and_can_be_moved_by_hand()
    {
        figure.Play("rise", loops: true);
        var bar = figure.Play("rise", track: 1)!;
        bar.Speed = 0;
        stage.Step(0.1f, times: 3);
        Assert.Equal(1, BodyHeight);
        bar.Time = 0.25f;
        stage.Step(0.1f);
        Assert.Equal(3, BodyHeight);
        bar.Time = 0.5f;
        stage.Step(0.1f);
        Assert.Equal(5, BodyHeight);
        Assert.Empty(completed);
        figure.Clear(1);
        stage.Step(0.1f);
        Assert.NotEqual(5, BodyHeight);
    }

    [Fact]
    public void Posing_by_hand_stops_everything_else()
    {
        figure.Play("grow", loops: true);
        stage.Step(0.5f);
        figure.Pose("rise", 0.25f);
        Assert.Equal((3f, 2f), (BodyHeight, figure.BoneScale("body").X));
        stage.Step(0.5f);
        Assert.Equal(3, BodyHeight);
    }

    [Fact]
    public void An_unknown_skin_changes_nothing_and_the_first_one_is_put_on_at_once()
    {
        figure.Skin = "blue";
        Assert.Equal("default", figure.Skin);
        figure.FirstSkin = "red";
        Assert.Equal("red", figure.Skin);
        figure.Skin = "default";
        Assert.Equal(("red", "default"), (figure.FirstSkin, figure.Skin));
    }

    [Fact]
    public void A_follower_stands_on_its_bone()
    {
        figure.Object.LocalPosition = new(10, 0, 5);
        figure.Object.LocalScale = new(2, 2, 1);
        var hand = new SceneObject("Hand") { new BoneFollower { Figure = figure, Bone = "arm" } };
        stage.Step(0);
        Assert.Equal(new Vector3(18, 2, 0), hand.Position);
        figure.Mirrored = true;
        figure.Play("wave");
        stage.Step(1);
        Assert.Equal(new Vector3(2, 2, 0), hand.Position);
    }

    [Theory]
    [InlineData("leg")]
    [InlineData("arm")]
    public void A_wrong_name_is_a_fault_of_the_data(string bone) =>
        Assert.Throws<ArgumentException>(() => new FigureData([new("arm", Parent: bone)], [], [], [new Motion("x", 1).Turn("leg", Curve.Line((0, 0)))]));

    float BodyHeight => figure.BonePlace("body")!.Value.M32;
}
