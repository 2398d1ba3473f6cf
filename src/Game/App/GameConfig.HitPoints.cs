namespace Tolmira;

/// <summary>How many hits every kind of item takes, and at how many cells the throwing ones throw.</summary>
public partial class GameConfig
{
    const int BigBombHits = 8;

    public static int GetMaxHP(ElementType type, int subType) =>
        type == ElementType.Bomb && subType == (int)BombType.BigBomb2x2 ? BigBombHits : ItemKinds.Of(type).Hits;
    public static int GetMaxHP(AdditionType type) => ItemKinds.Of(type).Hits;
    public static int GetMaxHP(ObstacleType type) => ItemKinds.Of(type).Hits;

    /// <summary>How many cells a triggered element throws at.</summary>
    public static int GetSpawnNumber(ElementType type) => ItemKinds.Of(type).Throws;
}
