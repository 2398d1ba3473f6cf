namespace Tolmira.Tests;

/// <summary>A play is written down and can be seen again, on and back.</summary>
public sealed class ReplayTests : IDisposable
{
    readonly RunningStage stage = new(Game.Options with { FirstScene = null, Strict = true, Seed = 1 });

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Each_rest_of_the_board_is_shown_again_on_the_way_back()
    {
        new SceneObject("Developer").Add(new ReplayRecorder());
        GameConfig.Instance.Load();
        UserConfig.Instance.LevelPlay = 45;
        Read(45);
        Scenes.Load(nameof(SceneType.LevelScene));
        var (pieces, swaps) = (new List<string>(), new List<int>());
        for (var moves = 0; moves < 4; moves++)
        {
            for (var frames = 0; frames < 3000 && LevelController.Current?.IsOperatable(true) != true; frames++)
                stage.Step(1 / 30f);
            pieces.Add(Pieces(LevelController.Current!.level.currentGrid.AllCells().Where(static cell => cell.available).Select(static cell => cell.element)));
            swaps.Add(Engine.Instance.GetAllSwapablePairs(LevelController.Current.level.currentGrid.activeRange)!.Count);
            if (moves < 3)
                LevelRobot.DoSimSwap(LevelController.Current!);
            stage.Step(1 / 30f, 10);
        }

        TestScenes.Open(ReplayScene.Replay);
        stage.Step(1 / 30f, 30);
        var view = Scenes.Find<ReplayView>()!;
        var seen = new List<string> { Seen() };
        for (var last = -1; last != view.Round; seen.Add(Seen()))
        {
            last = view.Round;
            view.NextStep();
        }
        Assert.Equal(pieces, seen.Distinct());

        seen = [Seen()];
        for (var last = -1; last != view.Round; seen.Add(Seen()))
        {
            last = view.Round;
            view.PriorStep();
        }
        Assert.Equal(pieces.AsEnumerable().Reverse(), seen.Distinct());
        Assert.Equal(swaps, RecordedPlay.Load()!.states.Select(static rest => rest.swapable.Count));
        view.NextStep();
        Assert.Equal(2, Marks());
        view.Continue();
        Assert.Equal(0, Marks());
        view.Pause();
        stage.Step(1, 60);
        Assert.Equal(1, view.Round);
        view.Continue();
        stage.Step(1, 60);
        Assert.NotEqual(1, view.Round);
        view.StopGameReplay();
        Assert.Equal("", Seen());

        int Marks() => view.Object.Child("Grid")!.Count(static drawn => drawn.Name == "Mark");

        string Seen()
        {
            stage.Step(1 / 30f, 2);
            return Pieces(view.Object.GetAllBelow<Element>().Select(static piece => piece.element));
        }
    }

    /// <summary>Whatever a level can hold is packed into one number for each cell.</summary>
    [Fact]
    public void No_piece_of_a_level_changes_when_it_is_packed()
    {
        GameConfig.Instance.Load();
        foreach (var number in GameConfig.Instance.levelIdList.Where(static id => id % 7 == 0))
        {
            foreach (var cell in new LevelModel(Read(number), 0).currentGrid.AllCells().Where(static cell => cell.available))
            {
                var word = CellWord.Of(cell);
                if (cell.element is { } piece && piece.position == cell.pos)
                    Assert.Equal(Look(piece), Look(CellWord.Piece(word)!));
                Assert.Equal((cell.obstacle?.type, cell.HasChain ? 1 : cell.obstacle?.hp), (CellWord.Cover(word)?.type, CellWord.Cover(word)?.hp));
                Assert.Equal((cell.addition?.type, cell.addition?.hp), (CellWord.Floor(word)?.type, CellWord.Floor(word)?.hp));
            }
        }

        static object Look(ElementModel it) => (it.type, it.subType, it.color, it.hp, it.rowSpan, it.colSpan, it.direction);
    }

    static LevelConfig Read(int number)
    {
        var level = GameConfig.Instance.GetLevel(number)!;
        level.SetSeeds(GameConfig.Instance.GetConfig("level" + number)!["seeds"]);
        return level;
    }

    static string Pieces(IEnumerable<ElementModel?> all) => string.Join(' ', all.Select(static piece => piece?.name).Order());
}
