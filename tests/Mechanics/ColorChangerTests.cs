namespace Tolmira.Tests;

public class ColorChangerTests
{
    const string Legend = "M ColorCopier; K MarkedJelly Red";

    [Theory]
    [InlineData("a match beside it", true)]
    [InlineData("a blast", false)]
    public void A_mirror_takes_the_colour_of_a_match(string what, bool match)
    {
        using var board = new ShownBoard("p y g y / r M y p / b b r b / y g b g", Legend);
        var mirror = board.Cell(2, 1).element!;
        if (match)
        {
            board.Swap(0, 2, 1, 2);
        }
        else
        {
            Engine.Instance.Hit(board.Cell(2, 1), ElimSource.Bomb);
            Engine.Instance.Run();
        }
        board.Wait(1.5f);
        Assert.True(match == (mirror.alternateElement is { color: ElementColor.Blue }), what);
        Assert.DoesNotContain(board.Model.ActiveCells(), static cell => cell.element is { type: ElementType.ColorCopier });
        Assert.Equal("", board.Differences());
    }

    /// <summary>A rainbow has no colour to show it.</summary>
    [Fact]
    public void A_mirror_beside_a_rainbow_takes_the_colour_that_goes_with_it()
    {
        using var board = new ShownBoard("r M r @ / g y g y", Legend);
        var mirror = board.Cell(1, 1).element!;
        board.Swap(1, 3, 1, 2);
        board.Wait(5);
        Assert.Equal(ElementColor.Red, mirror.alternateElement?.color);
    }

    /// <summary>A marked jelly may be wanted by two targets: it counts once for its tag, and once as a jelly.</summary>
    [Fact]
    public void A_marked_jelly_counts_twice()
    {
        using var board = new ShownBoard("g y g y / p K b g", Legend, targets:
            [new(ItemType.Element, (int)ElementType.Jelly, 5, ElementColor.Red), new(ItemType.Element, (int)ElementType.MarkedJelly, 5, ElementColor.None)]);
        board.ShowEffects();
        Engine.Instance.Hit(board.Cell(0, 1), ElimSource.Bomb);
        Engine.Instance.Run();
        board.Wait(3);
        Assert.Equal([1, 1], board.Play.level.targets.Select(static target => target.numElim));
    }
}
