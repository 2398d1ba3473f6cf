#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class GridModel
{
    public int id { get; set; } = default!;
    public GridRange range { get; set; } = default!;
    public GridRange activeRange { get; set; } = default!;
    public List<List<CellModel?>> cells { get; set; } = default!;
    public List<CellModel> heads { get; set; } = default!;
    public List<CellModel> tails { get; set; } = default!;
    public List<CellModel> generators { get; set; } = default!;
    public List<CellModel> exits { get; set; } = default!;
    public List<CellModel> climbers { get; set; } = default!;
    public List<CollectionModel> collections { get; set; } = default!;
    public List<ConveyorBelt>? conveyorBelts { get; set; }
    public List<OutBubbleNozzleModel> outBubbleNozzles { get; set; } = default!;
    public Dictionary<int, Dictionary<int, BorderModel>> borders { get; set; } = default!;
    public ElementModel? ship { get; set; }
    public ToyTrainModel trainModel { get; set; } = default!;
    public CornerItemGridModel? cornerModel { get; set; }
    public CameraTrackPath cameraInfo { get; set; } = default!;
    public LinkedList<ElementModel> telephoneSorted { get; set; } = default!;
    public LinkedListNode<ElementModel>? telephoneCurrent { get; set; }
    public LinkedList<(ElementModel door, int count)> doorsSorted { get; set; } = default!;
    public int rowSpan { get; } = default!;
    public int colSpan { get; } = default!;
    public int maxHoneyNum { get; } = default!;
    public int cameraRowCount { get; } = default!;
    public int cameraColCount { get; } = default!;
    public int[]? cameraSequenceLevelBegin { get; }
    public Dictionary<int, GridCameraPointConfig> cameraTargets { get; } = default!;
    public List<CollectionModel> cleanCollections { get; } = default!;
    public Dictionary<int, Portal> portals { get; } = default!;
    public static GridModel Create(GridConfig conf) => default!;
    public CellModel? GetCellAt(int row, int col) => default!;
    public CellModel? GetCellAt(GridPosition pos) => default!;
    public CellModel? GetActiveCellAt(int row, int col) => default!;
    public bool IsActiveCell(int row, int col) => default!;
    public bool IsActiveCell(CellModel? cell) => default!;
    public bool IsValidCell(int row, int col) => default!;
    public bool IsValidCell(CellModel? cell) => default!;
    public CellModel? GetCellByDirection(int row, int col, Vector2 direction) => default!;
    public bool IsVisibleAt(int row, int col) => default!;
    public bool IsVisibleAt(int row, int col, Vector2 direction) => default!;
    public BorderModel? GetBorder(int row, int col, Direction direction) => default!;
    public BorderModel? GetBorder(int key1, int key2) => default!;
    public bool RemoveBorder(int key1, int key2) => default!;
    public List<BorderModel> GetRectBorders(int minRow, int maxRow, int minCol, int maxCol, bool hasOutSide) => default!;
    public List<BorderModel> GetRectBorders(IReadOnlyList<CellModel>? cells, bool hasOutSide) => default!;
    public bool IsBorderBlock(int baseRow, int baseCol, int row, int col) => default!;
    public bool IsBorderBlock(int baseRow, int baseCol, Direction direction) => default!;
    public bool IsBorderBlock(CellModel? baseCell, int row, int col) => default!;
    public bool IsBorderBlock(CellModel? baseCell, bool dir) => default!;
    public bool IsBorderBlock(CellModel? cell1, CellModel? cell2) => default!;
}
