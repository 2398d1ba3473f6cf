using System.Numerics;

namespace Tolmira.Tests.Stage;

public sealed class InputTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true });

    public void Dispose() => stage.Dispose();

    /// <summary>"p1", "d2", "r", "c": press, drag, release, cancel at x; "/" takes a frame. Expected: phase letter and x of each frame.</summary>
    [Theory]
    [InlineData("p1 / / d2 / r / /", "B1 S1 M2 E2 -")]
    [InlineData("p1 r / / /", "B1 E1 -")]                        // a tap between two frames
    [InlineData("p1 d2 d3 r / / / /", "B1 M3 E3 -")]             // a flick still moves
    [InlineData("p1 r p2 r / / / / /", "B1 E1 B2 E2 -")]         // a double tap
    [InlineData("p1 / d2 r p5 / / / /", "B1 M2 E2 B5 S5")]
    [InlineData("p1 / c / /", "B1 C1 -")]
    [InlineData("p1 / c r / /", "B1 C1 -")]
    [InlineData("d2 r / p1 p2 / /", "- B1 S1")]                  // what makes no sense is left out
    public void Each_finger_goes_through_its_phases_one_a_frame(string deeds, string frames)
    {
        var seen = new List<string>();
        foreach (var deed in deeds.Split(' '))
            switch (deed[0])
            {
                case 'p': stage.Press(new(deed[1] - '0', 0)); break;
                case 'd': stage.Drag(new(deed[1] - '0', 0)); break;
                case 'r': stage.Release(); break;
                case 'c': stage.CancelTouches(); break;
                default:
                    stage.Step(0.25f);
                    seen.Add(Input.Touches.Count == 0 ? "-" : $"{Input.Touches[0].Phase.ToString()[0]}{Input.Touches[0].Position.X}");
                    break;
            }
        Assert.Equal(frames, string.Join(' ', seen));
    }

    [Fact]
    public void The_first_finger_down_is_the_primary_one_and_each_touch_carries_the_real_time()
    {
        Clock.Scale = 0;
        stage.Press(new(5, 5), finger: 1);
        stage.Step(0.5f);
        stage.Press(new(7, 7), finger: 0);
        stage.Step(0.5f);
        Assert.Equal([new(1, new(5, 5), TouchPhase.Stationary, 0.5f), new(0, new(7, 7), TouchPhase.Began, 0.5f)], Input.Touches);
        Assert.Equal(new Vector2(7, 7), Input.Mouse);
        stage.Release(1);
        stage.Step(0);
        stage.Step(0);
        Assert.Equal(0, Assert.Single(Input.Touches).Finger);
    }

    [Fact]
    public void Keys_and_wheel_last_one_frame()
    {
        stage.Type(Key.Escape);
        stage.Roll(2);
        stage.Roll(-0.5f);
        Assert.False(Input.Pressed(Key.Escape));
        stage.Step(0);
        Assert.Equal((true, false, 1.5f), (Input.Pressed(Key.Escape), Input.Pressed(Key.A), Input.Wheel));
        stage.Step(0);
        Assert.Equal((false, 0f), (Input.Pressed(Key.Escape), Input.Wheel));
    }

    [Fact]
    public void The_touch_area_in_front_hides_what_is_behind()
    {
        var board = new SceneObject("board", new(1, 0, 0)) { new TouchArea { Size = new(10, 10) } };
        var box = new SceneObject("box", new(0, 0, -1)) { new TouchArea { Size = new(2, 4), Offset = new(1, 0) } };
        box.LocalAngles = new(0, 0, 90);                // covers x -2 to 2, y 0 to 2
        Assert.Equal("box", TouchArea.At(new(-1.9f, 0.1f))?.Object.Name);
        Assert.Equal("board", TouchArea.At(new(0, -0.1f))?.Object.Name);
        Assert.Null(TouchArea.At(new(6.1f, 0)));
        box.LocalPosition = default;
        Assert.Equal("box", TouchArea.At(new(0, 1))?.Object.Name);              // the newest of equals
        box.Get<TouchArea>()!.Enabled = false;
        Assert.Equal("board", TouchArea.At(new(0, 1))?.Object.Name);
        board.Active = false;
        Assert.Null(TouchArea.At(new(0, 1)));
    }
}
