namespace Tolmira;

/// <summary>How many hits every kind of item takes, and how far the throwing ones throw.</summary>
public partial class GameConfig
{
    static readonly Dictionary<ElementType, int> ElementHp = new()
    {
        [ElementType.Door] = 5,
    };

    public static int GetMaxHP(ElementType type, int subType) =>
        type == ElementType.Bomb && subType == (int)BombType.BigBomb2x2 ? 8 : ItemKinds.Of(type)?.Hits ?? ElementHp.GetValueOrDefault(type, 1);

    public static int GetMaxHP(AdditionType type) => ItemKinds.Of(type)?.Hits ?? 1;

    public static int GetMaxHP(ObstacleType type) => ItemKinds.Of(type)?.Hits ?? 1;

    /// <summary>How many cells a triggered element throws at.</summary>
    public static int GetSpawnNumber(ElementType type) => ItemKinds.Of(type)?.Throws ?? 0;
}
