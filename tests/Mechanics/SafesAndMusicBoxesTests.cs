namespace Tolmira.Tests;

public class SafesAndMusicBoxesTests
{
    const string Legend = "A AddStep subType 5; S Alternater subType 0; O Alternater subType 1; Z Alternater subType 0, Chain; W EndlessWell";

    [Theory]
    [InlineData(20, LevelPlayStep.Playing, 25)]
    [InlineData(98, LevelPlayStep.Playing, 99)]             // no more than the counter holds
    [InlineData(20, LevelPlayStep.JammingTime, 20)]         // the bonus at the end needs none
    public void A_broken_add_moves_piece_grants_its_moves(int moves, LevelPlayStep step, int left)
    {
        foreach (var effects in (bool[])[true, false])
        {
            using var board = new ShownBoard("g y g y / r A b r", Legend);
            if (effects)
                board.ShowEffects();
            (board.Play.level.moves, board.Play.PlayStep) = (moves, step);
            Hit(board, 0, 1);
            board.Wait(4);
            Assert.Equal(left, board.Play.level.moves);
            Assert.Null(board.Cell(1, 1).element);
            Assert.Equal("", board.Differences());
        }
    }

    [Fact]
    public void Safes_take_turns_at_being_shut()
    {
        using var board = new ShownBoard("r g y g y p / p y r b Z S / r r b r p O", Legend);
        var (shut, open, chained) = (board.Piece(1, 5), board.Piece(0, 5), board.Piece(1, 4));
        Hit(board, 1, 5);
        Assert.Equal((1, "safe_nothing"), (shut.element!.hp, ShownBoard.Plays(shut)));
        board.Wait(1);
        board.Swap(0, 2, 0, 3);
        for (var frames = 0; ShownBoard.Plays(shut) == "safe_still" && frames < 600; frames++)
            board.Wait(1 / 60f);
        Assert.Equal(("safe_open", "safe_close"), (ShownBoard.Plays(shut), ShownBoard.Plays(open)));
        board.Settle();
        Assert.Equal((1, 0, 0), (shut.element.subType, open.element!.subType, chained.element!.subType));
        Assert.Equal(("safe_layer2", "safe_layer1"), (shut.anim!.Skin, open.anim!.Skin));
        Hit(board, 1, 5);
        Hit(board, 0, 5);
        Assert.Equal((true, false), (shut.element.isDead, open.element.isDead));
    }

    [Fact]
    public void A_shut_safe_goes_when_its_cell_is_stripped()
    {
        using var board = new ShownBoard("r S / g y", Legend);
        var safe = board.Piece(1, 1);
        Engine.Instance.ClearCell(board.Cell(1, 1));
        Engine.Instance.Run();
        board.Wait(1);
        Assert.Equal((true, false), (safe.element!.isDead, safe.Exists));
    }

    /// <summary>One music box is enough for a target of many.</summary>
    [Fact]
    public void Each_hit_on_a_music_box_counts()
    {
        using var board = new ShownBoard("g W / y b", Legend, targets: new TargetConfig(ItemType.Element, (int)ElementType.EndlessWell, 3, ElementColor.None));
        board.ShowEffects();
        for (var hits = 1; hits <= 4; hits++)
        {
            Hit(board, 1, 1);
            Assert.Equal("strike", ShownBoard.Plays(board.Piece(1, 1)));
            board.Wait(2);
            Assert.Equal(Math.Min(hits, 3), board.Play.level.targets[0].numElim);
        }
        Assert.Equal("still", ShownBoard.Plays(board.Piece(1, 1)));
    }

    static void Hit(ShownBoard board, int row, int col)
    {
        Engine.Instance.Hit(board.Cell(row, col), ElimSource.Bomb);
        Engine.Instance.Run();
    }

    [Fact]
    public void A_lawnmower_takes_a_shut_safe_along()
    {
        using var board = new TriggerBoard("A g y b / S S S S", "A Alternater; S Stone hp 2", true);
        Engine.Instance.ClearCell(board.Model.GetCellAt(1, 0));
        board.Run();
        board.Wait(1);
        Assert.False(board.Model.GetCellAt(1, 0)!.HasElement);
        Assert.Equal("", board.Differences);
    }
}
