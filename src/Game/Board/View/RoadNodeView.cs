namespace Tolmira;

/// <summary>One piece of the toy train's track, or of the fairy's path.</summary>
public class RoadNodeView : Component
{
    public required RoadNodeModel model { get; set; }
}
