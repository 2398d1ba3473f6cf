namespace Tolmira;

/// <summary>The sub-kind of a gift.</summary>
public enum GiftType
{
    None,
    Item,
    Bobm,
    Fish,
}
