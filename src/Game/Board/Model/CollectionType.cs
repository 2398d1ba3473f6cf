namespace Tolmira;

/// <summary>Collectibles hidden under the cells. Level files store the numbers.</summary>
public enum CollectionType
{
    None,
    ToyUnicorn,
    ToyDuck,
    Mice,
    Antique,
    Bear = 101,
}
