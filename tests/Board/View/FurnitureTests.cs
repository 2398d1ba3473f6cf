namespace Tolmira.Tests;

/// <summary>What lies on a board besides its pieces: belts, teleporters, exits, jam, carpets and the collectibles below everything.</summary>
public class FurnitureTests
{
    [Theory]
    [InlineData(Direction.Left, false, 0, false)]
    [InlineData(Direction.Up, false, 270, false)]
    [InlineData(Direction.Right, false, 180, false)]
    [InlineData(Direction.Down, false, 90, false)]
    [InlineData(Direction.Up, true, 90, true)]
    [InlineData(Direction.Right, true, 0, true)]
    public void A_belt_leaves_where_its_picture_says(Direction way, bool againstTheClock, float angle, bool mirrored)
    {
        using var board = new ShownBoard("r g / b y");
        var belt = AssetUtility.CreateConveyor("ConveyorTurn", new(1, 0), DirectionUtil.dirToV2(way), againstTheClock, lowered: true);
        Assert.Equal(angle, belt.LocalAngles.Z, 2);
        Assert.Equal(mirrored, belt.LocalScale.X < 0);
        Assert.Equal(new(0, 1, 0.1f), belt.LocalPosition);
    }

    [Fact]
    public void Markers_stand_where_pieces_leave()
    {
        using var board = new ShownBoard("ri g / be yo", "i teleporter 1; o teleporter 2; e exit");
        var markers = board.Grid.GetHolder(GridHolderType.OutElements).ToDictionary(marker => marker.Name);
        Assert.Equal(["Exit.0_0", "Portal.0_1", "Portal.1_0"], markers.Keys.Order());
        Assert.Equal(new(0, -0.5f, 0), markers["Exit.0_0"].LocalPosition);
        Assert.Equal((-0.8f, 0.8f), (markers["Portal.1_0"].LocalScale.Y, markers["Portal.0_1"].LocalScale.Y));
    }

    [Theory]
    [InlineData(CollectionType.ToyUnicorn, 2, 2, Direction.Up, "ToyUnicorn1x1.0_0", 0.4f, 0.4f, 0)]
    [InlineData(CollectionType.ToyUnicorn, 2, 4, Direction.Up, "ToyUnicorn1x2.0_0", 1, 1, 0)]
    [InlineData(CollectionType.ToyDuck, 3, 6, Direction.Left, "ToyDuck.0_0", 1, 2, 90)]
    [InlineData(CollectionType.ToyDuck, 3, 3, Direction.Down, "ToyDuck.0_0", 1, 1, 180)]
    public void A_toy_covers_its_cells(CollectionType type, int rows, int cols, Direction facing, string name, float scaleX, float scaleY, float angle)
    {
        using var board = new ShownBoard("r g / b y");
        var toy = Toy(type, 0, 0, rows, cols, facing);
        board.Grid.CreateCollection(toy);
        var shown = board.Grid.GetCollection(toy)!.Object;
        Assert.Equal((name, scaleX, scaleY), (shown.Name, shown.LocalScale.X, shown.LocalScale.Y));
        Assert.Equal(new((cols - 1) * 0.5f, (rows - 1) * 0.5f, 0), shown.LocalPosition);
        Assert.Equal(angle, shown.LocalAngles.Z, 2);
        Assert.Throws<ArgumentException>(() => board.Grid.CreateCollection(Toy(type, 0, 0, 1, 1, facing)));
    }

    [Fact]
    public void Toys_on_a_belt_change_places_without_losing_one_another()
    {
        using var board = new ShownBoard("r g / b y");
        CollectionModel first = Toy(CollectionType.ToyDuck, 0, 0, 1, 1, Direction.Up), second = Toy(CollectionType.ToyDuck, 0, 1, 1, 1, Direction.Up);
        board.Grid.CreateCollection(first);
        board.Grid.CreateCollection(second);
        var (firstView, secondView) = (board.Grid.GetCollection(first), board.Grid.GetCollection(second));
        board.Grid.MoveCollection(first, 0, 0, 0, 1);       // where the second one still lies
        board.Grid.MoveCollection(second, 0, 1, 0, 0);
        board.Grid.RefreshMovedCollections();
        Assert.Equal((0, 1, 0, 0), (first.row, first.col, second.row, second.col));
        Assert.Same(firstView, board.Grid.GetCollection(first));
        Assert.Same(secondView, board.Grid.GetCollection(second));
        Assert.Equal("ToyDuck.0_1", firstView!.Object.Name);
    }

    [Fact]
    public void Mice_that_come_to_lie_above_a_toy_hide_neither_it_nor_one_another()
    {
        using var board = new ShownBoard("r g / b y");
        CollectionModel[] all =
        [
            Toy(CollectionType.ToyDuck, 0, 0, 1, 1, Direction.Up),
            Toy(CollectionType.Mice, 0, 1, 1, 1, Direction.Up), Toy(CollectionType.Mice, 1, 1, 1, 1, Direction.Up),
        ];
        Array.ForEach(all, board.Grid.CreateCollection);
        var views = Array.ConvertAll(all, board.Grid.GetCollection);
        board.Grid.MoveCollection(all[1], 0, 1, 0, 0);
        board.Grid.MoveCollection(all[2], 1, 1, 0, 0);      // the first one has not gone on yet
        board.Grid.MoveCollection(all[1], 0, 0, 1, 0);
        board.Grid.RefreshMovedCollections();
        Assert.Equal(views, Array.ConvertAll(all, board.Grid.GetCollection));
    }

    [Fact]
    public void A_cell_shows_its_latest_jam()
    {
        using var board = new ShownBoard("r g / b y");
        var cell = board.Cell(0, 0);
        JamView first = AssetUtility.CreateJamView(cell), second = AssetUtility.CreateJamView(cell);
        Assert.True(board.Grid.AddJamView(cell, first));
        Assert.False(board.Grid.AddJamView(null, second));
        Assert.Same(first, board.Grid.GetJamView(cell));
        Assert.True(board.Grid.AddJamView(cell, second));
        Assert.True(board.Grid.RemoveJamView(cell, destory: false));
        Assert.False(board.Grid.RemoveJamView(cell, destory: true));
        board.Stage.Step(0);
        Assert.Equal((false, true), (first.Exists, second.Exists));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(8, true)]
    [InlineData(12, false)]
    public void An_outer_corner_has_one_cell_at_most(int code, bool outer) => Assert.Equal(outer, CornerItemGridModel.isIdAngle(code));

    [Fact]
    public void Carpets_round_their_outer_corners_and_fill_the_inner_ones()
    {
        using var board = new ShownBoard("r g / b y");
        var carpet = new Carpet();
        carpet.AddView(new(0, 0), board.Piece(0, 0));
        Assert.Equal("-0.5,-0.5:2 -0.5,0.5:8 0.5,-0.5:1 0.5,0.5:4", carpet.Corners());
        carpet.AddView(new(0, 1), board.Piece(0, 1));
        Assert.Equal("-0.5,-0.5:2 -0.5,0.5:8 0.5,-0.5:3 0.5,0.5:12 1.5,-0.5:1 1.5,0.5:4", carpet.Corners());
        carpet.RemoveView(new(0, 0));
        Assert.Equal("0.5,-0.5:2 0.5,0.5:8 1.5,-0.5:1 1.5,0.5:4", carpet.Corners());
        board.Piece(0, 1).leftUpActive = false;             // it lies up and to the left of its lower right corner
        carpet.UpdateView(new(0, 1));
        Assert.Equal("0.5,-0.5:2 0.5,0.5:8 1.5,0.5:4", carpet.Corners());
    }

    static CollectionModel Toy(CollectionType type, int row, int col, int rows, int cols, Direction facing) => CollectionModel.Create(
        new() { type = type, row = row, col = col, rowSpan = rows, colSpan = cols, dir = DirectionUtil.dirToV2(facing) }, []);

    /// <summary>A carpet that tells the number of the picture at each of its corners.</summary>
    sealed class Carpet : BaseSmoothGrid
    {
        readonly SceneObject holder = new("Carpet");

        protected override SceneObject Holder => holder;
        protected override string GetAssetPath(int code) => $"Level/RedCarpetSmooth/RedCarpetSmooth{code}";

        public string Corners() => string.Join(' ', holder.Where(piece => piece.Active)
            .Select(piece => FormattableString.Invariant(
                $"{piece.LocalPosition.X},{piece.LocalPosition.Y}:{piece.Get<WorldImage>()!.Sprite!.Texture.Name.Split('-')[^1]}"))
            .Order(StringComparer.Ordinal));
    }
}
