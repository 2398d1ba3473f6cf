using System.Numerics;

namespace Tolmira.Tests;

public sealed class EffectControllerTests : IDisposable
{
    const string Puff = "Effects/Particle/bomb/bomb";

    readonly RunningStage stage = new(Game.Options with { FirstScene = null, Strict = true, Seed = 1 });
    readonly GameObjectPoolManager pools;
    readonly EffectController effects;

    public EffectControllerTests()
    {
        pools = new SceneObject("Pools").Add(new GameObjectPoolManager());
        pools.OnSceneLoad(PoolPlace.Level, [new(Puff) { countReal = 1 }]);
        SceneObject.Build(() => LevelEffects.Create(new("Board")));
        effects = EffectController.Current!;
    }

    public void Dispose() => stage.Dispose();

    SceneObject? Shown => effects.gridEffectsHolder.ChildCount > 0 ? effects.gridEffectsHolder.Child(0) : null;

    [Fact]
    public void An_effect_stands_on_its_cell_for_its_time_and_goes_back()
    {
        Assert.Null(effects.ShowEffectAndDestroy(Puff, new(5, 2, 0), 0.5f, 1, 2));
        stage.Step(0.1f, 4);
        Assert.Null(Shown);
        stage.Step(0.1f, 2);
        Assert.Equal((new Vector3(5, 2, 0), new Vector3(2, 2, 2)), (Shown!.LocalPosition, Shown.LocalScale));
        stage.Step(0.1f, 11);
        Assert.Null(Shown);
        Assert.Equal(Vector3.One, pools.Get(Puff)!.Object.LocalScale);
    }

    [Fact]
    public void Named_effects_take_the_size_and_the_parent_that_they_are_given()
    {
        effects.ShowHBombEffect(ElementColor.Red, 2, 5, 3);
        Assert.Equal((new Vector3(5, 2, 0), new Vector3(3)), (Shown!.LocalPosition, Shown.LocalScale));
        var parent = new SceneObject("Piece");
        effects.ShowBombFormEffect(2, 5, parent);
        Assert.Equal(new(5, 2, 0), Assert.Single(parent).LocalPosition);
    }

    /// <summary>An effect that was given back early and is shown again must not be taken away at the time of its first use.</summary>
    [Fact]
    public void The_end_of_one_use_spares_the_next()
    {
        var first = effects.ShowEffectAndDestroy(Puff, default, 0, 1)!;
        stage.Step(0.5f);
        ObjectPool.PoolDestroy(first, 0);
        Assert.Same(first, effects.ShowEffectAndDestroy(Puff, default, 0, 0, 3));
        stage.Step(0.5f, 10);
        Assert.Same(first, Shown);
        effects.DestroyEffect(first);
        Assert.Null(Shown);
    }

    [Fact]
    public void A_turn_stays_until_another_is_asked_for()
    {
        float Turned(float rotation)
        {
            var effect = effects.ShowEffectAndDestroy(Puff, default, 0, 0, rotation: rotation)!;
            var angle = MathF.Round(effect.LocalAngles.Z);
            effects.DestroyEffect(effect);
            return angle;
        }
        Assert.Equal([30, 30, 0], new[] { Turned(30), Turned(EffectController.KeepsTurn), Turned(0) });
        Assert.Null(effects.ShowEffectAndDestroy("Effects/Particle/none", default, 0, 1));
        Assert.Null(effects.ShowEffectAndDestroy(Puff, default, 0, 1, 0));
    }

    [Fact]
    public void What_is_taken_out_when_its_flight_is_over_stays_where_it_landed()
    {
        var moth = new SceneObject("Moth");
        var calls = 0;
        var seconds = effects.AddPathEffectToEffectWithCallBack(
            moth, "Effects/Path/flying_GameObject_1", "flying_path1", new(1, 1, 0), new(3, 2, 0), refect: false, new(() =>
            {
                calls++;
                effects.gridEffectsHolder.Add(moth, keepWorld: true);
            }));
        stage.Step(0.05f, (int)(seconds / 0.05f) - 1);
        Assert.Equal(0, calls);
        stage.Step(0.05f, 5);
        Assert.Equal(1, calls);
        Assert.True((moth.LocalPosition - new Vector3(4, 3, 0)).Length() < 0.001f);
        Assert.Same(moth, Assert.Single(effects.gridEffectsHolder));
    }

    [Theory]
    [InlineData(1, 0.8f)]
    [InlineData(12, 1)]
    public void Popcorn_flies_longer_to_cells_far_away(int cells, float seconds) =>
        Assert.Equal(seconds, effects.PopcornFlyCurve(default, new(0, cells)), 0.0001f);

    [Theory]
    [InlineData(3, 0, 0, 0.1f)]
    [InlineData(0, -5, 270, 4 / 30f)]
    [InlineData(-1.6f, 0.9f, 151, 0.1f)]
    [InlineData(-9, 1, 174, 10 / 30f)]
    public void A_laser_points_at_its_target_and_takes_the_time_of_its_class(float x, float y, float heading, float seconds)
    {
        var laser = AssetUtility.InstantiatePrefab("Effects/Spine/SpecialEffect/Rainbow_Trail")!;
        var beam = laser.Get<RainbowLaser>()!;
        Assert.Equal(seconds, beam.StartFly(new(x, y), 2), 0.0001f);
        Assert.Equal(heading, MathF.Round(laser.LocalAngles.Z));
        Assert.Equal([2], beam.trails.Index().Where(trail => trail.Item.Active).Select(trail => trail.Index));
        stage.Step(seconds + 0.001f, 2);
        Assert.True((laser.LocalPosition - new Vector3(x, y, 0)).Length() < 0.001f);
    }

    [Fact]
    public void The_camera_shakes_and_stands_as_before()
    {
        var camera = new SceneObject("Camera", new(1, 2, -50)).Add(new Camera { Size = 7 });
        CameraShake.Current!.StartShake(5);
        UserConfig.Instance.Vibrate = 1;
        CameraShake.Current.StartShake(0);
        stage.Step(0.05f);
        Assert.Equal((new(1, 2, -50), 7), (camera.Object.LocalPosition, camera.Size));
        UserConfig.Instance.Vibrate = 0;
        CameraShake.Current.StartShake(0);
        stage.Step(0.05f);
        Assert.NotEqual(new(1, 2, -50), camera.Object.LocalPosition);
        camera.Size = 8;                                            // another window size
        stage.Step(0.05f, 8);
        Assert.Equal((new Vector3(1, 2, -50), 8), (camera.Object.LocalPosition, camera.Size));
    }
}
