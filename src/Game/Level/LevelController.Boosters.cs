namespace Tolmira;

public partial class LevelController
{
    public bool UseStartProps() => false;

    /// <summary>The plain pieces that the end-of-level bonus may turn into bombs, in random order.</summary>
    public List<CellModel> GetAvailableJammingTimeCells()
    {
        List<CellModel> cells =
        [
            .. from row in level.currentGrid?.cells ?? []
               from cell in row
               where cell is { HasObstacle: false, element.isJelly: true } && level.currentGrid!.IsActiveCell(cell)
               select cell,
        ];
        cells.RandomShuffle();
        return cells;
    }
}
