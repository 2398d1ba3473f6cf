using System.Numerics;

namespace Tolmira;

/// <summary>
/// The fairy walks from cell to cell, changes places with the pieces there, and takes her lollipop along. At her house she cheers and
/// goes in.
/// </summary>
/// <param name="way">The cells of the walk, from the one that the fairy stands on.</param>
/// <param name="house">The cell of the fairy's house; null when she doesn't get there yet.</param>
public class FairyWalkCmd(ElementModel fairy, List<CellModel> way, CellModel? house) : BaseCommand
{
    const float Step = 0.35f, Cheers = 1, GoesIn = 0.4f, SizeAtTheDoor = 0.35f, InFront = -0.1f;

    protected override IEnumerator<float> Play()
    {
        var view = ViewOf(fairy) as ElementFairy;
        foreach (var cell in way)       // nothing falls onto the road while she is on it
        {
            cell.AddOneRecieveLocker();
            cell.AddOneDropLocker();
        }
        if (view.Exists)
            TransformUtil.SetPositionZ(view.Object, InFront);     // until the round ends
        foreach (var (from, to) in way.Zip(way.Skip(1)))
        {
            if (to.element is { type: ElementType.Lollipop } lollipop)
            {
                LevelController.Current?.level.Collect(
                    (int)lollipop.type, lollipop.color, target => ViewOf(lollipop)?.ShowCollectAnim(target) == true);
                Engine.ElementDisappear(to);
            }
            // Moved by a cell, not to a place: the round may end just before the last step does, and the depth that it gives the views must stay.
            var step = new Vector3(to.col - from.col, to.row - from.row, 0);
            ViewOf(to.element)?.RunActions(new TolmiraMoveBy(Step, -step));
            view?.RunActions(new TolmiraMoveBy(Step, step));
            view?.Walk(from.roadNodeModel!.exitSide);
            Engine.SwapCell(from, to, withCover: false);
            yield return Step;
        }
        foreach (var cell in way)
        {
            cell.RemoveOneRecieveLocker();
            cell.RemoveOneDropLocker();
            cell.ResetCellReceiveModeOnStable();
        }
        if (house is null)
            view.Living?.ShowStillAnim();
        else
        {
            view.Living?.SetState(ElementFairy.State.DisapearDestination);
            yield return Cheers;
            view.Living?.RunAction(new TolmiraSpawn(
                new TolmiraMoveTo(GoesIn, new(house.col, house.row, InFront), false), new TolmiraScaleTo(GoesIn, SizeAtTheDoor)));
            yield return GoesIn;
            fairy.isSteady = false;
            Engine.ElementDisappear(way[^1]);
            LevelController.Current?.level.Collect((int)fairy.type, fairy.color, static _ => false);
        }
        Engine.grid.OnFairyMoveDone();
    }
}
