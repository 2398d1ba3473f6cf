using System.Numerics;

namespace Tolmira.Tests.Foundation;

public sealed class TransformTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true });

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Directions_are_numbers_steps_and_opposites()
    {
        foreach (var direction in Enum.GetValues<Direction>())
        {
            var step = DirectionUtil.dirToV2(direction);
            Assert.Equal(direction, DirectionUtil.v2ToDir(step));
            Assert.Equal(-step, DirectionUtil.dirToV2(DirectionUtil.GetOppositeDiretion(direction)));
        }
        Assert.Equal([Direction.Up, Direction.None], new Vector2[] { new(0.000001f, 1), new(0.5f, 0.5f) }.Select(DirectionUtil.v2ToDir));
        Assert.Equal([default, new(1, 1), default], new[] { -1, 6, 9 }.Select(DirectionUtil.intToV2));
        Assert.True(DirectionUtil.isSameLine(Direction.LeftUp, Direction.RightDown) && !DirectionUtil.isSameLine(Direction.Up, Direction.Left));
    }

    [Fact]
    public void Finds_the_nearer_child_first()
    {
        SceneObject deep = new("Name"), near = new("Name"), late = new("Late");
        var parent = new SceneObject("Parent") { new SceneObject("First") { new SceneObject("Below") { deep }, near }, new SceneObject("Second") { late } };
        Assert.Same(near, TransformUtil.FindSubChild(parent, "Name"));
        Assert.Same(late, TransformUtil.FindSubChild(parent, "Late"));
    }

    [Fact]
    public void Finds_by_name_and_path_also_what_is_switched_off()
    {
        SceneObject box = new("Box"), hidden = new("Hidden") { new SceneObject("Sleeping") { new SceneObject("Box") } };
        _ = new SceneObject("UI") { box };
        hidden.Active = false;
        Assert.Same(box, TransformUtil.Find("Box"));
        Assert.Same(hidden, TransformUtil.Find("Hidden"));
        Assert.Same(hidden.Child(0).Child(0), TransformUtil.Find("Hidden/Sleeping/Box"));
        Assert.Null(TransformUtil.Find("Hidden/Box"));
        Assert.Null(TransformUtil.Find("Sleeping"));
    }

    [Fact]
    public void Removed_children_have_left_at_once()
    {
        SceneObject kept = new("Kept"), gone = new("Gone");
        var parent = new SceneObject("Parent") { gone, kept };
        TransformUtil.RemovePartChildren(parent, kept);
        Assert.Equal((1, true), (parent.ChildCount, gone.Exists));
        TransformUtil.RemoveAllChildren(parent);
        stage.Step(0);
        Assert.Equal((0, false, false), (parent.ChildCount, gone.Exists, kept.Exists));
    }

    [Fact]
    public void Places_swap_across_parents_and_keep_their_depth()
    {
        SceneObject one = new("One", new(1, 2, 3)), two = new("Two", new(4, 5, 6));
        new SceneObject("Parent", new(10, 0, 0)).Add(two);
        TransformUtil.SwapPositionXY(one, two, local: false);
        Assert.Equal((new(14, 5, 3), new Vector3(1, 2, 6)), (one.Position, two.Position));
        TransformUtil.AddPositionY(two, 2);
        Assert.Equal(new(-9, 4, 6), two.LocalPosition);
        two.Parent!.LocalScale = new(2, 2, 2);
        TransformUtil.AddPositionXY(two, 1, 2, local: false);
        Assert.Equal(new(-8.5f, 5, 6), two.LocalPosition);
        TransformUtil.SwapPosition(one, two, local: false);
        Assert.Equal((new(-7, 10, 12), new Vector3(14, 5, 3)), (one.Position, two.Position));
        TransformUtil.AddChild(two.Parent, one, worldPositionStays: true);
        Assert.Equal(new(-7, 10, 12), one.Position);
    }
}
