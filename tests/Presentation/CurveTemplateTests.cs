using System.Numerics;

namespace Tolmira.Tests;

public sealed class CurveTemplateTests : IDisposable
{
    readonly RunningStage stage = Boards.Stage();
    readonly SceneObject target = new("Target", new(1, 1, 1)) { LocalScale = new(2) };
    readonly List<string> calls = [];

    public void Dispose() => stage.Dispose();

    CurveTemplate Run(CurveTemplate curves, Action<CurveTemplateInfo>? set = null)
    {
        new SceneObject("Curves").Add(curves);
        curves.info.autoDestroy = false;
        set?.Invoke(curves.info);
        curves.target = target;
        curves.endCallBack = () => calls.Add("end");
        curves.interruptCallBack = () => calls.Add("interrupted");
        curves.isExecute = true;
        return curves;
    }

    [Fact]
    public void What_waits_for_its_turn_shows_the_beginning_already()
    {
        var pop = Run(new() { animScaleX = Curve.Line((0, 0), (0.5f, 1)), animScaleY = Curve.Line((0, 0), (0.5f, 1)) },
            info => (info.delay, info.duration) = (0.35f, 0.65f));
        Assert.Equal(0, target.LocalScale.X);
        stage.Step(0.1f, 3);
        Assert.Equal((0, 0), (target.LocalScale.X, pop.Progress));
        Assert.Equal((1, 0.3f, 0), (pop.Length, pop.TimeCount(accoutDelay: true), pop.TimeCount(accoutDelay: false)));
        stage.Step(0.05f, 14);
        Assert.Equal(["end"], calls);
        Assert.Equal(new(2), target.LocalScale);
    }

    [Theory]
    [InlineData(true, 5)]       // from the start values on
    [InlineData(false, 7)]      // added to what others do meanwhile
    public void It_moves_there_or_by(bool moveTo, float x)
    {
        Run(new() { animX = Curve.Line((0, 0), (1, 1)) }, info => (info.moveTo, info.distanceX, info.duration) = (moveTo, 4, 2));
        stage.Step(0.5f);
        target.LocalPosition += new Vector3(2, 0, 0);
        stage.Step(0.5f, 4);
        Assert.Equal(x, target.LocalPosition.X, 0.001f);
    }

    [Fact]
    public void Paths_swing_to_the_side_and_progress_is_told_once()
    {
        var curves = new CurveTemplate
        {
            dir = Curve.Line((0, 0), (1, 1)), path = Curve.Line((0, 0), (0.5f, 1), (1, 0)), animScaleX = Curve.Line((0, 1), (1, 1)),
        };
        curves.progressCallBacks.AddRange([new(0, () => calls.Add("0")), new(0.5f, () => calls.Add("half")), new(1, () => calls.Add("1"))]);
        Run(curves, info => (info.path, info.distanceX) = (0, 4));
        stage.Step(0.5f);
        Assert.Equal(new(3, 5, 1), target.LocalPosition);           // half of the way, and as far aside as it is long
        stage.Step(0.5f, 2);
        Assert.Equal(new(5, 1, 1), target.LocalPosition);
        Assert.Equal(["0", "half", "1", "end"], calls);
    }

    [Fact]
    public void Stopped_early_gone_or_looping_it_was_interrupted()
    {
        Run(new() { animX = Curve.Line((0, 0), (1, 1)) }).isExecute = false;
        var endless = Run(new() { animX = Curve.Line((0, 0), (1, 1)) }, info => info.loop = true);
        stage.Step(0.3f, 10);
        endless.isExecute = false;
        Run(new() { animX = Curve.Line((0, 0), (1, 1)) });
        target.Destroy();
        stage.Step(0.1f, 2);
        Assert.Equal(["interrupted", "interrupted", "interrupted"], calls);
        Run(new()).isExecute = false;                               // without a target it ends at once
        Assert.Equal(["end"], calls[3..]);
    }
}
