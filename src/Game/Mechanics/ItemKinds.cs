namespace Tolmira;

/// <summary>The list of all kinds. The first look at it makes them, so it is no business of the program's first picture.</summary>
public static class ItemKinds
{
    static readonly ElementKind[] pieces =
    [
        // Jellies and what matches like them
        Jelly.Kind, MarkedJelly.Kind, Gift.Kind, WaterPot.Kind, Mushroom.Kind, ColorCopier.Kind,

        // Special pieces, clovers, candlesticks, stones, books, moths
        Bomb.Kind, Fish.Kind, FireWork.Kind, Stone.Kind, Book.Kind, FlyMob.Kind,

        // What crumbles: waffles, cakes, crates, mouse boxes, foam
        Waffle.Kind, Treasure.Kind, CupCake.Kind, AntiqueBox.Kind, MiceBox.Kind, CottonCandy.Kind, CottonCandyCreator.Kind,

        // Furniture: umbrellas, lamps, tables, statues, clocks, telephones
        Umbrella.Kind, Lamp.Kind, Table.Kind, Statue.Kind, CuckooClock.Kind, Telephone.Kind,

        // Alarm clocks, extra moves, safes, music boxes, balloons, notes, buttons
        AlarmClock.Kind, AddStep.Kind, Alternater.Kind, EndlessWell.Kind, Climber.Kind, MusicNote.Kind, SewnButton.Kind,

        // Jam, popcorn, bubbles, honey, lawnmowers, carpets
        JamJar.Kind, PopcornBucket.Kind, BubbleNozzle.Kind, HoneyJar.Kind, Lawnmower.Kind, RedCarpetRolls.Kind,

        // Locks, doors, keys, the train and the fairy

    ];

    static readonly ObstacleKind[] covers = [Pretzel.Kind, IceBlock.Kind, GlassBell.Kind, Bubble.Kind, Chain.Kind];

    static readonly AdditionKind[] floors = [IceLayer.Kind, Tiles.Kind, Honey.Kind, RedCarpet.Kind, Cloud.Kind];

    static readonly ElementKind?[] byElement = Numbered(pieces, static kind => (int)kind.Type);
    static readonly ObstacleKind?[] byObstacle = Numbered(covers, static kind => (int)kind.Type);
    static readonly AdditionKind?[] byAddition = Numbered(floors, static kind => (int)kind.Type);

    public static readonly IReadOnlyList<ItemKind> All = [.. pieces, .. covers, .. floors];

    public static ElementKind? Of(ElementType type) => (uint)type < (uint)byElement.Length ? byElement[(int)type] : null;
    public static ObstacleKind? Of(ObstacleType type) => (uint)type < (uint)byObstacle.Length ? byObstacle[(int)type] : null;
    public static AdditionKind? Of(AdditionType type) => (uint)type < (uint)byAddition.Length ? byAddition[(int)type] : null;

    /// <summary>Null for collected toys and for jam, which are no items.</summary>
    public static ItemKind? Of(ItemType layer, int type) => layer switch
    {
        ItemType.Element => Of((ElementType)type),
        ItemType.Obstacle => Of((ObstacleType)type),
        ItemType.Addition => Of((AdditionType)type),
        _ => null,
    };

    static T?[] Numbered<T>(T[] kinds, Func<T, int> number) where T : class
    {
        var all = new T?[kinds.Select(number).DefaultIfEmpty().Max() + 1];
        foreach (var kind in kinds)
            all[number(kind)] = kind;
        return all;
    }
}
