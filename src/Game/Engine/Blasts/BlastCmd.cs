namespace Tolmira;

/// <summary>What the blasts of special pieces have in common.</summary>
public abstract class BlastCmd : BaseCommand
{
    protected const float CombineTime = 0.7f;
    const float MeltTime = 0.66f, MeltSize = 1.45f;

    protected readonly GridModel _gridModel = Engine.grid;

    /// <summary>The special piece that was swapped with the one that goes off.</summary>
    protected ElementModel? _element2;

    protected static SoundManager? Sounds => SoundManager.Instance;

    protected static void RemoveView(ElementModel? element) => Shown?.DestroyItem(ViewOf(element));

    /// <summary>Counts exploded bombs in the level's log.</summary>
    protected static void CountBombs(int count) => LevelController.Current?.levelLog?.bombExplode += count;

    /// <summary>Hits all at once: the walls in a square and round it, and the given cells.</summary>
    protected void HitSquare(int row, int col, int power, List<CellModel> area, CellModel? jamSource, float receiveDelay = GameConfig.SQUARE_EXPLODE_RECV_DELAY)
    {
        foreach (var wall in _gridModel.GetRectBorders(row - power, row + power, col - power, col + power, true))
            Engine.EliminateBorder(wall);
        Engine.grid.lightRoads.CheckLinkWithPower(area);
        foreach (var cell in area)
            Engine.Hit(cell, ElimSource.Bomb, receiveDelay, jamSource);
    }

    protected void HitWall(int row, int col, Direction side) => Engine.EliminateBorder(_gridModel.GetBorder(row, col, side));

    /// <summary>The cell from which jam reaches the next one along a line: the one before it, or the last source where there is no cell.</summary>
    protected CellModel? CarryJam(CellModel? source, int row, int col) =>
        _gridModel.GetCellAt(row, col) is { isShaft: false, enable: true } behind ? behind : source;

    /// <summary>Makes two swapped special pieces grow into each other where the first one stands.</summary>
    /// <returns>Seconds until the blast.</returns>
    protected static float Combine(ElementModel first, ElementModel second)
    {
        foreach (var piece in (ReadOnlySpan<ElementModel>)[first, second])
            if (ViewOf(piece)?.Object is { } view)
                view.RunActions(
                    new TolmiraSpawn(
                        new TolmiraMoveTo(MeltTime, new(first.col, first.row, view.LocalPosition.Z), false), new TolmiraScaleTo(MeltTime, MeltSize)),
                    new TolmiraScaleTo(CombineTime - MeltTime, 0));
        Effects?.ShowCommonCombination(new(first.col, first.row, 0), first.subType, second.subType);
        return CombineTime;
    }
}
