using System.Numerics;

namespace Tolmira;

/// <summary>A copy of an eliminated jelly flies into the lawnmower of its colour and charges it a little.</summary>
public class CollectJellyForLawnmower : BaseCommand
{
    const float FLY_TIME_MIN = 0.7f, FLY_TIME_MAX = 1.5f;

    readonly ElementModel _lawnmowerModel;
    readonly Grid? _board = Shown;
    readonly ElementLawnmower? _targetView;
    readonly Element? _view, _flyView;
    float _timeLeft;

    public CollectJellyForLawnmower(ElementModel element, ElementModel lawnmower)
    {
        _lawnmowerModel = lawnmower;
        _timeLeft = FlyTime(element, lawnmower, FLY_TIME_MIN, FLY_TIME_MAX);
        _targetView = _board?.GetElement(lawnmower) as ElementLawnmower;
        if (_board is null || _targetView is null)
            return;

        _view = _board.GetElement(element);
        _flyView = AssetUtility.CreateElement(element);
        var jelly = _flyView.Object;
        if (_view.Exists)
            jelly.Position += _view.Displacement;
        _board.SetBetweenItemTopAndEffect(jelly);
        jelly.SetSortingLayer(GridDisplayData.AboveGrid_SortingLayer);
        jelly.SetSortingOrder(GridDisplayData.SortingOrder_Flying_Element_For_Lawnmower);
        var way = new Vector2(lawnmower.col - jelly.LocalPosition.X, lawnmower.row - jelly.LocalPosition.Y) + _targetView.jellyFlyOffset;
        AnimCurveManager.Current?.CurveFlyTo(new(jelly, way.X, way.Y, jelly.LocalScale.X, jelly.LocalScale.Y, _timeLeft), "LawnmowerCollectJellyCurve");
    }

    public override void Start() => _view.Living?.GiveWay();

    public override void Update(float deltaTime)
    {
        _timeLeft -= deltaTime;
        if (isDone || _timeLeft > 0)
            return;
        if (_flyView.Exists)
        {
            _flyView.SetSortingLayer(GridDisplayData.Default_SortingLayer);
            _flyView.Object.SetSortingOrder(GridDisplayData.SortingOrder_Element_Default);
            _board.Living?.DestroyItem(_flyView);
        }
        if (!_lawnmowerModel.isInvincible && !_lawnmowerModel.isDead)
        {
            Lawnmower.TakeJelly(_lawnmowerModel);
            if (Engine.grid.GetCellAt(_lawnmowerModel.position) is { } cell)
                _board.Living?.ShakeCurtain(cell);
        }
        Done();
    }
}
