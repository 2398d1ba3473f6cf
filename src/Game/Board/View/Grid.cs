namespace Tolmira;

/// <summary>
/// The view of one board: x is the column, y the row, one unit a cell. It knows the view of every item; the engine, its
/// commands and the mechanics look views up here and drive them.
/// </summary>
public partial class Grid : Component
{
    public const int Z_CELL_COUNT = 100000;         // depths inside one layer

    const float DefaultHolderInterval = -1f / Z_CELL_COUNT;
    const float JustBehindEffects = 0.01f;

    readonly SceneObject?[] holders = new SceneObject?[(int)GridHolderType.Curtains + 1];

    public GridModel model { get; set; } = null!;
    public TouchSimulator toucher { get; set; } = null!;

    /// <summary>The views of pieces, obstacles, additions and nozzles beside the board.</summary>
    public Dictionary<ItemModel, ItemView> items { get; } = [];

    public GridToyTrain? toyTrain { get; private set; }
    public ChainController? chainController { get; private set; }
    public CornerItemGrid? cornerItemGrid { get; private set; }
    public RedCarpetSmoothGrid redCarpet => field ??= new(this);

    /// <summary>The cells in play, in the board's own units: pieces on their way in are seen only there.</summary>
    public Rect ActiveArea
    {
        get
        {
            var active = model.activeRange;
            return new(active.minCol - 0.5f, active.minRow - 0.5f, active.colSpan, active.rowSpan);
        }
    }

    protected override void WhenStarted() => Build();

    /// <summary>Gives back the figures that the board has borrowed from the pools.</summary>
    protected override void WhenDestroyed()
    {
        foreach (var view in items.Values)
            Return(view);
        foreach (var jam in jams.Values)
            if (jam.Exists)
            {
                jam.anim?.Enabled = true;
                ObjectPool.PoolDestroy(jam.Object, 0);
            }
        items.Clear();
        jams.Clear();
    }

    public void AddItem(ItemView view) => AddItemToMap(view);

    /// <summary>Notes which view shows a model. A second view for one model is a fault of the caller, and throws.</summary>
    public void AddItemToMap(ItemView view) => items.Add(view.model, view);

    public void RemoveFromMap(ItemView? view)
    {
        if (view?.model is { } shown && items.TryGetValue(shown, out var known) && known == view)
            items.Remove(shown);
    }

    /// <summary>Takes the view off the board.</summary>
    /// <param name="putInPool">True returns its figure to the pools, false destroys the figure with the view.</param>
    public void DestroyItem(ItemView? view, bool putInPool = true)
    {
        if (!view.Exists || !view.Object.Exists || view.IsReleased)
            return;
        view.IsReleased = true;
        view.OnRecycled();
        RemoveFromMap(view);
        if (view.Object.Get<PooledObj>() is not null)
            TolmiraDebug.LogError("Grid: an item view must not be pooled itself: " + view.Object.Name);
        if (putInPool)
            Return(view);
        else
            view.Object.Destroy();
    }

    public Element? GetElement(ElementModel? model) => Find(model) as Element;
    public Obstacle? GetObstacle(ObstacleModel? model) => Find(model) as Obstacle;
    public Addition? GetAddition(AdditionModel? model) => Find(model) as Addition;
    public OutBubbleNozzle? GetOutBubbleNozzle(OutBubbleNozzleModel? model) => Find(model) as OutBubbleNozzle;
    public ElementFairy? GetShip() => Find(model.ship) as ElementFairy;

    /// <summary>The nozzle that stands at a place beside the board, if there is one.</summary>
    internal OutBubbleNozzle? GetOutBubbleNozzle(int row, int col) =>
        GetOutBubbleNozzle(model.outBubbleNozzles.Find(nozzle => (nozzle.row, nozzle.col) == (row, col)));

    public SceneObject GetHolder(GridHolderType type)
    {
        ref var holder = ref holders[(int)type];
        if (!holder.Exists)
            Object.Add(holder = new(type + "_Holder", new(0, 0, -(int)type)));
        return holder;
    }

    /// <summary>The depth of a cell within its layer: further down and further right is nearer.</summary>
    public float GetZOrder(int row, int col)
    {
        var active = model.activeRange;
        var interval = LevelController.Current?.GridZInterval ?? DefaultHolderInterval;
        return interval * ((active.maxRow - row) * active.colSpan + (col - active.minCol));
    }

    public void ResetItemZOrder(ItemView view) => view.AdjustZOrder(this);

    public void ResetElementZOrders()
    {
        var active = model.activeRange;
        for (var row = active.maxRow; row >= active.minRow; row--)
            for (var col = active.minCol; col <= active.maxCol; col++)
            {
                var cell = model.GetCellAt(row, col);
                GetElement(cell?.element)?.AdjustZOrder(this);
                GetObstacle(cell?.obstacle)?.AdjustZOrder(this);
            }
    }

    /// <summary>Puts an object in front of every item, just behind the effects.</summary>
    public void SetBetweenItemTopAndEffect(SceneObject obj) => obj.Position = obj.Position with { Z = GetZBetweenItemTopAndEffect() };

    public float GetZBetweenItemTopAndEffect() => GetHolder(GridHolderType.GridEffects).Position.Z + JustBehindEffects;

    /// <summary>Redraws the foam in the range, after cotton candy has changed.</summary>
    public void UpdateCornerItemViews(GridRange range)
    {
        if (model.cornerModel is not { } corners)
            return;
        corners.Refresh(range);
        cornerItemGrid?.RefreshViews(range);
    }

    /// <summary>Lets only figures move that can be seen.</summary>
    public void RereshAllCells()
    {
        foreach (var view in items.Values)
            if (view.Exists && view.Object.ActiveInScene && view is not OutBubbleNozzle and not Element { element: null or { IsGridUnMasked: true } })
                UpdateVisibilityBaseOnPosition(view.anim);
        foreach (var jam in jams.Values)
            if (jam.Exists && jam.Object.ActiveInScene)
                UpdateVisibilityBaseOnPosition(jam.anim);
        foreach (var rug in dyeRugs.Values)
            if (rug.Exists && rug.Object.ActiveInScene)
                UpdateVisibilityBaseOnPosition(rug.anim);
    }

    public static void UpdateVisibilityBaseOnPosition(Figure? figure)
    {
        if (figure.Exists && LevelController.Current is { } level)
            figure.Enabled = level.visibilityRange.Contains(new(figure.Object.Position.X, figure.Object.Position.Y));
    }

    ItemView? Find(ItemModel? model) => model is null ? null : items.GetValueOrDefault(model).Living;

    /// <summary>
    /// Gives the figure back to its pool and destroys the holder. A view that came as one piece with its figure is never lent again: whoever still
    /// holds it would drive somebody else's piece.
    /// </summary>
    static void Return(ItemView view)
    {
        if (!view.Exists)
            return;
        if (view.pooledObj == view.Object)
            view.Object.Destroy();
        else
            ObjectPool.PoolDestroy(view.Object, 0);         // and with it the effects that still play on the view
    }
}
