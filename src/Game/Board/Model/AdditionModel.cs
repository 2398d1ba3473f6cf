namespace Tolmira;

/// <summary>What lies under a piece.</summary>
public class AdditionModel : ItemModel
{
    public AdditionType type { get; }
    public AdditionKind Kind => ItemKinds.Of(type);

    /// <summary>Whether a conveyor carries the addition along.</summary>
    public bool IsConvey { get; set; }

    public virtual string ResPath => Kind.Template ?? "";

    public bool IsIceLayer => type == AdditionType.IceLayer;
    public bool IsHoney => type == AdditionType.Honey;
    public bool IsRedCarpet => type == AdditionType.RedCarpet;

    public AdditionModel(AdditionType type, int hp, int rowSpan, int colSpan)
    {
        this.type = type;
        name = type.ToString();
        maxHp = GameConfig.GetMaxHP(type);
        SetSize(rowSpan, colSpan);
        InitProperties();
        StartHp(hp);
        this.hp = hp;                               // cuts the number to the maximum; lastHp then keeps what was given
    }

    protected virtual void InitProperties()
    {
        rules = Kind.Rules;
        IsConvey = isElimOnUpDead;
    }

    public override bool CanUseProp(PropsType prop) =>
        prop is PropsType.Spoon or PropsType.Cross && isElimOnUpDead && !isSteady && !isDead;

    public override string ToString() => $"{name}:{row}_{col}";

    public static class Factory
    {
        public static AdditionModel? Create(AdditionConfig conf) => Create(conf.type, conf.hp, conf.rowSpan, conf.colSpan);

        /// <summary>Makes an addition of a kind; null for a kind that does not exist, and the cell then stays without one.</summary>
        public static AdditionModel? Create(AdditionType type, int hp, int rowSpan, int colSpan) => type switch
        {
            AdditionType.IceLayer or AdditionType.Honey or AdditionType.Cloud or AdditionType.Tiles => new AdditionModel(type, hp, rowSpan, colSpan),
            AdditionType.RedCarpet => new RedCarpetModel(type, hp, rowSpan, colSpan),
            _ => null,
        };
    }
}
