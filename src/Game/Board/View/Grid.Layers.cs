namespace Tolmira;

/// <summary>What lies on the cells beside their items: jam, track, rugs, conveyors and curtains.</summary>
public partial class Grid
{
    readonly Dictionary<CellModel, JamView> jams = [];
    readonly Dictionary<RoadNodeModel, RoadNodeView> roadNodeViews = [];
    readonly Dictionary<DyeRug, DyeRugView> dyeRugs = [];

    public Dictionary<CurtainModel, CurtainView>? curtains { get; private set; }

    public JamView? GetJamView(CellModel? cell) => Get(jams, cell);
    public void AddJamView(CellModel? cell, JamView? view) => Add(jams, cell, view, GridHolderType.Jams);
    public void RemoveJamView(CellModel? cell) => Remove(jams, cell, false);

    public RoadNodeView? GetRoadNodeView(RoadNodeModel? model) => Get(roadNodeViews, model);
    public void AddRoadNodeView(RoadNodeView view) => Add(roadNodeViews, view.model, view, GridHolderType.Road);

    public DyeRugView? GetDyeRugView(DyeRug? model) => Get(dyeRugs, model);
    public void AddDyeRugView(DyeRugView view) => Add(dyeRugs, view.model, view, GridHolderType.DyeRug);

    public CurtainView? GetCurtain(CurtainModel? model) => model is null ? null : curtains?.GetValueOrDefault(model).Living;

    public void AddCurtain(CurtainModel model, CurtainView view)
    {
        (curtains ??= []).Add(model, view);
        GetHolder(GridHolderType.Curtains).Add(view.Object);
    }

    /// <summary>A hit under a curtain shows in its cloth, more so in the middle.</summary>
    public void ShakeCurtain(CellModel? cell)
    {
        if (GetCurtain(cell?.Curtain) is { } view)
            view.Shake(cell!.col == view.col + 1);
    }

    void AddConveyor(Conveyor conveyor)
    {
        var name = Conveyor.GetConveyorViewResource(conveyor.isTurn);
        var (row, col) = conveyor.pos;
        var piece = AssetUtility.CreateConveyor(name, conveyor.pos, conveyor.outDirection, conveyor.isTurn && !conveyor.isClockWise, conveyor.lowered);
        piece.Name = $"{name}.{row}_{col}";
        piece.Add(new ConveyorView { model = conveyor });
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

    /// <summary>Adds a view to a layer, in place of any other with that key.</summary>
    void Add<TKey, TView>(Dictionary<TKey, TView> views, TKey? key, TView? view, GridHolderType layer) where TKey : class where TView : Component
    {
        if (key is null)
            return;
        if (Get(views, key) != view)
            Remove(views, key, true);
        if (view is null)
            return;
        views[key] = view;
        GetHolder(layer).Add(view.Object);
    }

    static void Remove<TKey, TView>(Dictionary<TKey, TView> views, TKey? key, bool destory) where TKey : class where TView : Component
    {
        if (key is not null && views.Remove(key, out var view) && destory && view.Exists)
            ObjectPool.PoolDestroy(view.Object, 0);
    }
}
