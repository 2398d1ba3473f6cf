namespace Tolmira.Tests;

/// <summary>Small helpers that show something for a while, or in turn.</summary>
public sealed class ShowingTests : IDisposable
{
    readonly RunningStage stage = new(Game.Options with { FirstScene = null, Strict = true });

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Figures_play_in_turn_and_the_last_one_to_end_tells()
    {
        var data = new FigureData([new("body")], [], [], [new Motion("nod", 0.5f)]);
        var figures = Enumerable.Range(0, 3).Select(_ => new Figure { Data = data }).ToArray();
        var parade = new SceneObject("Parade").Add(new SpineAnimOneByOne { delay = 0.2f, deltaTime = 0.1f, animName = "nod" });
        foreach (var figure in figures) parade.Object.Add(new SceneObject("Figure") { figure });
        List<string> ended = [];

        parade.PlayAnim(null, needAutoHide: true, ended.Add);
        List<int> seen = [];
        for (var tenth = 1; tenth <= 10; tenth++)
        {
            stage.Step(0.1f);
            seen.Add(figures.Count(static figure => figure.Object.Active));
            if (tenth == 8) Assert.Empty(ended);
        }
        Assert.Equal([0, 1, 2, 3, 3, 3, 3, 3, 3, 3], seen);
        Assert.Equal(["nod"], ended);
    }

    [Theory]
    [InlineData("nod", true, 0.4f)]
    [InlineData("nod", false, 0)]
    [InlineData("wave", true, 0)]
    public void A_motion_that_plays_already_goes_on_unless_its_loop_changes(string motion, bool loops, float time)
    {
        var figure = new SceneObject("Figure").Add(new Figure { Data = new([new("body")], [], [], [new("nod", 0.5f), new("wave", 0.5f)]) });
        figure.Play("nod", loops: true);
        stage.Step(0.1f, 4);
        figure.Object.InitSpineAnim(null, motion, loops);
        Assert.Equal((motion, loops, time), (figure.Current()!.Name, figure.Current()!.Loops, MathF.Round(figure.Current()!.Time, 3)));
    }

    [Fact]
    public void Particles_hide_their_object_when_the_last_has_gone_and_can_be_shown_again()
    {
        var effect = new SceneObject("Effect") { new SceneObject("Sparks") { new Particles { Burst = 3, Duration = 0.1f, Life = new(0.8f, 0.8f) } } };
        var observer = effect.Add(new ParticleHideObserver { checkInterval = 0.5f });
        var ends = 0;
        observer.endDelegate += _ => ends++;
        for (var round = 1; round <= 2; round++)
        {
            observer.ShowEffect();
            stage.Step(0.1f, 7);
            Assert.True(effect.Active);
            stage.Step(0.1f, 5);
            Assert.Equal((false, round), (effect.Active, ends));
        }
    }

    [Fact]
    public void A_particle_is_shown_for_a_while_where_it_is_wanted()
    {
        _ = new SceneObject("Camera", new(0, 0, -50)) { new Camera() };
        var holder = new SceneObject("Holder", new(5, 5, 0));
        var done = 0;
        GameUtils.ShowParticle(new(1, 2, 0), "Effects/Particle/bomb/bomb", 0.5f, () => done++, holder);
        GameUtils.ShowParticle(new(1, 2, 0), "Effects/Particle/bomb/bomb", -1, null, holder, isWorld: true);
        GameUtils.ShowParticle(new(1, 2, 0), "Effects/Particle/none", 0.5f, () => done++, holder);
        Assert.Equal([new(6, 7, -10), new(1, 2, 0)], holder.Select(static effect => effect.Position));
        stage.Step(0.1f, 8);
        Assert.Equal((1, 1), (done, holder.ChildCount));
    }
}
