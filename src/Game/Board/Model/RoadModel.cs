namespace Tolmira;

/// <summary>A track: its nodes in order.</summary>
public class RoadModel
{
    public readonly LinkedList<RoadNodeModel> roadNodes = new();
}
