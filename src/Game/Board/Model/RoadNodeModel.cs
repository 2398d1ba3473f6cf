namespace Tolmira;

/// <summary>One cell of the toy train's track, or of the fairy's road: the sides through which the road comes in and goes out.</summary>
public class RoadNodeModel : ItemModel
{
    /// <summary>The sides of a cell with a road, one bit for each. Level files store the numbers.</summary>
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

    /// <summary>The opposite side; None for whatever is no single side.</summary>
    public static NextRoadNodeDirection GetReverseDirection(NextRoadNodeDirection side) => side switch
    {
        NextRoadNodeDirection.Up => NextRoadNodeDirection.Down,
        NextRoadNodeDirection.Down => NextRoadNodeDirection.Up,
        NextRoadNodeDirection.Left => NextRoadNodeDirection.Right,
        NextRoadNodeDirection.Right => NextRoadNodeDirection.Left,
        _ => NextRoadNodeDirection.None,
    };

    public static bool IsReverseDirection(NextRoadNodeDirection side1, NextRoadNodeDirection side2) => side2 == GetReverseDirection(side1);

    GridPosition Neighbour(NextRoadNodeDirection side) => side switch
    {
        NextRoadNodeDirection.Up => position.Add(1, 0),
        NextRoadNodeDirection.Down => position.Add(-1, 0),
        NextRoadNodeDirection.Left => position.Add(0, -1),
        NextRoadNodeDirection.Right => position.Add(0, 1),
        _ => GridPosition.invalid,
    };
}
