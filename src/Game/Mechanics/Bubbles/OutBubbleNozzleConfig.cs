using System.Numerics;

namespace Tolmira;

/// <summary>Where a bubble nozzle stands on the board's edge, and where it faces.</summary>
public class OutBubbleNozzleConfig
{
    public int row = -1, col = -1;
    public Vector2 direction;

    public OutBubbleNozzleConfig()
    {
    }

    public OutBubbleNozzleConfig(int row, int col, Vector2 direction)
    {
        this.row = row;
        this.col = col;
        this.direction = direction;
    }

    public OutBubbleNozzleConfig(int row, int col, int direction) : this(row, col, DirectionUtil.intToV2(direction))
    {
    }

    public OutBubbleNozzleConfig(TolmiraJSONObject record)
        : this(record.RequireInt("row"), record.RequireInt("col"), record.RequireInt("direction"))
    {
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("row", row);
        record.Add("col", col);
        record.Add("direction", DirectionUtil.v2ToInt(direction));
        return record;
    }
}
