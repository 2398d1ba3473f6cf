namespace Tolmira.Tests;

public class JamAndPopcornTests
{
    const string Legend = "j jam; J JamJar; P PopcornBucket; K MarkedJelly Red; L MarkedJelly Purple; % Pretzel hp 2; S Stone hp 2";

    [Theory]
    [InlineData("a match without jam spreads none", "r r b r / g y gj y", 1)]
    [InlineData("one jam cell gives jam to all three", "r rj b r / g y g y", 3)]
    [InlineData("jam that is there already counts once", "rj rj b r / g y gj y", 4)]
    public void Jam_spreads_with_a_match(string what, string drawn, int jams)
    {
        using var board = new ShownBoard(drawn, Legend, targets: new TargetConfig(ItemType.Jam, 0, 99, ElementColor.None));
        var before = Jams(board);
        board.Swap(1, 2, 1, 3);
        board.Settle();
        Assert.True(jams == Jams(board), what);
        Assert.Equal(jams - before, board.Play.level.targets[0].numElim);
        Assert.All(board.Model.ActiveCells(), cell => Assert.Equal(cell.hasJam, board.Play.GetJamView(cell.row, cell.col).Exists));
    }

    [Theory]
    [InlineData("r g b / gj r y / b y g", 1)]
    [InlineData("r g b / g rj y / b y g", 3)]
    public void A_blast_along_rows_leaves_jam_in_its_row(string drawn, int jams)
    {
        using var board = new ShownBoard(drawn, Legend);
        ElementModel[] pair = [ElementModel.CreateBomb(BombType.Square, ElementColor.None), ElementModel.CreateBomb(BombType.Horizontal, ElementColor.None)];
        foreach (var bomb in pair)
            bomb.SetPosition(1, 1);
        Engine.Instance.isStable = false;
        Engine.Instance.Begin(new ElimSquareStripedCmd(pair[0], pair[1], null));
        board.Settle();
        Assert.Equal(jams, Jams(board));
    }

    /// <summary>
    /// The jar always chooses the yellow piece, because it prefers cells without an obstacle. It is empty again even when it has found no cell.
    /// </summary>
    [Theory]
    [InlineData("r%j J rj / gj g% y", 1)]
    [InlineData("rj J yj", 0)]
    [InlineData("rj J / r%j y%", 1)]
    public void A_full_jar_throws_jam_at_one_cell(string drawn, int thrown)
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = new TriggerBoard(drawn, Legend, views);
            var clean = board.Model.ActiveCells().Where(static cell => !cell.hasJam).ToList();
            var jar = Assert.Single(board.SetOff(ElementType.JamJar));
            var fresh = clean.FindAll(static cell => cell.hasJam);
            Assert.Equal(thrown, fresh.Count);
            Assert.All(fresh, cell => Assert.Equal(ElementColor.Yellow, cell.element!.color));
            Assert.Equal(3, jar.triggerCD);
            Assert.Equal("", board.Differences);
        }
    }

    [Theory]
    [InlineData("three pieces turn purple", "P S r S b S g S y", 3)]
    [InlineData("marked ones only when there are no others", "P S r S K S p S L", 2)]
    [InlineData("purple and covered ones stay", "P S p S p% S r% S b", 1)]
    [InlineData("two buckets never throw at the same piece", "P S r S b S g / S y S r S b P", 6)]
    public void Full_buckets_throw_popcorn(string what, string drawn, int changed)
    {
        foreach (var views in (bool[])[true, false])
        {
            using var board = new TriggerBoard(drawn, Legend, views);
            var before = board.Model.ActiveCells().ToDictionary(static cell => cell, static cell => cell.element);
            var buckets = board.SetOff(ElementType.PopcornBucket);
            var fresh = before.Keys.Where(cell => cell.element != before[cell]).ToList();
            Assert.True(changed == fresh.Count, $"{what}: {fresh.Count}");
            Assert.All(fresh, cell => Assert.Equal((ElementColor.Purple, before[cell]!.type), (cell.element!.color, cell.element.type)));
            Assert.All(buckets, static bucket => Assert.Equal(3, bucket.triggerCD));
            Assert.Equal("", board.Differences);
        }
    }

    static int Jams(ShownBoard board) => board.Model.ActiveCells().Count(static cell => cell.hasJam);
}
