namespace Tolmira.Tests;

public class HoneyTests
{
    const string Legend = "H HoneyJar subType 1; V HoneyJar subType 2; h Honey; T Tiles hp 1; S Stone hp 2";

    [Theory]
    [InlineData("along its row, also beneath itself", "y g y / r H b / g y g", "y _ y / rh gh bh / g y g")]
    [InlineData("along its column", "y g y / r V b / g y g", "y _h y / r gh b / g yh g")]
    [InlineData("from the edge, over a hole and what lies there already", "H r . b~ T g yT rh b", "_h rh . b~ _T gh yT rh bh")]
    public void A_broken_jar_splashes_honey(string what, string before, string after)
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = new TriggerBoard(before, Legend, views);
            var jar = board.Model.ActiveCells().First(static cell => cell.element is { isHoneyJar: true });
            board.Blast(jar.row, jar.col);
            Assert.True(Boards.Tidy(after) == Boards.Text(board.Model, Legend), $"{what}:\n{Boards.Text(board.Model, Legend)}");
            Assert.Equal(board.Model.ActiveCells().Count(static cell => cell.addition is { IsHoney: true }), LevelController.Current!.level.targets[1].numReq);
            Assert.Equal("", board.Differences);
            Assert.False(Engine.Instance.SplashHoney(board.Model.ActiveCells().First(static cell => cell.addition is { IsHoney: true })));
        }
    }

    [Theory]
    [InlineData(HoneyJarType.Horizontal, "y g y / rh bh gh")]
    [InlineData(HoneyJarType.Vertical, "y gh y / r bh g")]
    public void Honey_needs_no_jar(HoneyJarType way, string after)
    {
        using var board = new TriggerBoard("y g y / r b g", Legend, views: false);
        Engine.Instance.Begin(new SplashHoneyCmd(0, 1, way));
        board.Run();
        Assert.Equal(Boards.Tidy(after), Boards.Text(board.Model, Legend));
    }
}
