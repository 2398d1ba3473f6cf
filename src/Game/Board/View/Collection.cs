namespace Tolmira;

/// <summary>The view of a collectible that is hidden under cells.</summary>
public class Collection : Component
{
    public required CollectionModel model { get; set; }
}
