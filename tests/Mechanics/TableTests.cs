using static Tolmira.ElementTable;

namespace Tolmira.Tests;

public class TableTests
{
    const string Drawn = "S S S S / S S S S / U S S S", Legend = "U Table hp 8; S Stone hp 2";

    [Fact]
    public void Lost_plates_fall_one_after_another_and_the_last_hit_takes_the_table()
    {
        using var board = new ShownBoard(Drawn, Legend);
        board.ShowEffects();
        var table = (ElementTable)board.Piece(0, 0);
        Assert.Equal(board.Cell(1, 1).element, table.element);
        Assert.Equal(8, table.plates.Count(static plate => plate.State == PlateState.Still));
        Hit(3);
        Assert.Equal([5, 6, 7], Fallen(0.3f));
        Assert.All(table.plates.Take(5), static plate => Assert.Equal(PlateState.ShakingAlive, plate.State));
        Hit(1);
        board.Wait(0.02f);
        Hit(1);                                             // while the plate before it still waits to fall
        Assert.Equal([4, 5, 6, 7], Fallen(0.08f));
        Assert.Equal([3, 4, 5, 6, 7], Fallen(0.1f));
        board.Wait(1.2f);
        Assert.Equal((State.Still, 3), (table.state, table.plates.Count(static plate => plate.State == PlateState.Still)));
        table.ShowClickAnim();
        Hit(3);
        table.ShowClickAnim();                              // a tap doesn't save it
        board.Wait(1.1f);
        Assert.False(table.Exists);

        void Hit(int times)
        {
            for (; times > 0; times--)
                board.Hit(0, 0);
        }

        int[] Fallen(float seconds)
        {
            board.Wait(seconds);
            return [.. table.plates.Where(static plate => !plate.Stands).Select(static plate => plate.Index)];
        }
    }

    /// <summary>When a table has lost everything, what flies to the target is the bare table, without its flower.</summary>
    [Fact]
    public void The_flower_goes_with_the_last_plate()
    {
        using var board = new ShownBoard(Drawn, Legend);
        Assert.Equal((2, 1), (Pictures(hp: 1), Pictures(hp: 0)));

        static int Pictures(int hp)
        {
            var brush = new Brush { Window = new(-99, -99, 198, 198) };
            AssetUtility.CreateElement(ElementModel.Create(ElementType.Table, hp: hp)).anim!.Draw(brush);
            return brush.Vertices.Length / 4;
        }
    }

    /// <summary>Seen or not, a table takes eight hits, counts once and leaves its four cells.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_table_counts_when_it_has_lost_everything(bool views)
    {
        TargetConfig target = new(ItemType.Element, (int)ElementType.Table, 2, ElementColor.None);
        using var board = new TriggerBoard(Drawn, Legend, views, target);
        for (var hit = 1; hit <= 8; hit++)
        {
            Assert.Equal(0, LevelController.Current!.level.targets[0].numElim);
            board.Blast(hit % 2, hit / 2 % 2);
        }
        board.Wait(4);
        Assert.Equal(1, LevelController.Current!.level.targets[0].numElim);
        Assert.DoesNotContain(board.Model.ActiveCells(), static cell => cell.element is { type: ElementType.Table });
        Assert.Equal("", board.Differences);
    }
}
