using System.Numerics;

namespace Tolmira.Tests;

public class PoolTests
{
    static readonly Dictionary<string, Func<SceneObject>> templates = new()
    {
        ["Puff"] = () => new("Puff") { new PooledObj { place = PoolPlace.Level }, new SceneObject("Dust") { new Particles { Size = new(1, 2) } } },
        ["Sweet"] = () => new("Sweet") { new PooledObj { place = PoolPlace.Map | PoolPlace.Level }, new Figure() },
        ["Bare"] = () => new("Bare"),
        ["Broken"] = () => throw new InvalidOperationException("no such picture"),
    };

    static RunningStage Stage(out List<string> errors)
    {
        var stage = new RunningStage(new() { Templates = [templates] });
        var heard = errors = [];
        Log.Written += (kind, text, _) =>
        {
            if (kind == LogKind.Error) heard.Add(text);
        };
        return stage;
    }

    static GameObjectPoolManager Manager(params (string path, int count)[] level)
    {
        var pools = new SceneObject("Pools").Add(new GameObjectPoolManager());
        pools.OnSceneLoad(PoolPlace.Level, [.. level.Select(entry => new GameObjectPoolManager.PoolObjConfig(entry.path) { countReal = entry.count })]);
        return pools;
    }

    [Fact]
    public void What_comes_back_is_handed_out_again_as_it_was_made()
    {
        using var stage = Stage(out _);
        var pools = Manager(("Puff", 1));
        var first = pools.Get("puff")!;
        var dust = first.Object.Child(0).Get<Particles>()!;
        first.Object.LocalScale *= 3;
        dust.Size *= 0.7f;
        var called = false;
        first.Object.RunActions(new TolmiraDelayTime(1), new TolmiraCallFunc(() => called = true));

        ObjectPool.PoolDestroy(first.Object, 0);
        Assert.False(first.Object.Active);
        Assert.Same(first, pools.Get("Puff"));
        Assert.True(first.Object.ActiveInScene);
        Assert.Equal(Vector3.One, first.Object.LocalScale);
        Assert.Equal(new Between(1, 2), dust.Size);
        stage.Step(0.1f, 20);
        Assert.False(called);                                   // what its last user had planned for later doesn't happen
        Assert.NotSame(first, pools.Get("Puff"));               // an empty pool grows
        Assert.Null(pools.Get("Bare"));
    }

    [Fact]
    public void A_late_release_spares_the_next_user()
    {
        using var stage = Stage(out var errors);
        var pools = Manager(("Puff", 1));
        var puff = pools.Get("Puff")!;
        pools.Release(puff.Object, 1, true);
        pools.Release(puff.Object, 0, true);
        Assert.Same(puff, pools.Get("Puff"));
        stage.Step(0.1f, 20);
        Assert.False(puff.isInPool);
        Assert.Empty(errors);

        pools.Release(puff.Object, 0, true);
        pools.Release(puff.Object, 0, true);
        Assert.Contains("already released to pool", Assert.Single(errors));
        Assert.Equal(1, puff.pool!.countInactive);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    public void A_tree_is_given_back_piece_by_piece(float delay)
    {
        using var stage = Stage(out var errors);
        var pools = Manager(("Puff", 1), ("Sweet", 1));
        stage.Step(0.1f, 3);
        var holder = new SceneObject("Holder");
        var (sweet, puff) = (pools.Get("Sweet")!, pools.Get("Puff")!);
        holder.Add(sweet.Object);
        sweet.Object.Add(puff.Object);

        pools.Release(holder, delay, true);
        stage.Step(0.1f, 7);
        Assert.True(sweet.isInPool && puff.isInPool);
        Assert.Same(puff.pool!.Object, puff.Object.Parent);
        Assert.False(holder.Exists);
        Assert.Empty(errors);
    }

    [Fact]
    public void Loading_a_scene_sizes_the_pools_and_always_comes_to_an_end()
    {
        using var stage = Stage(out _);
        var pools = Manager(("Puff", GameObjectPoolManager.ObjectsPerFrame), ("Broken", 2), ("Bare", 3), ("Sweet", 2));
        Assert.Equal(0.25f, pools.preloadProgress);             // the first entry at once, the others when the screen has been drawn
        stage.Step(0.1f, 3);
        Assert.Equal(1, pools.preloadProgress);
        Assert.Equal(3, pools.Get("Bare")!.pool!.countAll);

        var (sweet, lost) = (pools.Get("Sweet")!, pools.Get("Puff")!);
        lost.Object.Detach();
        pools.OnSceneLoad(PoolPlace.Map, null);
        Assert.Equal(1, pools.preloadProgress);
        Assert.Null(pools.Get("Puff"));
        Assert.NotNull(pools.Get("Sweet"));                     // its template lives in both scenes
        pools.Release(sweet);
        Assert.True(sweet.isInPool);
        stage.Step(0.1f);
        pools.Release(lost);
        stage.Step(0.1f);
        Assert.False(lost.Exists);                              // its pool is gone, and it leaves the screen all the same

        pools.OnSceneLoad(PoolPlace.Level, null);
        stage.Step(0.1f, 3);
        Assert.Equal(GameObjectPoolManager.ObjectsPerFrame, pools.Get("Puff")!.pool!.countAll);
        pools.OnSceneLoad(PoolPlace.Level, null);
        Assert.Equal(1, pools.preloadProgress);
    }

    [Fact]
    public void A_level_gets_as_many_views_ready_as_its_board_has_pieces()
    {
        using var stage = Boards.Stage();
        var board = Boards.Config("r W W / W P D / r T T", "W Waffle hp 3; P Pretzel; D Door; T Telephone");
        var kinds = JovPoolsManager.CountKinds(board, [new TargetConfig(ItemType.Element, (int)ElementType.MarkedJelly, 9, ElementColor.Red)]);
        Assert.Equal((3, 1, -1, -1), (kinds[Waffle.Kind], kinds[Pretzel.Kind], kinds[Telephone.Kind], kinds[MarkedJelly.Kind]));
        Assert.False(kinds.ContainsKey(Stone.Kind));
    }

    [Fact]
    public void What_every_level_needs_can_be_made()
    {
        using var stage = new RunningStage(Game.Options with { Strict = true });
        Assert.DoesNotContain(PoolTable.Level(), entry => entry.kind is null && Assets.Template(entry.path) is null);

        var pools = new SceneObject("Pools").Add(new JovPoolsManager());
        pools.AddPoolConfig(PoolPlace.Level, [new("Something more")]);
        Assert.Equal(PoolTable.Level().Count + 1, pools.GetConfig(PoolPlace.Level).Count);
    }
}
