using System.Numerics;

namespace Tolmira;

/// <summary>A copy of an eliminated jelly flies into the lawnmower of its colour and charges it a little.</summary>
public class CollectJellyForLawnmower : BaseCommand
{
    const float FLY_TIME_MIN = 0.7f, FLY_TIME_MAX = 1.5f;

    readonly ElementModel lawnmowerModel;
    readonly Grid? board = Shown;
    readonly ElementLawnmower? targetView;
    readonly Element? view, flyView;
    readonly float flyTime;

    public CollectJellyForLawnmower(ElementModel element, ElementModel lawnmower)
    {
        lawnmowerModel = lawnmower;
        flyTime = FlyTime(element, lawnmower, FLY_TIME_MIN, FLY_TIME_MAX);
        targetView = board?.GetElement(lawnmower) as ElementLawnmower;
        if (board is null || targetView is null)
            return;

        view = board.GetElement(element);
        flyView = AssetUtility.CreateElement(element);
        var jelly = flyView.Object;
        if (view.Exists)
            jelly.Position += view.Displacement;
        board.SetBetweenItemTopAndEffect(jelly);
        jelly.SetSortingLayer(GridDisplayData.AboveGrid_SortingLayer);
        jelly.SetSortingOrder(GridDisplayData.SortingOrder_Flying_Element_For_Lawnmower);
        var way = new Vector2(lawnmower.col - jelly.LocalPosition.X, lawnmower.row - jelly.LocalPosition.Y) + targetView.jellyFlyOffset;
        AnimCurveManager.Current?.CurveFlyTo(new(jelly, way.X, way.Y, jelly.LocalScale.X, jelly.LocalScale.Y, flyTime), "LawnmowerCollectJellyCurve");
    }

    protected override IEnumerator<float> Play()
    {
        view.Living?.GiveWay();
        yield return flyTime;
        if (flyView.Exists)
        {
            flyView.SetSortingLayer(GridDisplayData.Default_SortingLayer);
            flyView.Object.SetSortingOrder(GridDisplayData.SortingOrder_Element_Default);
            board.Living?.DestroyItem(flyView);
        }
        if (!lawnmowerModel.isInvincible && !lawnmowerModel.isDead)
        {
            Lawnmower.TakeJelly(lawnmowerModel);
            if (Engine.grid.GetCellAt(lawnmowerModel.position) is { } cell)
                board.Living?.ShakeCurtain(cell);
        }
    }
}
