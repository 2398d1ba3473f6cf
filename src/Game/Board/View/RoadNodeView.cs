namespace Tolmira;

/// <summary>One piece of the toy train's track.</summary>
public class RoadNodeView : Component
{
    public required RoadNodeModel model { get; set; }
}
