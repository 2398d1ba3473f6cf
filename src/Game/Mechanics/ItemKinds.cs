namespace Tolmira;

/// <summary>The list of all kinds. They are all made when it is first used, so nothing that the program's first picture needs may touch it.</summary>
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

        // Locks, doors, keys, the train, the fairy, bulbs
        ColourLock.Kind, Door.Kind, DoorKey.Kind, TrainTicket.Kind, TrainCarriage.Kind, TrainStation.Kind,
        Fairy.Kind, Fairy.Lollipop, Fairy.Destination, Bulb.Kind, Bulb.Power,
    ];

    static readonly ObstacleKind[] covers = [Pretzel.Kind, IceBlock.Kind, GlassBell.Kind, Bubble.Kind, Chain.Kind];

    static readonly AdditionKind[] floors = [IceLayer.Kind, Tiles.Kind, Honey.Kind, RedCarpet.Kind, Cloud.Kind];

    static readonly ElementKind[] byElement = Numbered(pieces, static kind => (int)kind.Type, new(ElementType.None));
    static readonly ObstacleKind[] byObstacle = Numbered(covers, static kind => (int)kind.Type, new(ObstacleType.None));
    static readonly AdditionKind[] byAddition = Numbered(floors, static kind => (int)kind.Type, new(AdditionType.None));

    public static readonly IReadOnlyList<ItemKind> All = [.. pieces, .. covers, .. floors];

    public static ElementKind Of(ElementType type) => (uint)type < (uint)byElement.Length ? byElement[(int)type] : byElement[0];
    public static ObstacleKind Of(ObstacleType type) => (uint)type < (uint)byObstacle.Length ? byObstacle[(int)type] : byObstacle[0];
    public static AdditionKind Of(AdditionType type) => (uint)type < (uint)byAddition.Length ? byAddition[(int)type] : byAddition[0];

    /// <summary>The kind of an item, by its layer and type; null for hidden toys and for jam, which have none.</summary>
    public static ItemKind? Of(ItemType layer, int type) => layer switch
    {
        ItemType.Element => Of((ElementType)type),
        ItemType.Obstacle => Of((ObstacleType)type),
        ItemType.Addition => Of((AdditionType)type),
        _ => null,
    };

    /// <summary>Lists kinds by their numbers. A number without a kind gets one that allows nothing and shows nothing.</summary>
    static T[] Numbered<T>(T[] kinds, Func<T, int> number, T nothing)
    {
        var all = new T[kinds.Max(number) + 1];
        Array.Fill(all, nothing);
        foreach (var kind in kinds)
            all[number(kind)] = kind;
        return all;
    }
}
