using System.Numerics;

namespace Tolmira.Tests;

/// <summary>The developer's tools over a played level.</summary>
public sealed class BoardPanelTests : IDisposable
{
    readonly RunningStage stage = new(Game.Options with { FirstScene = null, Strict = true, Seed = 1 });

    public void Dispose() => stage.Dispose();

    LevelController Open(string boardStep)
    {
        GameConfig.Instance.Load();
        BoardScene.Boards.Single(step => step.Key == boardStep).Value(BoardScene.Boards);
        Until(static () => LevelController.Current?.IsOperatable(true) == true);
        return LevelController.Current!;
    }

    void Press(Vector2 place, float seconds = 0.05f)
    {
        stage.Press(place);
        stage.Step(1 / 60f, 1 + (int)(seconds * 60));
        stage.Release();
        stage.Step(1 / 60f, 2);
    }

    void Press(string button) => Press(Camera.Main!.ToScreen(Scenes.FindAll<Button>().Find(one => one.Object.Name == button)!.Object.Position));

    void Press(int row, int col, float seconds = 0.05f) =>
        Press(Camera.Main!.ToScreen(LevelController.Current!.currGridView!.Object.ToWorld(new(col, row, 0))), seconds);

    /// <summary>Whatever a tool has done, play can go on.</summary>
    [Fact]
    public void After_a_tool_the_board_comes_to_rest()
    {
        var play = Open("Mice, bubbles, mushrooms, honey and gifts for the tools");
        (string Tool, (int Row, int Col)[] Cells, Func<bool> Worked)[] tools =
        [
            ("Look", [(4, 0)], () => play.level.moves == play.level.originalMoves),
            ("Mouse to", [(3, 1), (3, 5)], () => At(3, 5).HasMice && !At(3, 1).HasMice),
            ("Bubbles rise", [(2, 2)], () => At(3, 2).HasBubble && !At(0, 2).HasBubble),
            ("Mushroom from", [(1, 1), (1, 0)], () => At(0, 1).element is { isLittleMushroom: true } && At(2, 1).element is { isLittleMushroom: true }),
            ("Honey jar", [(4, 6)], () => At(4, 6).element is { isHoneyJar: true }),
            ("Ice", [(4, 4), (4, 4)], () => Floor(4, 4) is { IsIceLayer: true, hp: 2 }),
            ("Tiles", [(4, 4)], () => Floor(4, 4) is { type: AdditionType.Tiles, hp: 1 }),
            ("Clover to", [(0, 0), (0, 6)], () => true),
            ("Back to", [(0, 3), (1, 3)], () => true),
            ("Take off", [(4, 0)], () => true),
            ("Blast", [(2, 4)], () => At(2, 4).element is not { isHoneyJar: true }),
            ("Hit", [(3, 1)], () => At(3, 1).element is not { isMiceHolder: true }),
        ];
        foreach (var (tool, cells, worked) in tools)
        {
            Press(tool);
            foreach (var (row, col) in cells)
                Press(row, col);
            stage.Step(1 / 30f, 30);
            Until(static () => Engine.Instance.isStable);
            Assert.True(worked(), tool);
            Press(tool);
        }

        CellModel At(int row, int col) => play.level.currentGrid.GetCellAt(row, col)!;

        // The floor that the view shows, not the one in the model.
        AdditionModel? Floor(int row, int col) => play.currGridView!.GetAddition(At(row, col).addition)?.addition;
    }

    [Theory]
    [InlineData(24)]
    [InlineData(81)]
    [InlineData(135)]
    [InlineData(214)]
    public void No_tool_leaves_a_level_in_disorder(int number)
    {
        GameConfig.Instance.Load();
        UserConfig.Instance.LevelPlay = number;
        GameConfig.Instance.GetLevel(number)!.SetSeeds(GameConfig.Instance.GetConfig("level" + number)!["seeds"]);
        Scenes.Load(nameof(SceneType.LevelScene));
        Until(static () => LevelController.Current?.IsOperatable(true) == true);
        var dice = new Random(number);
        for (var uses = 0; uses < 60 && LevelController.Current!.PlayStep == LevelPlayStep.Playing; uses++)
        {
            List<CellModel> cells = [.. Engine.Instance.grid.ActiveCells().Where(static cell => cell.available)];
            var tool = BoardTool.All[uses % BoardTool.All.Count];
            var from = cells[dice.Next(cells.Count)];
            tool.Use(from, tool.IsWay ? cells[dice.Next(cells.Count)] : from);
            stage.Step(1 / 30f, 5);
            Until(static () => Engine.Instance is { isStable: true, isRoundRunning: false });
            stage.Step(1 / 30f, 5);
            new BoardCheck(edited: true).Run();
        }
    }

    void Until(Func<bool> reached)
    {
        for (var frames = 0; !reached(); frames++)
        {
            Assert.True(frames < 3000, "the board does not come to rest");
            stage.Step(1 / 30f);
        }
    }

    [Fact]
    public void The_whole_board_is_seen_and_the_window_comes_back()
    {
        var play = Open("A plain board, larger each time");
        var before = View();
        Press("Whole board");
        stage.Step(1 / 30f, 5);
        Assert.NotEqual(before, View());
        Press("Whole board");
        stage.Step(1 / 30f, 5);
        Assert.Equal(before, View());

        (float, Vector3, Rect?) View() => (Camera.Main!.Size, Camera.Main.Object.Position, play.gridsHolder!.Get<Mask>()!.Area);
    }

    [Theory]
    [InlineData("a b c", "ALL a b c Item Item")]
    [InlineData("a b c d e f g", "ALL a b c d e f g")]
    public void The_list_of_layers_has_a_row_for_each_and_keeps_spare_ones(string layers, string rows)
    {
        var list = SceneObject.Build(PropertyLayersView.Layout).Get<PropertyLayersView>()!;
        foreach (var names in (string[][])[["1", "2", "3", "4", "5"], layers.Split(' ')])
            list.SetView(names, [.. names.Select(static _ => true)], [.. names.Select(static _ => false)], null, null);
        Assert.Equal(rows, string.Join(' ', list.Object.Select(static row => row.Name)));
        Assert.All(list.Object, static row => Assert.Equal(row.Name != "Item", row.Active));
    }

    [Fact]
    public void What_lies_on_a_hidden_or_locked_layer_is_not_edited()
    {
        var play = Open("A plain board, larger each time");
        var pieces = play.currGridView!.GetHolder(GridHolderType.Elements);
        var marks = Scenes.Find<PropertyLayersView>()!.Object.GetAllBelow<Button>();
        Button eyes = marks[0], locks = marks[1];       // those of "ALL"
        Press("Look");
        foreach (var (mark, seen, edited) in new[] { (eyes, true, true), (eyes, false, false), (eyes, true, true), (locks, true, false), (locks, true, true) })
        {
            mark.Click();
            Press(2, 2, seconds: 1);
            var settings = Scenes.Find<PieceSettings>();
            Assert.Equal((seen, edited), (pieces.Active, settings is not null));
            settings?.Close();
        }
    }

    /// <summary>On a plain board, a developer can try any piece without drawing a level for it.</summary>
    [Fact]
    public void A_long_press_turns_a_piece_into_any_other_kind()
    {
        var play = Open("A plain board, larger each time");
        Press("Look");
        Assert.False(EditorPressProgress.Current!.Object.Active);
        Press(2, 2, seconds: 1);
        var kinds = new HashSet<ElementType>();
        for (var settings = Scenes.Find<PieceSettings>()!.Object; kinds.Add(play.level.currentGrid.GetCellAt(2, 2)!.element!.type);)
        {
            settings.Child("Kind")!.GetAllBelow<Button>()[1].Click();
            stage.Step(1 / 30f, 5);
            Assert.True(play.GetElementView(2, 2).Exists);
        }
        Assert.True(kinds.Count > 30);
    }
}
