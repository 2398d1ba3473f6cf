using System.Numerics;

namespace Tolmira;

/// <summary>
/// What one belt cell hands to the next. Through a teleport the views come out of the exit, while copies of them go down
/// the entrance; both are seen only within their cell.
/// </summary>
public class ConveyorMoveInfo(CellModel fromCell, CellModel toCell, Grid? board, bool takesFloor)
{
    readonly Dictionary<CellModel, int>? weights = toCell.element?.CopyMinPosWeights();
    readonly bool isTeleIn = fromCell.conveyor!.isTeleIn;
    readonly List<SceneObject> views = [], copies = [];

    ElementModel? element;
    ObstacleModel? obstacle;
    AdditionModel? addition;
    DyeRug? dyeRug;
    RoadNodeModel? roadNode;
    CollectionModel? collection;
    JamView? jamView;
    bool hasJam;

    static Vector3 PlaceOf(CellModel cell) => new(cell.col, cell.row, 0);

    public void Lift()
    {
        (element, obstacle, dyeRug, roadNode, hasJam) = (fromCell.element, fromCell.obstacle, fromCell.dyeRug, fromCell.roadNodeModel, fromCell.hasJam);
        if (takesFloor && fromCell.addition is { IsConvey: true })
            addition = fromCell.LiftAddition();
        if (fromCell.collectionModel is { type: CollectionType.Mice or CollectionType.Antique })
            (collection, fromCell.collectionModel) = (fromCell.collectionModel, null);
        if (board.Exists)
            FindViews(board);
        (fromCell.element, fromCell.obstacle, fromCell.dyeRug, fromCell.roadNodeModel, fromCell.hasJam) = (null, null, null, null, false);
        fromCell.ForbidToReceive();
    }

    /// <param name="share">How much of the way to the next cell is done, from 0 to 1.</param>
    public void Show(float share)
    {
        var conveyor = fromCell.conveyor!;
        var way = isTeleIn ? toCell.conveyor!.inDirection : conveyor.outDirection;
        foreach (var view in views)
            Place(view, PlaceOf(toCell) - new Vector3(way, 0) * (1 - share));
        foreach (var copy in copies)
            Place(copy, PlaceOf(fromCell) + new Vector3(conveyor.outDirection, 0) * share);
    }

    public void Land()
    {
        var (row, col) = (toCell.row, toCell.col);
        if (element is not null)
        {
            toCell.element = element;
            element.SetPosition(row, col);
            element.TakeMinPosWeights(weights, toCell);
        }
        if (obstacle is not null)
        {
            toCell.obstacle = obstacle;
            obstacle.SetPosition(row, col);
        }
        if (addition is not null)
        {
            toCell.addition = addition;
            addition.SetPosition(row, col);
        }
        if (dyeRug is not null)
        {
            toCell.dyeRug = dyeRug;
            dyeRug.SetPosition(row, col);
        }
        if (roadNode is not null)
        {
            toCell.roadNodeModel = roadNode;
            roadNode.SetPosition(row, col);
        }
        toCell.hasJam |= hasJam;
        if (collection is not null)
            LandCollection(collection);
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
        Take(shown.GetElement(element), () => AssetUtility.CreateElement(element!), GridHolderType.Elements);
        Take(shown.GetObstacle(obstacle), () => AssetUtility.CreateObstacle(obstacle!), GridHolderType.Obstacles);
        Take(shown.GetAddition(addition), () => AssetUtility.CreateAddition(addition!), GridHolderType.Addition);
        Take(shown.GetDyeRugView(dyeRug), () => AssetUtility.CreateDyeRug(dyeRug!), GridHolderType.DyeRug);
        Take(shown.GetRoadNodeView(roadNode), () => AssetUtility.CreateRoadNodeView(roadNode!, shown.model.ship is not null), GridHolderType.Road);
        if (hasJam && (jamView = shown.GetJamView(fromCell)) is not null)
        {
            Take(jamView, () => AssetUtility.CreateJamView(fromCell), GridHolderType.Jams);
            shown.RemoveJamView(fromCell, destory: false);
        }
        if (collection is not null && shown.GetCollection(collection) is { } hidden)
            views.Add(hidden.Object);

        void Take(Component? view, Func<Component> copy, GridHolderType layer)
        {
            if (!view.Exists)
                return;
            views.Add(view.Object);
            if (!isTeleIn)
                return;
            var leaving = copy().Object;
            shown.GetHolder(layer).Add(leaving);
            leaving.Name = "Fake_" + leaving.Name;
            leaving.Get<ItemView>()?.AdjustZOrder(shown);
            if (leaving.Get<ElementFlyMob>() is { } moth)
                moth.StopAnim();
            else
                leaving.Get<Element>()?.ShowStillAnim();
            copies.Add(leaving);
            Clip(leaving, fromCell);
            Clip(view.Object, toCell);
        }
    }

    void LandViews(Grid shown)
    {
        foreach (var view in views)
        {
            Place(view, PlaceOf(toCell));
            if (isTeleIn)
                Clip(view, null);
            view.Get<ItemView>()?.AdjustZOrder(shown);
        }
        foreach (var copy in copies)
            if (copy.Get<ItemView>() is { } item)
                shown.DestroyItem(item);
            else
                copy.Destroy();
        if (jamView.Exists)
        {
            jamView.model = toCell;
            shown.AddJamView(toCell, jamView);
        }
        if (toCell.addition is { IsHoney: true } honey)
            shown.GetAddition(honey)?.UpdateView();     // honey looks different on a rug
    }

    static void Place(SceneObject view, Vector3 place)
    {
        if (view.Exists)
            view.LocalPosition = place with { Z = view.LocalPosition.Z };
    }

    /// <summary>Shows only the part of a view that lies within a cell; without a cell, all of the view is seen again.</summary>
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
