namespace Tolmira;

/// <summary>
/// Hits on what lies over, under and between pieces, and the moment for which emptied cells stay closed. Whatever is hit changes at once; a command
/// shows it.
/// </summary>
public partial class Engine
{
    /// <param name="isCollect">Whether the hit counts for the level's targets.</param>
    internal void BreakObstacle(ObstacleModel obstacle, bool isCollect = true)
    {
        if (obstacle.isDead || obstacle.isInvincible || grid.GetCellAt(obstacle.position) is not { } cell)
            return;
        cell.BreakObstacle();
        if (cell.HasRoadNode && obstacle is { isDead: true, type: ObstacleType.Pretzel })
            CheckFairy();
        Begin(new BreakObstacleCmd(obstacle, isCollect ? _level?.CountIfWanted(ItemType.Obstacle, (int)obstacle.type, ElementColor.None) : null));
    }

    /// <param name="isCollect">Whether the hit counts for the level's targets.</param>
    internal void CrushAddition(AdditionModel addition, bool isCollect = true)
    {
        if (addition.isDead || grid.GetCellAt(addition.position) is not { } cell || (cell.isFill && addition.IsIceLayer))
            return;
        cell.CrushAddition();
        if (cell.HasRoadNode && addition.isDead)
            CheckFairy();
        Begin(new CrushAdditionCmd(addition, isCollect ? _level?.CountIfWanted(ItemType.Addition, (int)addition.type, ElementColor.None) : null));
    }

    /// <summary>Takes the obstacle off without a hit, and without counting it.</summary>
    public void ObstacleDisappear(CellModel cellModel)
    {
        if (cellModel.obstacle is not { } obstacle)
            return;
        cellModel.RemoveObstacle();
        SetCellAllowReceive(cellModel);
        obstacle.hp = 0;
        Begin(new ObstacleDisappearCmd(obstacle));
    }

    /// <summary>Takes the piece off without a hit, and without counting it.</summary>
    public void ElementDisappear(CellModel cellModel)
    {
        if (cellModel.element is not { } element)
            return;
        cellModel.RemoveElement();
        element.hp = 0;
        Begin(new ElimElementCmd(element));
    }

    /// <summary>Hits a wall between two cells; false when there is none that can break.</summary>
    public bool EliminateBorder(BorderModel? border)
    {
        if (border is null || border.IsSteady)
            return false;
        border.Hp--;
        if (border.CanRemove)
            grid.RemoveBorder(border.key1, border.key2);
        Begin(new ElimBorderCmd(border));
        return true;
    }

    /// <summary>Strips a cell, as a lawnmower does, and keeps it closed to falling pieces for so many seconds.</summary>
    public void ClearCell(CellModel? cell, float recieveDelayTime = GameConfig.ELIMINATE_TIME)
    {
        if (cell is not null)
            Begin(new ClearCellCmd(cell, recieveDelayTime));
    }

    /// <summary>Keeps an emptied cell closed for a while, so that the elimination can be seen before it fills again.</summary>
    public void SetCellRecvDelayTime(CellModel? cell, float delayTime)
    {
        if (cell is { isForbidReceive: true, element: null or { isMoving: true } })
            commander.SetCellRecvDelayTime(cell, delayTime);
    }

    public void SetCellRecvDelayTime(GridRange range, float delayTime)
    {
        for (var row = range.minRow; row <= range.maxRow; row++)
            for (var col = range.minCol; col <= range.maxCol; col++)
                SetCellRecvDelayTime(grid.GetCellAt(row, col), delayTime);
    }

    /// <summary>Opens a cell to falling pieces again, unless a piece rests in it.</summary>
    public void SetCellAllowReceive(CellModel cell)
    {
        if (cell is { isForbidReceive: true, element: null or { isMoving: true } })
            cell.AllowToReceive();
    }

    /// <summary>Sends a jelly into the lawnmower of its colour, if the board has one.</summary>
    public void AddCollectJellyForLawnmoverCmd(ElementModel element)
    {
        if (element.IsJellyOrMarkedJelly && grid.GetLawnmower(element.color) is { } lawnmower)
            Begin(new CollectJellyForLawnmower(element, lawnmower));
    }

    public void ElimElementKey(ElementModel key) => Begin(new ElimKeyCmd(key));

    public void ElimTrainTicket(ElementModel ticket) => Begin(new ElimTicketCmd(ticket));

    public void OnCleanCollectionModel(CollectionModel model) => Begin(new OnCollectionCleanedCmd(model), delayStart: true);

    public void CheckFairy() => currGridView?.GetShip()?.OnRoadCleaned();
}
