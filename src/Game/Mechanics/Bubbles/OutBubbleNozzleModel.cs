using System.Numerics;

namespace Tolmira;

/// <summary>A bubble nozzle on the board's edge.</summary>
public class OutBubbleNozzleModel : ItemModel
{
    public Vector2 direction { get; }

    /// <summary>The cell that the nozzle faces.</summary>
    public GridPosition targetPos => position.Add((int)direction.Y, (int)direction.X);

    public OutBubbleNozzleModel(OutBubbleNozzleConfig conf)
    {
        SetPosition(conf.row, conf.col);
        direction = conf.direction;
        name = $"OutBubbleNozzle:{row}_{col}";
    }

    public override string ToString() => name;
}
