namespace Tolmira;

/// <summary>One piece of a conveyor belt on the board.</summary>
public class ConveyorView : Component
{
    public required Conveyor model { get; init; }
}
