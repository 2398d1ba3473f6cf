namespace Tolmira.Tests;

public class LightRoadTests
{
    const string Legend = "P PowerSupply; L Lampe; S Stone hp 2; B Bubble";

    [Theory]
    [InlineData("111/111/111", 0, 0, 2, 2, "00 01 02 12 22")]
    [InlineData("111/111/111", 0, 0, 1, 1, "00 01 11")]
    [InlineData("10/11", 0, 0, 1, 1, "00 10 11")]
    [InlineData("01/00", 0, 0, 0, 1, "00 01")]              // the first cell may be barred
    [InlineData("11/10", 0, 0, 1, 1, "")]
    [InlineData("101/101", 0, 0, 0, 2, "")]
    [InlineData("1", 0, 0, 0, 0, "00")]
    public void The_first_of_the_shortest_ways(string map, int x, int y, int toX, int toY, string way)
    {
        var find = new PathFind();
        List<List<int>> cells = [.. map.Split('/').Select(static row => row.Select(static cell => cell - '0').ToList())];
        Assert.Equal(way != "", find.AStarSearch(cells, x, y, toX, toY));
        Assert.Equal(way, string.Join(' ', find.astarPathList.Select(static cell => $"{cell.x}{cell.y}")));
        Assert.Equal((way.Length + 1) / 3, find.astarPathCount);
    }

    /// <summary>
    /// A bulb may have power at once, or only when the piece before it is gone: it is looked at before and after the middle column is cleared.
    /// </summary>
    [Theory]
    [InlineData("beside the supply", "y r g / P L b / y r g", 1, true, 1)]
    [InlineData("with a piece between them", "y r g / P b L / y r g", 0, true, 1)]
    [InlineData("too far away", "y r g g / P b b L / y r g g", 0, true, 0)]
    [InlineData("when the supply is covered", "y r g / PB b L / y r g", 0, false, 0)]
    public void A_bulb_lights_up_when_power_reaches_it(string where, string drawn, int atOnce, bool touches, int afterClearing)
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = new TriggerBoard(drawn, Legend, views, new TargetConfig(ItemType.Element, (int)ElementType.Lampe, 2, ElementColor.None));
            Assert.True(atOnce == LitAtRest(), where);
            CellModel[] column = [.. Enumerable.Range(0, 3).Select(row => board.Model.GetCellAt(row, 1)!)];
            Assert.False(board.Model.lightRoads.CheckLinkWithPower([.. column[1..]]), "two cells are no match");
            Assert.True(touches == board.Model.lightRoads.CheckLinkWithPower([.. column]), where);
            Assert.True(afterClearing == LitAtRest(), where);
            Assert.True(afterClearing == LitAtRest(), where);

            int LitAtRest()
            {
                Engine.Instance.isStable = false;
                board.Wait(0.1f);
                return LevelController.Current!.level.targets[0].numElim;
            }
        }
    }
}
