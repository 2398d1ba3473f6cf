namespace Tolmira;

/// <summary>A board without cotton candy gets some from its maker, which throws it onto a cell beside it.</summary>
public class SprawlCottonFromCreatorCmd(CellModel targetCell) : GrowCottonCmd(targetCell)
{
    const float InFront = -0.1f, Foams = 0.4f, Throws = 1 - Foams;

    Element? creator;

    protected override IEnumerator<float> Play()
    {
        Grow();
        SoundManager.Instance?.SpinCandy();
        ShowThrow();
        var time = 0f;
        for (; time < Throws; time += Delta)
            yield return 0;
        if (_board.Exists)
            ShowFoam(_board);
        for (; time < Throws + Foams; time += Delta)
            yield return 0;
    }

    void ShowThrow()
    {
        var first = Chance.Int(0, Engine.SIDE_DIRECTIONS.Length);
        for (var i = 0; i < Engine.SIDE_DIRECTIONS.Length; i++)
        {
            var side = Engine.SIDE_DIRECTIONS[(first + i) % Engine.SIDE_DIRECTIONS.Length];
            var beside = Engine.grid.GetActiveCellAt(_targetCell.row + (int)side.Y, _targetCell.col + (int)side.X);
            if (beside?.element is not { type: ElementType.CottonCandyCreator } maker)
                continue;
            creator = _board?.GetElement(maker);
            creator.Living?.ShowAnim("launch" + creator!.GetDirectionalName(-side, false));
            break;
        }
        if (!_newView.Exists)
            return;
        TransformUtil.SetPositionZ(_newView.Object, InFront);
        _newView.Object.Active = true;
        _newView.ShowAnim("cotton_generate");
    }

    void ShowFoam(Grid board)
    {
        for (var corner = 0; corner < 4; corner++)
        {
            GridPosition at = new(_targetCell.row + corner / 2, _targetCell.col + corner % 2);
            Add(board, FoamOf(at, _targetCell.row, _targetCell.col), new(at.col - 0.5f, at.row - 0.5f, 0))?.RunActions(new TolmiraFadeIn(Foams));
        }
    }

    public override void Done()
    {
        creator.Living?.ShowStillAnim();
        if (_newView.Exists)
            _newView.Object.Active = false;
        base.Done();
    }
}
