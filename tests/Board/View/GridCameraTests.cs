namespace Tolmira.Tests;

public class GridCameraTests
{
    const float Scale = 1.14f;

    [Theory]
    [InlineData(0, 0, 0, 0, 9, 12)]
    [InlineData(2.3f, 0, 0, 2, 9, 15)]              // thirteen columns are touched
    [InlineData(-0.3f, 0, 0, -1, 9, 12)]
    [InlineData(3.999f, 1.5f, 1, 4, 11, 16)]        // rounded to hundredths: the camera has arrived
    public void A_view_knows_the_cells_it_touches(float x, float y, int startRow, int startCol, int endRow, int endCol)
    {
        using var stage = Boards.Stage();
        var board = Board();

        var view = new GridViewport(board, new(9, 12), x, y, 9, 12);

        Assert.Equal((new GridPosition(startRow, startCol), new GridPosition(endRow, endCol)), (view.start, view.end));
        Assert.Equal(new GridSize(9, 30), view.totalSize);
        Assert.True(view.IsIn(new GridRange(startRow, startCol, 2, 2)));
        Assert.False(view.IsIn(new GridRange(startRow, endCol - 1, 2, 2)));
    }

    [Fact]
    public void A_long_move_speeds_up_cruises_and_slows_down()
    {
        using var stage = Boards.Stage();
        var camera = Camera(Board((1, 0), (2, 20)), scale: 1);
        camera.LookAt(2, false);
        var steps = 0;
        camera.MovingEvent += _ => steps++;
        stage.Step(0);                              // it sets out

        Assert.Equal(4.1667f, After(1 / 1.2f), 0.001f);
        Assert.Equal(10.8333f, After(1.5f - 1 / 1.2f), 0.001f);
        Assert.Equal(20, After(1.4f), 0.001f);
        Assert.Equal(4, steps);
        Assert.True(camera.isMoving);
        stage.Step(0.1f, times: 2);
        Assert.False(camera.isMoving);
        Assert.Equal(20 - 5.5f, camera.viewport.offsetX);

        float After(float seconds)
        {
            stage.Step(seconds);
            return camera.cameraHolder.Position.X;
        }
    }

    [Fact]
    public void Waiting_moves_follow_one_another_and_end_together()
    {
        using var stage = Boards.Stage();
        var board = Board((1, 5), (2, 9), (3, 14));
        var camera = Camera(board);
        List<string> news = [];
        camera.MoveStartEvent += _ => news.Add("start");
        camera.MoveCompleteEvent += at => news.Add($"at {at.X / Scale:0}");

        camera.LookAt(2, false);
        Assert.Equal(2, board.cameraInfo.curCameraTarget);
        camera.LookAt(3, false);
        camera.LookAt(99, false);                   // no such point
        stage.Step(0.1f, times: 60);

        Assert.Equal(["start", "at 14"], news);
        Assert.True(camera.InCurrentOrTargetPosNotScaled(board.cameraTargets[3].pos));
        Assert.Equal(3, board.cameraInfo.curCameraTarget);
    }

    [Fact]
    public void The_tour_before_play_rests_at_its_stops_and_tells_when_it_is_over()
    {
        using var stage = Boards.Stage();
        var board = Board((1, 5), (3, 9), (5, 14));
        board.cameraInfo.InitCameraSequenceLevelBegin("1|-3|5");
        var camera = Camera(board);
        camera.LookAtGridInitPoint(board);
        stage.Step(0.1f);
        Assert.False(camera.isLevelBeginSequenceOver);
        Assert.Equal(5 * Scale, camera.cameraHolder.Position.X, 0.001f);

        var arrivals = 0;
        List<float> ends = [];
        var rested = false;
        camera.MoveCompleteEvent += _ => arrivals++;
        camera.MoveCompleteEventLevelBegin += at => ends.Add(at.X);
        camera.MovingEvent += at => rested |= MathF.Abs(at.X - 9 * Scale) < 0.0001f;
        camera.LookAtSequenceExceptFirst(board.cameraSequenceLevelBegin);
        stage.Step(0.05f, times: 100);

        Assert.True(rested);
        Assert.Equal(1, arrivals);
        Assert.Equal([14 * Scale], ends);
        Assert.True(camera.isLevelBeginSequenceOver);
    }

    /// <summary>A large board is pictured part by part, and the next round of pictures has to show all of its parts again.</summary>
    [Fact]
    public void Pictures_are_taken_at_every_point_and_again_next_time()
    {
        using var stage = Boards.Stage();
        var camera = Camera(Board((1, 0), (2, 20)));
        List<int> seen = [];
        for (var press = 0; press < 6; press++)
        {
            seen.Add(camera.UpdateForScreenShot());
            stage.Step(0.1f);
        }
        Assert.Equal([2, 1, 0, 2, 1, 0], seen);
    }

    [Fact]
    public void A_move_can_be_ended_on_its_way()
    {
        using var stage = Boards.Stage();
        var board = Board((1, 0), (2, 20));
        var move = new GridCamera.CameraMoveController(Camera(board), [board.cameraTargets[1], board.cameraTargets[2]]);
        move.Start();
        Assert.False(move.IsOver());
        move.ImmediatelyOver();
        Assert.True(move.IsOver());
    }

    [Fact]
    public void The_engines_move_is_done_when_the_camera_has_arrived()
    {
        using var stage = Boards.Stage();
        var board = Board((1, 5), (2, 5));
        Camera(board);
        var move = new CameraMoveCmd([board.cameraTargets[2]]);

        move.Start();
        Assert.False(move.isDone);
        stage.Step(0.1f, times: 3);

        Assert.True(move.isDone);
    }

    /// <summary>The frame has no piece inside the board or round what is out of view, and its end pieces move with the view.</summary>
    [Theory]
    [InlineData("r", 0, 4, 0.5f)]
    [InlineData("r r/r r", 0, 8, 1.5f)]
    [InlineData("r r r/r . r/r r r", 0, 16, 2.5f)]
    [InlineData("r r r r r r r r r r r r r r r r", 2.3f, 28, 13.8f)]
    public void The_frame_runs_round_the_cells_in_view(string drawn, float offset, int pieces, float right)
    {
        using var stage = Boards.Stage();
        var level = Boards.Level(drawn);
        new SceneObject("Level").Add(new LevelController { level = level });
        var border = new SceneObject("Frame").Add(new GridBorder { window = new SceneObject("Boards").Add(new Mask()) });

        border.Draw(new GridViewport(level.currentGrid, new(9, 12), 0, 0, 9, 12));
        border.Draw(new GridViewport(level.currentGrid, new(9, 12), offset, 0, 9, 12));

        Assert.Equal(pieces, border.Object.Count(piece => piece.Active));
        Assert.Equal(right, border.borderRange.X + border.borderRange.Width, 0.001f);
        Assert.Equal(offset > 0, border.window!.Area!.Value.X > 0);
    }

    static GridModel Board(params (int id, int column)[] points)
    {
        var board = Boards.Of(string.Join('/', Enumerable.Repeat(string.Join(' ', Enumerable.Repeat("r", 30)), 9)));
        if (points.Length == 0)
            return board;
        board.cameraTargets.Clear();
        foreach (var (id, column) in points)
            board.cameraTargets[id] = new(id, 4, column, 0, -1);
        board.cameraInfo.InitPoints(board);
        board.cameraInfo.InitCameraSequenceLevelBegin("");
        return board;
    }

    static GridCamera Camera(GridModel board, float scale = Scale)
    {
        var camera = new SceneObject("GridCamera").Add(new GridCamera { cameraHolder = new("Holder") });
        camera.Init(board, scale);
        return camera;
    }
}
