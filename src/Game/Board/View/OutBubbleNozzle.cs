namespace Tolmira;

/// <summary>The view of a bubble nozzle beside the board; it points at its cell.</summary>
public class OutBubbleNozzle : ItemView
{
    public override void UpdateView() => Object.LocalAngles = new(0, 0, DirectionUtil.v2ToDir(((OutBubbleNozzleModel)model).direction) switch
    {
        Direction.Down => 180,
        Direction.Left => 90,
        Direction.Right => 270,
        _ => 0,
    });
}
