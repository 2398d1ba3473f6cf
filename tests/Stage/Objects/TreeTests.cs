using System.Numerics;

namespace Tolmira.Tests.Stage;

/// <summary>Who hangs where, what is found, and where things stand.</summary>
public sealed class TreeTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true });

    public void Dispose() => stage.Dispose();

    sealed class Mark : Component;
    interface IShape;
    abstract class Shape : Component, IShape;
    sealed class Round : Shape;

    static SceneObject Tree() => new("root") { new SceneObject("a") { new SceneObject("b") }, new SceneObject("c") { Active = false } };

    [Fact]
    public void Children_are_found_by_exact_path_inactive_ones_too()
    {
        var tree = Tree();
        tree.Child(1).Add(new SceneObject("d"));
        tree.Add(new SceneObject("a") { new SceneObject("second") });
        Assert.Equal("b", tree.Child("a/b")?.Name);
        Assert.Equal("second", tree.Child("a/second")?.Name);
        Assert.Equal("d", tree.Child("c/d")?.Name);
        Assert.Null(tree.Child("A"));
        Assert.Null(tree.Child("b"));
        Assert.Null(tree.Child("a/b/c"));
    }

    [Fact]
    public void Add_makes_the_last_child_also_when_it_hung_there()
    {
        var tree = Tree();
        tree.Add(tree.Child(0));
        Assert.Equal(["c", "a"], tree.Select(child => child.Name));
        tree.Child(1).Index = 0;
        Assert.Equal(["a", "c"], tree.Select(child => child.Name));
        tree.Child(0).Index = 99;
        Assert.Equal(1, tree.Child("a")!.Index);
        Assert.Throws<ArgumentException>(() => tree.Child("a/b")!.Add(tree));
    }

    [Fact]
    public void A_walk_over_children_skips_nobody_when_the_visited_leaves()
    {
        var parent = new SceneObject { new SceneObject("1"), new SceneObject("2"), new SceneObject("3") };
        var seen = "";
        foreach (var child in parent)
        {
            seen += child.Name;
            if (child.Name != "2") child.Detach();
        }
        Assert.Equal(("123", 1), (seen, parent.ChildCount));
    }

    [Fact]
    public void Components_are_found_by_base_and_interface_below_only_on_active_objects_unless_asked()
    {
        var tree = Tree();
        var hidden = tree.Child("c")!.Add(new Round());
        Assert.Null(tree.GetBelow<IShape>());
        Assert.Same(hidden, tree.GetBelow<Shape>(inactive: true));
        var deep = tree.Child("a/b")!.Add(new Round());
        var own = tree.Add(new Round());
        Assert.Same(own, tree.Get<IShape>());
        Assert.Equal([own, deep], tree.GetAllBelow<Shape>());
        Assert.Equal([own, deep, hidden], tree.GetAllBelow<Shape>(inactive: true));
    }

    [Fact]
    public void Find_follows_every_change_and_gives_the_oldest()
    {
        Assert.Null(Scenes.Find<IShape>());
        var first = new SceneObject { new Round() };
        var second = new SceneObject { new Round() };
        second.Keep();
        Assert.Same(first.Get<Round>(), Scenes.Find<IShape>());
        first.Active = false;
        Assert.Same(second.Get<Round>(), Scenes.Find<IShape>());
        first.Active = true;
        first.Get<Round>()!.Enabled = false;
        Assert.Equal([first.Get<Round>()!, second.Get<Round>()!], Scenes.FindAll<Shape>());
    }

    [Theory]
    [InlineData("/UI", "/UI")]
    [InlineData("Box", "/UI/Box")]
    [InlineData("UI/Box", "/UI/Box")]
    [InlineData("/Box", null)]
    [InlineData("Hidden", null)]
    [InlineData("UI/Hidden", null)]
    public void Active_objects_are_found_by_path(string path, string? found)
    {
        _ = new SceneObject("UI");
        _ = new SceneObject("UI") { new SceneObject("Box"), new SceneObject("Hidden") { Active = false } };
        var it = Scenes.FindObject(path);
        Assert.Equal(found, it is null ? null : it.Parent is null ? "/" + it.Name : $"/{it.Parent.Name}/{it.Name}");
    }

    [Fact]
    public void A_detached_object_stays_in_the_life_it_had()
    {
        var kept = new SceneObject("kept") { new SceneObject("below") };
        kept.Keep();
        Assert.Empty(Scenes.Roots);
        var below = kept.Child(0);
        below.Detach();
        Assert.Empty(Scenes.Roots);
        var parent = new SceneObject("scene");
        parent.Add(below);
        below.Detach();
        Assert.Equal([parent, below], Scenes.Roots);
    }

    [Theory]
    [InlineData(false)]             // the local values become those of the world
    [InlineData(true)]
    public void Moving_in_the_tree_keeps_the_local_or_the_world_place(bool keepWorld)
    {
        var parent = new SceneObject("", new(10, 0, 0)) { LocalScale = new(2, 2, 2), LocalAngles = new(0, 0, 90) };
        var child = new SceneObject("", new(0, -5, 0)) { LocalScale = new(0.5f, 1, 1) };
        parent.Add(child);
        AssertNear(new(20, 0, 0), child.Position);
        child.Detach(keepWorld);
        AssertNear(keepWorld ? new(20, 0, 0) : new(0, -5, 0), child.Position);
        AssertNear(keepWorld ? new(1, 2, 2) : new(0.5f, 1, 1), child.LocalScale);
        child.Position = new(20, 0, 0);
        parent.Add(child, keepWorld);
        AssertNear(keepWorld ? new(20, 0, 0) : new(10, 40, 0), child.Position);
    }

    [Fact]
    public void World_values_are_right_whenever_they_are_read()
    {
        var parent = new SceneObject();
        var child = new SceneObject("", new(1, 0, 0));
        parent.Add(child);
        AssertNear(new(1, 0, 0), child.Position);
        parent.LocalPosition = new(0, 3, 0);
        parent.LocalAngles = new(0, 0, 90);
        AssertNear(new(0, 4, 0), child.Position);
        parent.LocalScale = new(-3, 1, 1);
        AssertNear(new(0, 0, 0), child.Position);
        child.Position = new(7, 8, 9);
        AssertNear(new(7, 8, 9), child.Position);
        AssertNear(new(7, 8, 9), parent.ToWorld(parent.ToLocal(new(7, 8, 9))));
        child.Rotation = Quaternion.Identity;
        AssertNear(new(0, 0, 270), child.LocalAngles);
    }

    [Fact]
    public void An_axis_of_scale_0_maps_to_0()
    {
        var parent = new SceneObject { LocalScale = new(0, 2, 0) };
        var child = new SceneObject();
        parent.Add(child);
        child.Position = new(3, 4, 5);
        Assert.Equal(new Vector3(0, 2, 0), child.LocalPosition);
        child.Detach(keepWorld: true);
        parent.Add(child, keepWorld: true);
        Assert.True(float.IsFinite(child.LocalScale.X));
    }

    [Theory]
    [InlineData(0, 0, 90, 0, 0, 90)]
    [InlineData(0, 0, -90, 0, 0, 270)]
    [InlineData(0, 0, 450, 0, 0, 90)]
    [InlineData(30, 0, 0, 30, 0, 0)]
    [InlineData(0, 200, 0, 0, 200, 0)]
    [InlineData(20, 40, 60, 20, 40, 60)]
    [InlineData(-20, 340, 10, 340, 340, 10)]
    public void Angles_read_back_as_0_to_360(float x, float y, float z, float readX, float readY, float readZ)
    {
        var it = new SceneObject { LocalAngles = new(x, y, z) };
        AssertNear(new(readX, readY, readZ), it.LocalAngles, 0.001f);
    }

    [Fact]
    public void Angles_apply_z_then_x_then_y_and_turns_stop_at_their_end()
    {
        AssertNear(new(0, 0, 1), Vector3.Transform(Vector3.UnitX, Turn.From(new(90, 0, 90))));
        AssertNear(new(0, 0, 30), Turn.Degrees(Turn.Towards(Turn.From(default), Turn.From(new(0, 0, 90)), 30)), 0.001f);
        AssertNear(new(0, 0, 90), Turn.Degrees(Turn.Towards(Turn.From(default), Turn.From(new(0, 0, 90)), 100)), 0.001f);
    }

    [Fact]
    public void Cells_a_hundred_thousandth_apart_keep_their_order_in_depth()
    {
        var board = new SceneObject("", new(0, 0, -16)) { LocalScale = new(1.14f, 1.14f, 1.14f) };
        var layer = new SceneObject("", new(0, 0, -0.3f));
        board.Add(layer);
        var last = double.NegativeInfinity;
        for (var cell = 0; cell < 200; cell++)
        {
            var it = new SceneObject("", new(0, 0, cell * 0.00001f));
            layer.Add(it);
            Assert.InRange(it.Depth - last, 0.00001, double.PositiveInfinity);
            last = it.Depth;
        }
    }

    [Fact]
    public void Templates_are_made_awake_by_path_and_their_original_sleeps()
    {
        var wakes = 0;
        using var other = new RunningStage(new()
        {
            Templates = [new Dictionary<string, Func<SceneObject>>
            {
                ["Items/Coin"] = () => new("Coin") { new Waker { Woken = () => wakes++ }, Assets.Make("items/part")! },
                ["Items/Part"] = () => new("Part") { new Waker { Woken = () => wakes++ } },
                ["Items/Broken"] = () => throw new InvalidOperationException(),
            }],
        });
        Log.On = false;
        var original = Assets.Template("items/coin");
        Assert.Equal((0, 0, false), (wakes, Scenes.Roots.Count, original!.ActiveInScene));
        Assert.Same(original, Assets.Template("Items/Coin"));
        Assert.Same(original.Child(0).Get<Waker>(), original.Child(0).GetBelow<Waker>());
        var made = Assets.Make("ITEMS/COIN");
        Assert.Equal((2, 1), (wakes, Scenes.Roots.Count));
        Assert.Equal((true, "Coin"), (made!.ActiveInScene, made.Name));
        Assert.Null(Assets.Make("items/none"));
        Assert.Null(Assets.Make("items/broken"));
        other.Step(0);

        var table = new Dictionary<string, Func<SceneObject>> { ["a"] = () => new() };
        var again = new Dictionary<string, Func<SceneObject>> { ["A"] = () => new() };
        using var ambiguous = new RunningStage(new() { Templates = [table, again] });
        Assert.Throws<ArgumentException>(() => Assets.Make("none of them"));
    }

    sealed class Waker : Component
    {
        public required Action Woken { get; init; }
        protected internal override void WhenCreated() => Woken();
    }

    static void AssertNear(Vector3 expected, Vector3 actual, float by = 0.00001f) =>
        Assert.True(Vector3.Distance(expected, actual) <= by, $"expected {expected}, was {actual}");
}
