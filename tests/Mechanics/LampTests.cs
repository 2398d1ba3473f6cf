namespace Tolmira.Tests;

public class LampTests
{
    /// <summary>A lit lamp stands any hit; with the last one lit all of them go, and each counts.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Lamps_go_together_when_the_last_one_is_lit(bool views)
    {
        using var board = new TriggerBoard("L r L / g S b / y b L", "L Lamp hp 2; S Stone hp 2", views);
        int Lamps() => board.Model.ActiveCells().Count(static cell => cell.element is { type: ElementType.Lamp });
        board.Blast(0, 2);
        board.Blast(0, 2);
        board.Blast(2, 0);
        Assert.Equal(3, Lamps());
        board.Blast(2, 2);
        Assert.Equal(0, Lamps());
        board.Wait(1);
        Assert.Equal("", board.Differences);
    }
}
