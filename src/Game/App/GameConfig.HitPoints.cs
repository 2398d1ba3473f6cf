namespace Tolmira;

/// <summary>How many hits every kind of item takes, and how far the throwing ones throw.</summary>
public partial class GameConfig
{
    static readonly Dictionary<ElementType, int> ElementHp = new()
    {
        [ElementType.JamJar] = 3,
        [ElementType.PopcornBucket] = 3,
        [ElementType.BubbleNozzle] = 3,
        [ElementType.Button] = 4,
        [ElementType.Door] = 5,
        [ElementType.Lawnmower] = 999,
    };

    public static int GetMaxHP(ElementType type, int subType) =>
        type == ElementType.Bomb && subType == (int)BombType.BigBomb2x2 ? 8 : ItemKinds.Of(type)?.Hits ?? ElementHp.GetValueOrDefault(type, 1);

    public static int GetMaxHP(AdditionType type) => ItemKinds.Of(type)?.Hits ?? type switch
    {
        AdditionType.Cloud or AdditionType.Tiles => 3,
        _ => 1,
    };

    public static int GetMaxHP(ObstacleType type) => ItemKinds.Of(type)?.Hits ?? type switch
    {
        ObstacleType.Pretzel or ObstacleType.IceBlock => 2,
        ObstacleType.Chain => 99,
        ObstacleType.Container => 3,
        _ => 1,
    };

    /// <summary>How many cells a triggered element throws at.</summary>
    public static int GetSpawnNumber(ElementType type) => type switch
    {
        ElementType.HoneyJar => 9,
        ElementType.JamJar => 1,
        ElementType.PopcornBucket or ElementType.BubbleNozzle => 3,
        _ => 0,
    };
}
