namespace Tolmira;

/// <summary>Says whether a cell is a target of one kind for clovers and candelabras, and how urgent it is.</summary>
public class TargetFinder
{
    public const int FORCED_TARGET = 1000;
    public const int COLLECT_TARGET = 900, SPRAW_JAM = 900, FIND_TOYS = 900, OBSTALCES_OVER_MUSICNOTE = 900,
        CELL_TOWARDS_MUSICNOTE_EXIT = 900, REACH_LOLLIPOP = 900, DOOR_KEY = 900, TRAIN_TICKET = 900, LAWNMOWER_JELLY = 900;
    public const int DEFAULT_CERTAIN_ITEMS = 500, DEFAULT_TARGET = 400;

    protected const int NoTarget = -1;

    /// <summary>How early the finder is asked, and how urgent its targets are: the highest number comes first.</summary>
    public int Priority { get; set; }

    /// <summary>Called before the cells of a board are rated.</summary>
    public virtual void Setup() { }

    /// <param name="cell">The cell to rate.</param>
    /// <param name="fishCell">The cell of the clover that asks; null for a candelabra.</param>
    public virtual int GetCellPriority(CellModel cell, CellModel? fishCell)
    {
        TolmiraDebug.LogError("should not be here!!");
        return NoTarget;
    }
}
