namespace Tolmira;

/// <summary>A board without cotton candy gets some from its maker, which throws it onto a cell beside it.</summary>
public class SprawlCottonFromCreatorCmd(CellModel targetCell) : GrowCottonCmd(targetCell)
{
    const float InFront = -0.1f, Foams = 0.4f;

    Element? creator;
    float time = 1;
    bool foams;

    public override void Start()
    {
        base.Start();
        SoundManager.Instance?.SpinCandy();
        var first = Chance.Int(0, Engine.SIDE_DIRECTIONS.Length);
        for (var i = 0; i < Engine.SIDE_DIRECTIONS.Length; i++)
        {
            var side = Engine.SIDE_DIRECTIONS[(first + i) % Engine.SIDE_DIRECTIONS.Length];
            var beside = Engine.grid.GetActiveCellAt(_targetCell.row + (int)side.Y, _targetCell.col + (int)side.X);
            if (beside?.element is not { type: ElementType.CottonCandyCreator } maker)
                continue;
            creator = _board?.GetElement(maker);
            creator.Living?.ShowAnim("launch" + creator!.GetDirectionalName(-side, false), false, 0, true);
            break;
        }
        if (!_newView.Exists)
            return;
        TransformUtil.SetPositionZ(_newView.Object, InFront);
        _newView.Object.Active = true;
        _newView.ShowAnim("cotton_generate", false, 0, true);
    }

    public override void Update(float deltaTime)
    {
        time -= deltaTime;
        if (!foams && time < Foams && _board.Exists)
        {
            foams = true;
            for (var corner = 0; corner < 4; corner++)
            {
                GridPosition at = new(_targetCell.row + corner / 2, _targetCell.col + corner % 2);
                Add(_board, FoamOf(at, _targetCell.row, _targetCell.col), new(at.col - 0.5f, at.row - 0.5f, 0))?.RunActions(new TolmiraFadeIn(Foams));
            }
        }
        if (!isDone && time < 0)
            Done();
    }

    public override void Done()
    {
        creator.Living?.ShowStillAnim();
        if (_newView.Exists)
            _newView.Object.Active = false;
        base.Done();
    }
}
