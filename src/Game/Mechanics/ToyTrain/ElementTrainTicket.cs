using System.Numerics;

namespace Tolmira;

/// <summary>A ticket for the toy train. Eliminated, it flies to the head and fades away there.</summary>
public class ElementTrainTicket : Element, IEveryFrame
{
    public enum State { Still, Flying, FlyingFadeOut, Died, Eliminate }

    const float FADE_OUT_TIME = 0.35f, FLY_TIME_MIN = 1, FLY_TIME_MAX = 1.8f;
    const float FarthestSquared = 120;
    const float EndTime = 0.334f;

    State _state;
    float _stateTime, _flyTime;
    SceneObject? _effFlyingObj;

    public ElementTrainCarriage? trainHead { get; set; }

    public bool IsDone => _state is State.Eliminate or State.Died;

    public override void InitView()
    {
        (_state, trainHead, _effFlyingObj) = (State.Still, null, null);
        base.InitView();
    }

    public override void OnHPChange() { }

    public void SetState(State state)
    {
        _state = state;
        _stateTime = 0;
        switch (state)
        {
            case State.Flying:
                Fly();
                break;
            case State.FlyingFadeOut:
                trainHead?.Board.Living?.toyTrain.Living?.OnTicketCollect();
                break;
            case State.Eliminate:
                if (trainHead.Exists)
                    Board.Living?.ShakeCurtain(trainHead.CurrentCell);
                ShowElimAnim();
                this.SetSortingLayer(GridDisplayData.Default_SortingLayer);
                Object.SetSortingOrder(GridDisplayData.SortingOrder_Element_Default);
                EffectController.Current.Living?.PlayElimElementEffect(this);
                break;
            case State.Died:
                if (_effFlyingObj.Exists && _effFlyingObj.Parent == Object)
                    EffectController.Current?.gridEffectsHolder.Add(_effFlyingObj, keepWorld: true);        // it ends by itself
                _effFlyingObj = null;
                DestroySelf();
                break;
        }
    }

    public void EveryFrame()
    {
        if (_state == State.Still)
            return;
        _stateTime += Clock.Delta;
        switch (_state)
        {
            case State.Flying when _stateTime > _flyTime - FADE_OUT_TIME:
                SetState(State.FlyingFadeOut);
                break;
            case State.FlyingFadeOut:
                var t = Math.Min(_stateTime / FADE_OUT_TIME, 1);
                var size = AssetUtility.LargeItemScale * (1 - 0.7f * t);
                Object.SetAlpha(1 - 0.9f * t);
                Object.LocalScale = new(size, size, 1);
                if (t >= 1)
                    SetState(State.Eliminate);
                break;
            case State.Eliminate when _stateTime > EndTime:
                SetState(State.Died);
                break;
        }
    }

    void Fly()
    {
        ShowAnim("flying", true, 0, true);
        Board!.SetBetweenItemTopAndEffect(Object);
        var way = new Vector2(trainHead!.col - col, trainHead.row - row);
        _flyTime = float.Lerp(FLY_TIME_MIN, FLY_TIME_MAX, Math.Clamp((way.LengthSquared() - 1) / (FarthestSquared - 1), 0, 1));
        AnimCurveManager.Current?.CurveFlyTo(new(Object, way.X, way.Y + 0.5f, 1, 1, _flyTime), "KeyCurve");
        this.SetSortingLayer(GridDisplayData.AboveGrid_SortingLayer);
        Object.SetSortingOrder(GridDisplayData.SortingOrder_Flying_Key_For_Door);
        _effFlyingObj = EffectController.Current?.Show("Door/key_flying", 0, 0, _flyTime, parent: Object);
    }
}
