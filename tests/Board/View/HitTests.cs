namespace Tolmira.Tests;

/// <summary>How pieces show hits: at once, and what is left of them when the motion has had its time.</summary>
public class HitTests
{
    [Fact]
    public void A_piece_bursts_before_it_goes()
    {
        using var board = new ShownBoard("r g / b y");
        var view = board.Hit(0, 0);
        Assert.Equal("eliminate", ShownBoard.Plays(view));
        board.Wait(0.3f);
        Assert.True(view.Exists);
        board.Wait(0.1f);
        Assert.False(view.Exists);
        Assert.Null(board.Grid.GetElement(board.Cell(0, 0).element));
    }

    [Fact]
    public void A_second_hit_replaces_the_first_one()
    {
        using var board = new ShownBoard("W g / b y", "W Waffle hp 4");
        var view = board.Hit(1, 0);
        Assert.Equal("Waffle_broken_4", ShownBoard.Plays(view));
        board.Wait(0.4f);
        board.Hit(1, 0);
        Assert.Equal(("Waffle3", "Waffle_broken_3"), (view.anim!.Skin, ShownBoard.Plays(view)));
        board.Wait(0.4f);                           // the first hit would be over now
        Assert.Equal("Waffle3", view.anim.Skin);
        board.Wait(0.4f);
        Assert.Equal(("Waffle2", "still"), (view.anim.Skin, ShownBoard.Plays(view)));
    }

    [Fact]
    public void A_pretzel_breaks_before_it_is_smaller()
    {
        using var board = new ShownBoard("r% g / b y", "% Pretzel hp 2");
        var pretzel = board.Cell(1, 0).obstacle!;
        var view = board.Grid.GetObstacle(pretzel)!;
        pretzel.hp--;
        view.OnHPChange();
        Assert.Equal(("Pretzel_2", "Pretzel2_break"), (view.anim!.Skin, ShownBoard.Plays(view)));
        board.Wait(1.1f);
        Assert.Equal(("Pretzel_1", "Pretzel1_still"), (view.anim.Skin, ShownBoard.Plays(view)));
    }

    [Fact]
    public void A_cover_moves_with_its_piece_from_any_moment_on()
    {
        using var board = new ShownBoard("r% g / b y", "% Bubble");
        var view = board.Grid.GetObstacle(board.Cell(1, 0).obstacle)!;
        List<(string?, float)> played = [];
        foreach (var move in (Action[])
            [() => view.ShowMoveAnim(true, new(1, 1), 0.05f), () => view.ShowMoveAnim(false, new(1, 1), 0.1f), () => view.ShowBubbleMove(new(0, 1), 0.15f)])
        {
            move();
            played.Add((ShownBoard.Plays(view), view.anim!.Current()!.Time));
        }
        Assert.Equal([("move0_u", 0.05f), ("move1_ru", 0.1f), ("move2_u", 0.15f)], played);
    }

    [Fact]
    public void A_bomb_that_goes_off_twice_is_gone_with_its_second_blast()
    {
        using var board = new ShownBoard("r g b y / S # S S / g b y r", "S Stone hp 2");
        GameConfig.JOV_TYPE = 1;
        board.ShowEffects();
        var bomb = board.Cell(1, 1).element!;
        Engine.Instance.Hit(board.Cell(1, 1), ElimSource.Spoon);
        Engine.Instance.Run();
        board.Wait(0.5f);
        Assert.NotNull(board.Grid.GetElement(bomb));
        for (var frames = 0; frames < 300 && !bomb.isDead; frames++)
            board.Wait(1 / 60f);
        Assert.True(bomb.isDead);
        Assert.Null(board.Grid.GetElement(bomb));
    }

    [Fact]
    public void A_tap_disturbs_neither_what_moves_nor_what_still_shows_a_hit()
    {
        using var board = new ShownBoard("r% g / B y", "% Pretzel hp 2; B Climber Red");
        var balloon = board.Piece(0, 0);
        string? Tapped()
        {
            balloon.OnTap();
            return ShownBoard.Plays(balloon);
        }

        Assert.Equal("Balloon_click", Tapped());
        balloon.element!.isMoving = true;
        balloon.ShowBubbleMove(0);
        Assert.Equal("Balloon_fly_up", Tapped());
        balloon.element.isMoving = false;
        board.Hit(0, 0);
        Assert.Equal("Balloon_eliminate", Tapped());

        var ropes = board.Grid.GetObstacle(board.Cell(1, 0).obstacle)!;
        ropes.model.hp--;
        ropes.OnHPChange();
        ropes.OnClick();
        Assert.Equal("Pretzel2_break", ShownBoard.Plays(ropes));
        board.Wait(1.1f);
        ropes.OnClick();
        Assert.Equal("Pretzel1_click", ShownBoard.Plays(ropes));
    }

    [Fact]
    public void Honey_shows_when_its_splash_has_arrived()
    {
        using var board = new ShownBoard("r g / b y");
        var cell = board.Cell(1, 0);
        cell.AddAddition(AdditionType.Honey, 1);
        var view = AssetUtility.CreateAddition(cell.addition!);
        board.Grid.AddItem(view);
        view.OnHPChange();
        Assert.NotEqual("honey1_appear", view.anim!.Current()?.Name);
        board.Wait(0.25f);
        Assert.Equal("honey1_appear", view.anim.Current()?.Name);
    }

    [Fact]
    public void Ice_melts_at_once()
    {
        using var board = new ShownBoard("r~~ g / b y");
        var ice = board.Cell(1, 0).addition!;
        var view = board.Grid.GetAddition(ice)!;
        Assert.Equal("IceLayer_2", view.anim!.Skin);
        ice.hp--;
        view.OnHPChange();
        Assert.Equal("IceLayer_1", view.anim.Skin);
        ice.hp--;
        view.OnHPChange();
        Assert.Null(board.Grid.GetAddition(ice));
    }

    [Fact]
    public void A_figure_that_has_found_a_new_piece_hears_nothing_of_the_old_one()
    {
        using var board = new ShownBoard("@ g / b y");
        var old = board.Piece(1, 0);
        var figure = old.anim!;
        old.ShowShakeAnim();
        old.ShowJump(false, 1);
        board.Wait(0.1f);
        board.Grid.DestroyItem(old);
        board.Grid.DestroyItem(old);               // once is enough, and twice does no harm

        var model = ElementModel.CreateBomb(BombType.Square, ElementColor.None);
        model.SetPosition(1, 0);
        var next = AssetUtility.CreateElement(model);
        Assert.Same(figure, next.anim);
        var (place, scale) = (next.childNode!.LocalPosition, next.childNode.LocalScale);
        Assert.Equal((0, 0.5f), (place.Length(), scale.X));
        next.ShowDroppedAnim(new(0, -1));
        old.ShowElimAnim();
        board.Wait(0.1f);
        Assert.StartsWith("dropped", ShownBoard.Plays(next));
        board.Wait(1);
        Assert.Equal(("bomb_square", "still"), (figure.Skin, ShownBoard.Plays(next)));
        Assert.Equal((place, scale), (next.childNode.LocalPosition, next.childNode.LocalScale));
    }

    [Fact]
    public void A_jump_and_a_shake_add_up_and_leave_the_piece_where_it_was()
    {
        using var board = new ShownBoard("r g / b y");
        var view = board.Piece(0, 0);
        var (place, scale) = (view.childNode!.LocalPosition, view.childNode.LocalScale);
        view.ShowJump(false, 1);
        view.ShakeSlightly([new(new(0.1f, 0), 0.1f), new(new(-0.1f, 0), 0.1f)]);
        board.Wait(0.1f);
        view.ShowJump(false, 1);                    // ignored: it jumps already
        Assert.True(view.childNode.LocalPosition is { X: > 0.02f, Y: > 0.02f });
        board.Wait(0.5f);
        Assert.Equal(0, (view.childNode.LocalPosition - place).Length(), 4);
        Assert.Equal(0, (view.childNode.LocalScale - scale).Length(), 4);
        view.ShakeSlightly([new(new(0.1f, 0), 0.1f)]);
        board.Wait(0.1f);
        Assert.True(view.childNode.LocalPosition.X > place.X + 0.02f, "it can't shake again");
    }

    [Theory]
    [InlineData("JamJar", 5, "JamJar_0")]
    [InlineData("JamJar", 1, "JamJar_2")]
    [InlineData("JamJar", -1, "JamJar_3")]
    [InlineData("PopcornBucket", 4, "PopcornBucket_0")]
    [InlineData("PopcornBucket", -2, "PopcornBucket_3")]
    [InlineData("BubbleNozzle", 3, "BubbleNozzle_0")]
    [InlineData("BubbleNozzle", 1, "BubbleNozzle_2")]
    [InlineData("BubbleNozzle", 0, "BubbleNozzle_2")]
    public void A_countdown_shows_in_the_skin(string kind, int countdown, string skin)
    {
        using var board = new ShownBoard("r g / b y");
        var model = ElementModel.Create(Enum.Parse<ElementType>(kind));
        model.triggerCD = countdown;
        Assert.Equal(skin, model.Kind.Skin!(model, null));
    }
}
