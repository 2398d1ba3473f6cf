namespace Tolmira.Tests;

public class WaterTests
{
    /// <summary>Nothing falls through the surface of the water; when the water sinks, what lay above comes down.</summary>
    [Theory]
    [InlineData("y g y / b b r / W r g1", "_ _ _ / y g y / b b g")]
    [InlineData("y g y / b b r / r r g1", "y g y / b b g / _ _ _")]
    public void A_broken_pot_lets_the_water_sink(string drawn, string after)
    {
        using var stage = Boards.Stage();
        var grid = Boards.Of(drawn, "W WaterPot Red; 1 camera 1 water 1");
        if (!grid.AllCells().Any(static cell => cell.element is { type: ElementType.WaterPot }))
            grid.UpdateWater();
        var engine = Engine.Instance;
        engine.grid = grid;
        engine.DoSwapping(engine.TrySwapping(grid.GetCellAt(1, 2)!, grid.GetCellAt(0, 2)!)!);
        for (var frames = 0; engine.isRoundRunning && frames < 2000; frames++)
            stage.Step(1 / 60f);
        Assert.Equal(Boards.Tidy(after), Boards.Text(grid, ""));
    }
}
