namespace Tolmira;

/// <summary>
/// A kind of piece that generators drop. A level shares one object per kind, so counts and limits are kept by object.
/// Some kinds are families: a jelly without colour is never dropped itself and stands for one of every colour.
/// </summary>
public class ElementPrototype
{
    public ElementType Type { get; }
    public int SubType { get; }
    public ElementColor Color { get; }
    public int Hp { get; }

    /// <summary>The family with which the kind is counted as well; null for none.</summary>
    public ElementPrototype? CountedEp { get; set; }

    public bool IsNotSpawnable { get; }

    public ElementPrototype(ElementType type, ElementColor color, int sub, int hp)
    {
        Type = type;
        Color = color;
        SubType = sub;
        Hp = hp;
        IsNotSpawnable = CannotSpawnElementPrototype();
    }

    public bool CannotSpawnElementPrototype() => Type switch
    {
        ElementType.Jelly or ElementType.Bomb or ElementType.WaterPot or ElementType.Key
            or ElementType.MarkedJelly or ElementType.Gift or ElementType.Fish => Color == ElementColor.None,
        ElementType.MusicNote => SubType == 0,
        _ => false,
    };

    public bool ShallowMatches(ElementType type, ElementColor color, int subType) => type == Type && color == Color && subType == SubType;

    public bool DeepMatches(ElementType type, ElementColor color, int subType, int hp) => ShallowMatches(type, color, subType) && hp == Hp;

    public override string ToString() =>
        $"[ElementPrototype: {Type}, {Color}, Subtype:{SubType}, Hp:{Hp}]"
        + $"{(IsNotSpawnable ? "   (non-spawnable!)" : "")}{(CountedEp == null ? "" : "  Counts on:" + CountedEp)}";
}
