namespace Tolmira;

/// <summary>The object hidden under the cells of a collectible.</summary>
public class Collection : Component
{
    public required CollectionModel model { get; set; }
}
