namespace Tolmira;

/// <summary>What lies over a piece.</summary>
public class ObstacleModel : ItemModel
{
    public ObstacleType type { get; }
    public ObstacleKind Kind => ItemKinds.Of(type);
    public ElementColor color { get; }

    public ObstacleModel(ObstacleConfig conf) : this(conf.type, conf.hp, 1, 1, conf.color)
    {
    }

    public ObstacleModel(ObstacleType type, int hp, int rowSpan, int colSpan, ElementColor color)
    {
        this.type = type;
        this.color = color;
        name = type.ToString();
        rules = Kind.Rules;
        maxHp = GameConfig.GetMaxHP(type);
        SetSize(rowSpan, colSpan);
        StartHp(hp);
        this.hp = hp;                               // cuts the number to the maximum; lastHp then keeps what was given
    }

    public static ObstacleModel CreateBubble() => new(ObstacleType.Bubble, 1, 1, 1, ElementColor.None);

    /// <summary>For developers: play gets pretzels only from a level's board.</summary>
    internal static ObstacleModel CreatePretzel() => new(ObstacleType.Pretzel, 1, 1, 1, ElementColor.None);

    /// <summary>Whether the obstacle travels with the piece beneath.</summary>
    public bool MoveWithElement() => type == ObstacleType.IceBlock;

    public override bool CanUseProp(PropsType prop) =>
        prop is PropsType.Spoon or PropsType.Cross && isElimByBomb && !isSteady && !isInvincible && !isDead;

    public override string ToString() => $"{name}:{row}_{col}";
}
