using System.Numerics;

namespace Tolmira;

/// <summary>
/// What one belt cell hands to the next. Through a teleport the views come out of the exit, while copies of them go down
/// the entrance; both are seen only within their cell.
/// </summary>
public class ConveyorMoveInfo(CellModel fromCell, CellModel toCell, Grid? board, bool takesFloor)
{
    readonly Dictionary<CellModel, int>? _weights = toCell.element?.CopyMinPosWeights();
    readonly bool _isTeleIn = fromCell.conveyor!.isTeleIn;
    readonly List<SceneObject> _views = [], _copies = [];

    ElementModel? _element;
    ObstacleModel? _obstacle;
    AdditionModel? _addition;
    DyeRug? _dyeRug;
    RoadNodeModel? _roadNode;
    CollectionModel? _collection;
    JamView? _jamView;
    bool _hasJam;

    static Vector3 PlaceOf(CellModel cell) => new(cell.col, cell.row, 0);

    public void Lift()
    {
        (_element, _obstacle, _dyeRug, _roadNode, _hasJam) = (fromCell.element, fromCell.obstacle, fromCell.dyeRug, fromCell.roadNodeModel, fromCell.hasJam);
        if (takesFloor && fromCell.addition is { IsConvey: true })
            _addition = fromCell.LiftAddition();
        if (fromCell.collectionModel is { type: CollectionType.Mice or CollectionType.Antique })
            (_collection, fromCell.collectionModel) = (fromCell.collectionModel, null);
        if (board.Exists)
            FindViews(board);
        (fromCell.element, fromCell.obstacle, fromCell.dyeRug, fromCell.roadNodeModel, fromCell.hasJam) = (null, null, null, null, false);
        fromCell.ForbidToReceive();
    }

    /// <param name="share">How much of the way to the next cell is done, from 0 to 1.</param>
    public void Show(float share)
    {
        var conveyor = fromCell.conveyor!;
        var way = _isTeleIn ? toCell.conveyor!.inDirection : conveyor.outDirection;
        foreach (var view in _views)
            Place(view, PlaceOf(toCell) - new Vector3(way, 0) * (1 - share));
        foreach (var copy in _copies)
            Place(copy, PlaceOf(fromCell) + new Vector3(conveyor.outDirection, 0) * share);
    }

    public void Land()
    {
        var (row, col) = (toCell.row, toCell.col);
        if (_element is not null)
        {
            toCell.element = _element;
            _element.SetPosition(row, col);
            _element.TakeMinPosWeights(_weights, toCell);
        }
        if (_obstacle is not null)
        {
            toCell.obstacle = _obstacle;
            _obstacle.SetPosition(row, col);
        }
        if (_addition is not null)
        {
            toCell.addition = _addition;
            _addition.SetPosition(row, col);
        }
        if (_dyeRug is not null)
        {
            toCell.dyeRug = _dyeRug;
            _dyeRug.SetPosition(row, col);
        }
        if (_roadNode is not null)
        {
            toCell.roadNodeModel = _roadNode;
            _roadNode.SetPosition(row, col);
        }
        toCell.hasJam |= _hasJam;
        if (_collection is not null)
            LandCollection(_collection);
        toCell.ResetCellReceiveModeOnStable();
        if (board.Exists)
            LandViews(board);
    }

    void LandCollection(CollectionModel collection)
    {
        board.Living?.MoveCollection(collection, fromCell.row, fromCell.col, toCell.row, toCell.col);
        (collection.row, collection.col) = (toCell.row, toCell.col);
        collection.RefreshName();
        toCell.collectionModel = collection;
    }

    void FindViews(Grid shown)
    {
        Take(shown.GetElement(_element), () => AssetUtility.CreateElement(_element!), GridHolderType.Elements);
        Take(shown.GetObstacle(_obstacle), () => AssetUtility.CreateObstacle(_obstacle!), GridHolderType.Obstacles);
        Take(shown.GetAddition(_addition), () => AssetUtility.CreateAddition(_addition!), GridHolderType.Addition);
        Take(shown.GetDyeRugView(_dyeRug), () => AssetUtility.CreateDyeRug(_dyeRug!), GridHolderType.DyeRug);
        Take(shown.GetRoadNodeView(_roadNode), () => AssetUtility.CreateRoadNodeView(_roadNode!, shown.model.ship is not null), GridHolderType.Road);
        if (_hasJam && (_jamView = shown.GetJamView(fromCell)) is not null)
        {
            Take(_jamView, () => AssetUtility.CreateJamView(fromCell), GridHolderType.Jams);
            shown.RemoveJamView(fromCell);
        }
        if (_collection is not null && shown.GetCollection(_collection) is { } hidden)
            _views.Add(hidden.Object);

        void Take(Component? view, Func<Component> copy, GridHolderType layer)
        {
            if (!view.Exists)
                return;
            _views.Add(view.Object);
            if (!_isTeleIn)
                return;
            var leaving = copy().Object;
            shown.GetHolder(layer).Add(leaving);
            leaving.Name = "Fake_" + leaving.Name;
            leaving.Get<ItemView>()?.AdjustZOrder(shown);
            if (leaving.Get<ElementFlyMob>() is { } moth)
                moth.StopAnim();
            else
                leaving.Get<Element>()?.ShowStillAnim();
            _copies.Add(leaving);
            Clip(leaving, fromCell);
            Clip(view.Object, toCell);
        }
    }

    void LandViews(Grid shown)
    {
        foreach (var view in _views)
        {
            Place(view, PlaceOf(toCell));
            if (_isTeleIn)
                Clip(view, null);
            view.Get<ItemView>()?.AdjustZOrder(shown);
        }
        foreach (var copy in _copies)
            if (copy.Get<ItemView>() is { } item)
                shown.DestroyItem(item);
            else
                copy.Destroy();
        if (_jamView.Exists)
        {
            _jamView.model = toCell;
            shown.AddJamView(toCell, _jamView);
        }
        if (toCell.addition is { IsHoney: true } honey)
            shown.GetAddition(honey)?.UpdateView();     // honey looks different on a rug
    }

    static void Place(SceneObject view, Vector3 place)
    {
        if (view.Exists)
            view.LocalPosition = place with { Z = view.LocalPosition.Z };
    }

    /// <summary>Shows only what lies within this cell; null shows all of it again.</summary>
    void Clip(SceneObject view, CellModel? cell)
    {
        Rect? area = cell is null ? null : new Rect(cell.col - 0.5f, cell.row - 0.5f, 1, 1);
        if (view.Get<ItemView>() is { } item)
        {
            item.ShowOnlyInside(area);
            return;
        }
        var mask = view.Get<Mask>() ?? view.Add(new Mask { Frame = board!.Object });
        (mask.Area, mask.Enabled) = (area, area is not null);
    }
}
