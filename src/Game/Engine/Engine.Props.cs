namespace Tolmira;

/// <summary>What sets the board in motion without a swap: the boosters used on a cell, and lists of bombs.</summary>
public partial class Engine
{
    const float BombInterval = 0.3f;

    /// <summary>Called when the player uses a booster on a cell.</summary>
    public void UseProps(PropsType propType, CellModel curModel)
    {
        round.isUsedPropThisRound = true;
        Begin(propType == PropsType.Spoon ? new UseSpoonCmd(curModel) : new UsePropsCmd(curModel, propType));
        isStable = false;
        Scene?.OnPropUsed(propType, curModel);
    }

    /// <summary>Begins the effect of the drill or the potion after a delay. The hammer and the extra moves act by themselves.</summary>
    public void TriggerProp(CellModel cell, PropsType curProp, float delay)
    {
        if (curProp == PropsType.Cross)
            Begin(new ElimStripedCmd(cell.row, cell.col, BombType.Cross, ElementColor.None, null), delay);
        else if (curProp == PropsType.ColorBomb)
            Begin(new ElimColorCmd(cell.row, cell.col, ElementColor.None, true, null), delay);
    }

    /// <summary>Fires the bombs of the list one after another, colour bombs first. The list is used up.</summary>
    public void TriggerJammingBomb(float startDelay, List<ElementModel> elementBombList)
    {
        Begin(new TriggerBombCmd(elementBombList, BombInterval), startDelay);
        isStable = false;
    }

    /// <summary>Collects the special pieces that are left on the board, the best paid first; false when there are none.</summary>
    bool FindExistBombs()
    {
        existBombs.Clear();
        existBombs.AddRange(
            from cell in FindCells(static cell => !cell.HasObstacle && cell.HasComplexElement())
            orderby LevelSetConfig.Current.GetBombReward(cell.element!.subType) descending
            select cell.element);
        return existBombs.Count > 0;
    }
}
