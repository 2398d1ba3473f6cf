namespace Tolmira;

/// <summary>What lies on the cells beside their items: jam, track, rugs, conveyors and curtains.</summary>
public partial class Grid
{
    readonly Dictionary<CellModel, JamView> jams = [];
    readonly Dictionary<RoadNodeModel, RoadNodeView> roadNodeViews = [];
    readonly Dictionary<DyeRug, DyeRugView> dyeRugs = [];
    readonly Dictionary<GridPosition, ConveyorView> conveyors = [];

    public Dictionary<CurtainModel, CurtainView>? curtains { get; private set; }

    public JamView? GetJamView(CellModel? cell) => Get(jams, cell);
    public bool AddJamView(CellModel? cell, JamView? view) => Add(jams, cell, view, GridHolderType.Jams);
    public bool RemoveJamView(CellModel? cell, bool destory) => Remove(jams, cell, destory);

    public RoadNodeView? GetRoadNodeView(RoadNodeModel? model) => Get(roadNodeViews, model);
    public bool AddRoadNodeView(RoadNodeView view) => Add(roadNodeViews, view.model, view, GridHolderType.Road);
    public bool RemoveRoadNodeView(RoadNodeModel? model, bool destory) => Remove(roadNodeViews, model, destory);

    public DyeRugView? GetDyeRugView(DyeRug? model) => Get(dyeRugs, model);
    public bool AddDyeRugView(DyeRugView view) => Add(dyeRugs, view.model, view, GridHolderType.DyeRug);
    public bool RemoveDyeRug(DyeRug? model, bool destory) => Remove(dyeRugs, model, destory);

    public ConveyorView? GetConveyorView(GridPosition position) => conveyors.GetValueOrDefault(position).Living;

    public CurtainView? GetCurtain(CurtainModel? model) => model is null ? null : curtains?.GetValueOrDefault(model).Living;

    public void AddCurtain(CurtainModel model, CurtainView view)
    {
        (curtains ??= []).Add(model, view);
        GetHolder(GridHolderType.Curtains).Add(view.Object);
    }

    /// <summary>Moves the cloth of the curtain over a cell that was hit, more so in its middle.</summary>
    public void ShakeCurtain(CellModel? cell)
    {
        if (GetCurtain(cell?.Curtain) is { } view)
            view.Shake(cell!.col == view.col + 1);
    }

    void AddConveyor(Conveyor conveyor)
    {
        Log.Write(LogKind.Info, "InitConveyorView");
        var name = Conveyor.GetConveyorViewResource(conveyor.isTurn);
        var (row, col) = conveyor.pos;
        var piece = AssetUtility.CreateConveyor(name, conveyor.pos, conveyor.outDirection, conveyor.isTurn && !conveyor.isClockWise, conveyor.lowered);
        piece.Name = $"{name}.{row}_{col}";
        conveyors.Add(conveyor.pos, piece.Add(new ConveyorView { model = conveyor }));
        GetHolder(GridHolderType.Conveyors).Add(piece);
        if (!conveyor.isTeleIn || !conveyor.lowered)
            return;

        // The belt seems to run on under the neighbouring one.
        var below = conveyor.pos.Add((int)conveyor.outDirection.Y, (int)conveyor.outDirection.X);
        var under = AssetUtility.CreateConveyor("ConveyorForward", below, conveyor.outDirection, false, true);
        under.Name = $"ConveyorForward_under{below.row}_{below.col}";
        GetHolder(GridHolderType.Conveyors).Add(under);
    }

    static TView? Get<TKey, TView>(Dictionary<TKey, TView> views, TKey? key) where TKey : class where TView : Component =>
        key is null ? null : views.GetValueOrDefault(key).Living;

    /// <summary>Adds a view to a layer, in place of any other with that key. Answers false without a key.</summary>
    bool Add<TKey, TView>(Dictionary<TKey, TView> views, TKey? key, TView? view, GridHolderType layer) where TKey : class where TView : Component
    {
        if (key is null)
            return false;
        if (Get(views, key) != view)
            Remove(views, key, true);
        if (view is null)
            return true;
        views[key] = view;
        GetHolder(layer).Add(view.Object);
        return true;
    }

    /// <summary>Takes a view out of its layer, and destroys it if asked. Answers false when the key has none.</summary>
    static bool Remove<TKey, TView>(Dictionary<TKey, TView> views, TKey? key, bool destory) where TKey : class where TView : Component
    {
        if (key is null || !views.Remove(key, out var view))
            return false;
        if (destory && view.Exists)
            ObjectPool.PoolDestroy(view.Object, 0);
        return true;
    }
}
