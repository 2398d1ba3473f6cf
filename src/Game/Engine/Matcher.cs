namespace Tolmira;

public partial class Matcher
{
    public MatchInfo? GetMatchAt(GridModel grid, CellModel cell, GridPosition targetPos) => null;
    public List<MatchInfo>? GetCollapseMatchInfos(GridModel grid, GridRange range) => null;
    public bool Shuffle(GridModel grid, out List<CellModel> swappedCellModels) { swappedCellModels = []; return false; }
}
