namespace Tolmira;

/// <summary>The water on a board: rows below the level are flooded, and the offset is a change still to come.</summary>
public class WaterModel
{
    public int CurrentWaterLevel { get; private set; }
    public int WaterOffset { get; private set; }

    public void SetWaterLevel(int value) => CurrentWaterLevel = value;

    public void SetWaterOffset(int value) => WaterOffset += value;

    public void ResetWaterOffset(int value) => WaterOffset = value;
}
