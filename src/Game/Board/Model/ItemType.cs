namespace Tolmira;

/// <summary>The layers that a level target can ask for. Level files store the numbers; there is no 6.</summary>
public enum ItemType
{
    None,
    Collection,
    Addition,
    Element,
    Obstacle,
    OutElement,
    Jam = 7,
}
