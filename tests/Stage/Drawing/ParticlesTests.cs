namespace Tolmira.Tests.Stage.Drawing;

public sealed class ParticlesTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true });
    readonly Sprite square = TestPictures.Square();

    public void Dispose() => stage.Dispose();

    int Drawn => stage.Draw().Vertices.Length / 4;

    [Fact]
    public void They_come_fly_and_finish_by_the_clock()
    {
        var it = new SceneObject().Add(new Particles { Sprite = square, Burst = 3, PerSecond = 4, Duration = 1, Life = new(1, 1) });
        Assert.Equal((3, false), (Drawn, it.Finished));
        stage.Step(0.25f, times: 2);
        Assert.Equal(5, Drawn);
        stage.Step(0.25f, times: 2);
        Assert.Equal(4, Drawn);                 // the burst has gone, all four others have come
        stage.Step(0.25f, times: 4);
        Assert.Equal((0, true), (Drawn, it.Finished));
        it.Play();
        Assert.Equal((3, false), (Drawn, it.Finished));
    }

    [Fact]
    public void Slow_ones_come_although_a_round_is_too_short_for_them()
    {
        _ = new SceneObject().Add(new Particles { Sprite = square, PerSecond = 0.5f, Duration = 1, Loops = true, Life = new(9, 9) });
        stage.Step(0.25f, times: 17);
        Assert.Equal(2, Drawn);
    }

    [Fact]
    public void Deactivation_removes_all_and_they_begin_anew()
    {
        var it = new SceneObject { new Particles { Sprite = square, Burst = 2, Loops = true, Duration = 0.5f, Life = new(5, 5) }, new Trail { Seconds = 1, Width = 1 } };
        for (var i = 0; i < 4; i++)
        {
            it.LocalPosition += System.Numerics.Vector3.UnitX;
            stage.Step(0.25f);
        }
        Assert.True(Drawn > 6);
        it.Active = false;
        it.Active = true;
        Assert.Equal(2, Drawn);
    }

    [Theory]
    [InlineData(false, 5f)]
    [InlineData(true, 0f)]
    public void Only_those_in_the_world_stay_behind(bool inWorld, float x)
    {
        var it = new SceneObject().Add(new Particles { Sprite = square, Burst = 1, InWorld = inWorld, Life = new(9, 9) });
        it.Object.LocalPosition = new(5, 0, 0);
        stage.Step(0.1f);
        Assert.Equal(x, it.Bounds.Middle.X);
    }

    [Fact]
    public void They_fall_as_they_are_pulled()
    {
        var it = new SceneObject().Add(new Particles { Sprite = square, Burst = 1, Speed = new(2, 2), Angle = new(90, 90), Pull = new(0, -4), Life = new(9, 9) });
        stage.Step(0.1f, times: 10);
        Assert.Equal(0, it.Bounds.Middle.Y, 3);
    }
}
