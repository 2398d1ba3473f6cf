namespace Tolmira;

/// <summary>Honey spreads over the board when a jar breaks.</summary>
public partial class Engine
{
    /// <summary>Spreads honey on a cell, and the level then asks for that much more of it; false where none can lie.</summary>
    public bool SplashHoney(CellModel cell)
    {
        if (!cell.CanHoney)
            return false;
        cell.AddAddition(AdditionType.Honey, 1);
        _level?.TryAddReqItemToTargets(ItemType.Addition, (int)AdditionType.Honey, ElementColor.None);
        if (cell.addition is { } honey)
            Begin(new AddAdditionCmd(honey, null));
        return true;
    }
}
