#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class Grid : Component
{
    public GridModel model { get; set; } = default!;
    public TouchArea col2D { get; set; } = default!;
    public TouchSimulator toucher { get; set; } = default!;
    public Dictionary<ItemModel, ItemView> items { get; } = default!;
    public Dictionary<CurtainModel, CurtainView>? curtains { get; }
    public Dictionary<(GridPosition, GridPosition), Figure> buttonLines { get; } = default!;
    public GridToyTrain? toyTrain { get; }
    public ChainController? chainController { get; }
    public CornerItemGrid? cornerItemGrid { get; }
    public void AddItem(ItemView view) { }
    public void RemoveFromMap(ItemView? view) { }
    public void DestroyItem(ItemView? view, bool putInPool) { }
    public void ResetItemZOrder(ItemView view) { }
    public void ResetElementZOrders() { }
    public Element? GetElement(ElementModel? model) => default!;
    public Obstacle? GetObstacle(ObstacleModel? model) => default!;
    public Addition? GetAddition(AdditionModel? model) => default!;
    public OutBubbleNozzle? GetOutBubbleNozzle(OutBubbleNozzleModel? model) => default!;
    public ElementFairy? GetShip() => default!;
    public SceneObject GetHolder(GridHolderType type) => default!;
    public float GetZOrder(int row, int col) => default!;
    public void SetBetweenItemTopAndEffect(SceneObject obj) { }
    public float GetZBetweenItemTopAndEffect() => default!;
    public JamView? GetJamView(CellModel? cell) => default!;
    public bool AddJamView(CellModel? cell, JamView? view) => default!;
    public bool RemoveJamView(CellModel? cell, bool destory) => default!;
    public RoadNodeView? GetRoadNodeView(RoadNodeModel? model) => default!;
    public DyeRugView? GetDyeRugView(DyeRug? model) => default!;
    public bool AddDyeRugView(DyeRugView view) => default!;
    public void AddCurtain(CurtainModel model, CurtainView view) { }
    public CurtainView? GetCurtain(CurtainModel? model) => default!;
    public void ShakeCurtain(CellModel? cell) { }
    public void UpdateCornerItemViews(GridRange range) { }
    public void RereshAllCells() { }
    public void CollectNormalElement(ElementColor color, int count) { }
}
