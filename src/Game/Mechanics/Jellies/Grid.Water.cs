namespace Tolmira;

/// <summary>Water stands over floor and belts, behind the pieces.</summary>
public partial class Grid
{
    const float SinkSeconds = 0.4f;

    readonly Dictionary<CellModel, WorldImage> water = [];

    /// <summary>Shows the water anew, after its surface or the camera has moved.</summary>
    public void UpdateWaterView()
    {
        if (!model.hasWater)
            return;
        foreach (var cell in model.AllCells())
        {
            if (cell is { isFill: true, available: true })
                Flood(cell);
            else if (water.Remove(cell, out var gone))
                gone.FadeTo(0, SinkSeconds).Then(() => gone.Object.Destroy());
            if (GetConveyorView(cell.pos) is { } belt && belt.IsWet != cell.isFill)
                belt.ChangeForm();
        }
    }

    void Flood(CellModel cell)
    {
        if (!water.ContainsKey(cell))
        {
            GetHolder(GridHolderType.Jams).Add(AssetUtility.CreateWaterView(cell).Take(out WorldImage made));
            water.Add(cell, made);
        }
        water[cell].Sprite = Assets.Sprite(model.GetCellAt(cell.row + 1, cell.col) is { isFill: false } ? "board/water-surface" : "board/water");
    }
}
