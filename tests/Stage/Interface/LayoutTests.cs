using System.Numerics;

namespace Tolmira.Tests.Stage;

public sealed class LayoutTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true });

    public void Dispose() => stage.Dispose();

    static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.0001f, $"expected {expected}, was {actual}");

    [Theory]
    [InlineData(1920, 1080, 0, 1920, 1080)]
    [InlineData(960, 540, 0.5f, 1920, 1080)]
    [InlineData(1920, 1440, 0, 1920, 1440)]
    [InlineData(1920, 1440, 1, 1440, 1080)]
    public void A_canvas_fills_the_view_whatever_camera_there_is(int width, int height, float match, float canvasWidth, float canvasHeight)
    {
        using var other = new RunningStage(new() { Strict = true, Picture = new(width, height) });
        var ui = new SceneObject("UI") { new LayoutRect(), new Canvas { Match = match, Distance = 10 }, new SceneObject("corner") };
        ui.Keep();
        ui.Child(0).Add(new LayoutRect { AnchorLow = Vector2.One, AnchorHigh = Vector2.One });
        var corner = ui.Child(0);
        Assert.Equal(canvasWidth, ui.Get<LayoutRect>()!.Size.X, 0.01f);
        Assert.Equal(canvasHeight, ui.Get<LayoutRect>()!.Size.Y, 0.01f);

        var half = new Vector3(6.75f * width / height, 6.75f, -40);
        AssertNear(half, corner.Position);                      // without a camera: as if one of the usual size looked on
        var eye = new SceneObject("", new(100, 0, -50)) { new Camera { Size = 13.5f } };
        AssertNear(new(100 + half.X * 2, half.Y * 2, -40), corner.Position);
        eye.LocalPosition += Vector3.UnitX;                     // shaken
        eye.Get<Camera>()!.Size = 6.75f;
        AssertNear(half + new Vector3(101, 0, 0), corner.Position);
        AssertNear(new(width, height, 0), new(Camera.Main!.ToScreen(corner.Position), 0));
        eye.Destroy();
        other.Step(0);
        AssertNear(half, corner.Position);
    }

    [Fact]
    public void Local_place_and_anchored_place_are_two_views_of_one_value()
    {
        var parent = new SceneObject { new LayoutRect { SizeOffset = new(200, 100), Pivot = new(0, 0) } };
        var child = new SceneObject { new LayoutRect { AnchorLow = new(1, 1), AnchorHigh = new(1, 1), Pivot = new(1, 0), Anchored = new(-10, -20), SizeOffset = new(30, 30) } };
        parent.Add(child);
        var rect = child.Get<LayoutRect>()!;
        AssertNear(new(190, 80, 0), child.LocalPosition);
        child.LocalPosition = new(150, 50, 3);
        Assert.Equal(new Vector2(-50, -50), rect.Anchored);
        rect.Anchored = Vector2.Zero;
        AssertNear(new(200, 100, 3), child.LocalPosition);

        parent.Get<LayoutRect>()!.SizeOffset = new(300, 100);
        AssertNear(new(300, 100, 3), child.Position);           // follows at once
        child.Detach();
        AssertNear(new(0, 0, 3), child.Position);               // nothing around it: a point
        Assert.Equal(new Vector2(30, 30), rect.Size);
    }

    [Fact]
    public void A_stretched_group_that_grows_pushes_its_edges_out_of_view()
    {
        var view = new SceneObject { new LayoutRect { SizeOffset = new(1920, 1080) }, new SceneObject("group") { new SceneObject("edge") } };
        var group = view.Child(0).Add(new LayoutRect());
        group.Stretch();
        var edge = view.Child("group/edge")!;
        edge.Add(new LayoutRect { AnchorLow = new(0, 0.5f), AnchorHigh = new(0, 0.5f), Anchored = new(100, 0) });
        Assert.Equal(new Vector2(1920, 1080), group.Size);
        AssertNear(new(-860, 0, 0), edge.Position);
        group.SizeTo(new(400, 400), 1);
        stage.Step(1);
        AssertNear(new(-1060, 0, 0), edge.Position);
    }

    [Fact]
    public void The_place_an_object_was_made_with_becomes_its_anchored_place() =>
        Assert.Equal(new Vector2(3, 4), new SceneObject("", new(3, 4, 5)) { new LayoutRect() }.Get<LayoutRect>()!.Anchored);

    [Fact]
    public void A_row_holds_its_active_children_at_their_steps()
    {
        var row = new SceneObject { new Lineup { Step = new(0, -80) }, new SceneObject("a"), new SceneObject("b"), new SceneObject("c") };
        row.Child(2).Add(new LayoutRect());
        row.Child(1).LocalPosition = new(7, 7, 7);
        AssertNear(new(0, -80, 7), row.Child(1).Position);
        AssertNear(new(0, -160, 0), row.Child(2).Position);
        row.Child(0).Active = false;
        AssertNear(new(0, -80, 0), row.Child("c")!.Position);
        row.Child("c")!.Index = 0;
        AssertNear(new(0, -80, 7), row.Child("b")!.Position);
        row.Child("c")!.Detach();
        AssertNear(new(0, 0, 7), row.Child("b")!.Position);
    }

    [Fact]
    public void Things_fly_from_the_board_into_the_interface_and_keep_their_place_and_size()
    {
        _ = new SceneObject("", new(5, 0, -50)) { new Camera() };
        var ui = new SceneObject("UI") { new Canvas(), new LayoutRect(), new SceneObject("slot", new(400, 300, 0)) };
        var piece = new SceneObject("piece", new(2, 1, -16));
        ui.Add(piece, keepWorld: true);
        AssertNear(new(2, 1, -16), piece.Position);
        AssertNear(new(80, 80, 80), piece.LocalScale);
        piece.Position = ui.Child("slot")!.Position;
        AssertNear(new(10, 3.75f, -45), piece.Position);
        AssertNear(new(400, 300, 0), piece.LocalPosition);
    }
}
