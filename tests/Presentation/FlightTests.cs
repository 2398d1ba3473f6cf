using System.Numerics;

namespace Tolmira.Tests;

public sealed class FlightTests : IDisposable
{
    readonly RunningStage stage = new(Game.Options with { FirstScene = null, Strict = true, Seed = 1 });
    readonly SceneObject flier = new("Flier");

    public void Dispose() => stage.Dispose();

    static AnimCurveTemplate Template(AnimCurveTemplate curves) => new SceneObject("Template").Add(curves);

    static Curve Even => Curve.Line((0, 0), (1, 1));

    [Fact]
    public void A_flight_moves_along_its_curves_and_calls_back_once()
    {
        var template = Template(new() { animX = Even, animScaleY = Curve.Line((0, 1), (1, 3)) });
        flier.LocalPosition = new(1, 2, 3);
        List<string> calls = [];
        template.AddInfo(new(flier, 10, 10, 1, 1, 1) { endCallBack = () => calls.Add("first") });
        template.AddInfo(new(new("Other"), 1, 1, 1, 1, 1) { endCallBack = () => calls.Add("second") });
        template.AddInfo(new(new("Short"), 1, 1, 1, 1, 0) { endCallBack = () => calls.Add("at once") });
        stage.Step(0.25f, 2);
        Assert.Equal((new Vector3(6, 2, 3), new Vector3(1, 2, 1)), (flier.LocalPosition, flier.LocalScale));
        stage.Step(0.25f, 5);
        Assert.Equal(["at once", "second", "first"], calls);
    }

    [Fact]
    public void A_kind_of_flight_may_turn_its_fliers_and_end_beside_their_target()
    {
        Template(new() { animX = Even, animRotationZ = Even, targetOffset = new(2, 0) }).AddInfo(new(flier, 10, 0, 1, 1, 1) { rotationZ = 40 });
        stage.Step(0.25f, 2);
        Assert.Equal(6, flier.LocalPosition.X);
        Assert.Equal(20, flier.LocalAngles.Z, 0.001f);
    }

    [Fact]
    public void Every_way_ends_at_its_target()
    {
        Assert.All(FlightCurves.Templates, static entry =>
        {
            var way = entry.Value().Get<AnimCurveTemplate>()!;
            Assert.Equal((1, 1, 0), (way.animX.At(1), way.animY.At(1), way.lift.At(1)));
        });
    }

    [Fact]
    public void What_is_gone_or_belongs_to_another_flies_no_further()
    {
        var pools = new SceneObject("Pools").Add(new GameObjectPoolManager());
        const string Path = "Effects/Spine/Gold";
        pools.OnSceneLoad(PoolPlace.Level, [new(Path) { countReal = 1 }]);
        var coin = pools.Get(Path)!;
        var template = Template(new() { animX = Even });
        var calls = 0;
        template.AddInfo(new(coin.Object, 10, 0, 1, 1, 1) { endCallBack = () => calls++ });
        template.AddInfo(new(flier, 10, 0, 1, 1, 1) { endCallBack = () => calls++ });
        flier.Destroy();
        pools.Release(coin);
        Assert.Same(coin, pools.Get(Path));
        coin.Object.LocalPosition = new(5, 5, 5);
        stage.Step(0.1f, 20);
        Assert.Equal(new(5, 5, 5), coin.Object.LocalPosition);
        Assert.Equal(0, calls);

        AnimCurveInfo arrived = new(coin.Object, 1, 0, 1, 1, 1);
        pools.Release(coin);
        Assert.Same(coin, pools.Get(Path));
        arrived.GiveBack(0);
        Assert.False(coin.isInPool);
    }

    [Theory]
    [InlineData(3, 4, 1)]
    [InlineData(0, 0, 1)]
    [InlineData(20, 0, 1.5f)]
    [InlineData(11.726f, 0, 1.25f)]
    public void The_level_hears_that_a_piece_sets_out_and_that_it_counts(float x, float y, float seconds)
    {
        SceneObject.Build(() => LevelEffects.Create(new("Board")));
        var level = Boards.Level("r r b r", targets: new TargetConfig(ItemType.Element, (int)ElementType.Jelly, 9, ElementColor.Red));
        new SceneObject("Level").Add(new LevelController { level = level, PlayStep = LevelPlayStep.Playing });
        List<string> news = [];
        ModelBinder.BindProp(nameof(ModelPropKey.LevelTargetsInstantly), change => news.Add($"{((TargetModelInstantChangeInfo)change!).flySource.X}"));
        ModelBinder.BindProp(nameof(ModelPropKey.LevelTargets), change => news.Add($"{((TargetModelChangeInfo)change!).targetModel.numShown}"));

        flier.Position = new(7, 7, 7);
        var duration = EffectController.Current!.ItemFlyByAnimCurve(flier, new(7 + x, 7 + y), FlightCurves.Plain);
        Assert.Equal(seconds, duration, 0.001f);
        EffectController.Current.ExitElementFlyToTargetByCurve(new("Exit", new(3, 0, 0)), null,
            level.TryAddElimItemToTargets(ItemType.Element, (int)ElementType.Jelly, ElementColor.Red)!);
        stage.Step(0.05f);
        Assert.Equal(["3"], news);
        flier.Destroy();                                // whatever becomes of the flight, the piece counts
        stage.Step(0.05f, 32);
        Assert.Equal(["3", "8"], news);
    }

    [Fact]
    public void A_find_may_keep_its_size_stay_a_while_tell_nobody_and_go_for_good()
    {
        const string Path = "Effects/Spine/Gold";
        var pools = new SceneObject("Pools").Add(new GameObjectPoolManager());
        pools.OnSceneLoad(PoolPlace.Level, [new(Path) { countReal = 1 }]);
        SceneObject.Build(() => LevelEffects.Create(new("Board")));
        var target = Boards.Level("r r b r", targets: new TargetConfig(ItemType.Element, (int)ElementType.Jelly, 9, ElementColor.Red)).targets[0];
        var told = 0;
        ModelBinder.BindProp(nameof(ModelPropKey.LevelTargetsInstantly), _ => told++);
        var find = pools.Get(Path)!.Object;
        EffectController.Current!.CollectionFlyToTargetByAnimCurve(
            find, target, CollectionType.Mice, onPropChanged: false, scale: false, delayTime: 1, poolDestroy: false);
        stage.Step(0.05f, 30);
        Assert.Equal((true, 0), (find.Exists, told));
        Assert.Equal(1, find.LocalScale.X, 0.1f);
        stage.Step(0.05f, 20);
        Assert.False(find.Exists);

        var below = new SceneObject("Below");
        EffectController.Current.ItemFlyToTarget(flier, target, 1, below);
        Assert.Same(below, flier.Parent);

        AnimCurveManager.Current!.CurveFlyTo(new(below, 1, 1, 1, 1, 1) { endCallBack = () => told++ }, "no such way");
        Assert.Equal(1, told);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_collected_piece_may_stay_at_its_target_and_need_not_count(bool counts)
    {
        SceneObject.Build(() => LevelEffects.Create(new("Board")));
        var target = Boards.Level("r r b r", targets: new TargetConfig(ItemType.Element, (int)ElementType.Jelly, 9, ElementColor.Red)).targets[0];
        int told = 0, arrived = 0;
        ModelBinder.BindProp(nameof(ModelPropKey.LevelTargetsInstantly), _ => told++);
        EffectController.Current!.ItemFlyToTargetByAnimCurve(flier, target, destroyDelay: 1, callBack: () => arrived++, inform: counts);
        stage.Step(0.05f, 25);
        Assert.Equal((true, counts ? 1 : 0, 1), (flier.Exists, told, arrived));
        stage.Step(0.05f, 20);
        Assert.False(flier.Exists);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.5f, 3)]
    public void An_icon_sets_out_after_its_delay_and_rises_on_its_way(float delay, float height)
    {
        var arrived = 0;
        flier.Add(new FlyController()).Fly(new(4, 0, 0), height, 0, 1, delay, () => arrived++);
        stage.Step(0.1f, (int)(delay / 0.11f));                // just before the delay is over
        Assert.Equal(Vector3.Zero, flier.Position);
        var highest = 0f;
        for (var frame = 0; frame < 15; frame++)
        {
            stage.Step(0.1f);
            highest = Math.Max(highest, flier.Position.Y);
        }
        Assert.Equal(height, highest, 0.1f);
        Assert.Equal((new Vector3(4, 0, 0), 1), (flier.Position, arrived));
    }

    [Fact]
    public void Coins_count_by_their_own_clock()
    {
        var coins = new FlyingCashCmd(5, new(1, 1));    // no window, no effects, no top bar
        coins.Start();
        var ended = 0;
        coins.DoneEvent += _ => ended++;
        for (var frame = 0; frame < 22; frame++)
            coins.Update(0.1f);
        Assert.Equal(0, ended);
        for (var frame = 0; frame < 5; frame++)
            coins.Update(0.1f);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void An_icon_bumps_and_neither_jumps_nor_grows_away()
    {
        var bump = new TargetCollectEffect();
        flier.LocalScale = new(2);
        bump.SetView(flier, TargetTypeElement.Jelly);
        var (largest, step) = (0f, 0f);
        for (var frame = 0; frame < 200; frame++)
        {
            var before = flier.LocalScale.X;
            if (frame < 100)
                bump.ShowAnimCollected();
            stage.Step(0.02f);
            largest = Math.Max(largest, flier.LocalScale.X);
            step = Math.Max(step, Math.Abs(flier.LocalScale.X - before));
        }
        Assert.InRange(largest, 2.3f, 3.41f);
        Assert.InRange(step, 0.1f, 0.2f);
        Assert.Equal(new(2), flier.LocalScale);
    }

    [Theory]
    [InlineData("flying_path1", 3, 2, false)]
    [InlineData("cloverB_path1", -5, 1, true)]
    [InlineData("cloverB_path2", -1, -6, true)]
    public void A_path_begins_here_ends_at_the_target_and_bulges_upwards(string path, float x, float y, bool mirrored)
    {
        var flight = flier.Add(new PathFlight { time = 1 });
        flight.Fly(path, new(x, y), mirrored);
        Assert.Equal(Vector3.Zero, flier.LocalPosition);
        var highest = 0f;
        for (var frame = 0; frame < 22; frame++)
        {
            stage.Step(0.05f);
            highest = Math.Max(highest, flier.LocalPosition.Y);
        }
        Assert.True((flier.LocalPosition - new Vector3(x, y, 0)).Length() < 0.001f);
        Assert.True(highest > Math.Max(y, 0));
    }
}
