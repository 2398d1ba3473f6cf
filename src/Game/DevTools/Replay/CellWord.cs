namespace Tolmira;

/// <summary>What one cell of the board shows, packed into a number: what lies below its piece, the piece, and what covers it.</summary>
static class CellWord
{
    readonly record struct Field(int At, int Width)
    {
        ulong Most => (1ul << Width) - 1;

        public ulong Put(int value) => Math.Min((ulong)Math.Max(value, 0), Most) << At;
        public int Of(ulong word) => (int)(word >> At & Most);
    }

    static readonly Field
        tile = new(0, 1), conveyor = new(3, 1), ice = new(4, 2), pretzel = new(6, 2),
        piece = new(8, 8), colour = new(16, 4), container = new(24, 3), chain = new(27, 1), iceBlock = new(28, 2),
        state = new(32, 8), rows = new(40, 2), columns = new(42, 2), direction = new(44, 4),
        floor = new(48, 4), bubble = new(52, 1), jam = new(53, 1), hits = new(56, 8);

    /// <summary>Where each kind of cover has its hit points.</summary>
    static readonly (ObstacleType Type, Field Hits)[] covers =
    [
        (ObstacleType.Pretzel, pretzel), (ObstacleType.Container, container), (ObstacleType.Chain, chain),
        (ObstacleType.IceBlock, iceBlock), (ObstacleType.Bubble, bubble),
    ];

    public static ulong Of(CellModel cell)
    {
        if (!cell.available)
            return 0;
        var word = tile.Put(1) | conveyor.Put(cell.HasConveyor ? 1 : 0) | jam.Put(cell.hasJam ? 1 : 0);
        if (cell.addition is { } below)
            word |= ice.Put(below.hp) | floor.Put((int)below.type);
        if (cell.obstacle is { } cover)
            word |= covers.First(one => one.Type == cover.type).Hits.Put(cover.hp);
        if (cell.element is { } it && (!it.isRanged || it.position == cell.pos))        // a large piece stands in its first cell
            word |= piece.Put((int)it.type) | colour.Put((int)it.color) | hits.Put(it.hp) | state.Put(it.subType)
                | rows.Put(it.rowSpan - 1) | columns.Put(it.colSpan - 1) | direction.Put((int)it.direction);
        return word;
    }

    public static bool HasTile(ulong word) => tile.Of(word) != 0;
    public static bool HasJam(ulong word) => jam.Of(word) != 0;
    public static bool HasConveyor(ulong word) => conveyor.Of(word) != 0;

    public static ElementModel? Piece(ulong word) => piece.Of(word) is not 0 and var type
        ? new(
            (ElementType)type, state.Of(word), (ElementColor)colour.Of(word), hits.Of(word), rows.Of(word) + 1, columns.Of(word) + 1,
            ElementColor.None, 0, 0, (Direction)direction.Of(word))
        : null;

    public static AdditionModel? Floor(ulong word) =>
        floor.Of(word) is not 0 and var type ? AdditionModel.Factory.Create((AdditionType)type, ice.Of(word), 1, 1) : null;

    public static ObstacleModel? Cover(ulong word)
    {
        foreach (var (type, left) in covers)
            if (left.Of(word) is not 0 and var hp)
                return new(type, hp, 1, 1, ElementColor.None);
        return null;
    }
}
