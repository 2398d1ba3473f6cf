namespace Tolmira;

/// <summary>One cell of the toy train's track: the sides through which the track comes in and goes out.</summary>
public class RoadNodeModel : ItemModel
{
    /// <summary>One bit a side. Level files store the numbers.</summary>
    public enum NextRoadNodeDirection
    {
        None,
        Up = 2,
        Down = 4,
        Left = 8,
        Right = 16,
    }

    public NextRoadNodeDirection entrySide { get; }
    public NextRoadNodeDirection exitSide { get; }

    public RoadNodeModel(RoadNodeConfig conf)
    {
        entrySide = conf.entrySide;
        exitSide = conf.exitSide;
        name = $"RoadNode:{row}_{col}";
    }

    public GridPosition NextGridPos() => Neighbour(exitSide);

    public GridPosition PreGridPos() => Neighbour(entrySide);

    public override string ToString() => name;

    GridPosition Neighbour(NextRoadNodeDirection side) => side switch
    {
        NextRoadNodeDirection.Up => position.Add(1, 0),
        NextRoadNodeDirection.Down => position.Add(-1, 0),
        NextRoadNodeDirection.Left => position.Add(0, -1),
        NextRoadNodeDirection.Right => position.Add(0, 1),
        _ => GridPosition.invalid,
    };
}
