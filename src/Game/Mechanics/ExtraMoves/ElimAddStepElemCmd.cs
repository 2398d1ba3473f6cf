namespace Tolmira;

/// <summary>A broken add-moves piece grants its moves at once; the counter shows them when a copy of the piece has flown there.</summary>
public class ElimAddStepElemCmd(ElementModel elem) : ElimElementCmd(elem)
{
    const float Shows = 0.2f, Sparkles = 2;

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        if (LevelController.Current is { PlayStep: not LevelPlayStep.JammingTime } play)
            play.level.moves += _element.subType;
        StartFly();
        Done();
    }

    public void StartFly()
    {
        if (!_view.Exists || Effects is not { } effects)
        {
            UpdateMoveDisplay();
            return;
        }
        var copy = AssetUtility.CreateElement(_element);
        var flyer = copy.Object;
        flyer.Position = _view.Object.Position + _view.Displacement;
        _view.GiveWay();
        copy.ShowAnim("AddStep_show");
        copy.anim?.Layer = GridDisplayData.AboveGrid_SortingLayer;
        effects.Show("target/target_flying", _element.row, _element.col, Sparkles);
        effects.TakeOver(flyer);
        flyer.RunActions(
            new TolmiraDelayTime(Shows),
            new TolmiraCallFunc(() => effects.ItemFlyToMoves(flyer, UpdateMoveDisplay)));
    }

    public void UpdateMoveDisplay()
    {
        if (LevelController.Current is { } play)
            EventManager.ExecuteEvent(LevelTopBar.MOVES_START_UPDATE, play.level.moves);
    }
}
