namespace Tolmira;

/// <summary>The view of a lamp: closed, being lit, lit, and waiting to go with all the others.</summary>
public class ElementLamp : Element, IEveryFrame
{
    public enum State { None, Closed, Opening, Opened, WaitingToDie, Died }

    const float LightingTime = 1;

    float _stateTime, _delayToDieTime;

    public State state { get; private set; }

    public override void InitView()
    {
        base.InitView();
        _delayToDieTime = 0;
        if (!model.isDead)
        {
            SetState(State.Closed);
            return;
        }
        state = State.None;             // the copy that flies to its target
        SetAnimSkin("lamp_2", "flying", false, 0);
    }

    /// <summary>Its states say what it shows.</summary>
    public override void ShowStillAnim() { }

    public override void UpdateAnimSkin(string? animName, bool loop, float startTime) { }

    public override void OnHPChange()
    {
        if (model.isDead)
            base.OnHPChange();
        else if (model is { hp: 1, lastHp: > 1 } && state == State.Closed)
            SetState(State.Opening);
    }

    public void DelayToDie(float delay)
    {
        _delayToDieTime = delay;
        SetState(State.WaitingToDie);
    }

    public void SetState(State next)
    {
        (state, _stateTime) = (next, 0);
        switch (next)
        {
            case State.Closed:
                SetAnimSkin("lamp_1", "still", true, 0);
                break;
            case State.Opening:
                SoundManager.Instance?.PlayLampSound(SoundManager.LampSoundType.TurnOn, 0);
                EffectController.Current?.Show("Lamp/Lamp_eliminate", row, col, 1.5f);
                ShowAnim("strike", false, 0, true);
                break;
            case State.Opened:
                SetAnimSkin("lamp_2", "still", true, 0);
                break;
            case State.Died when model is ElementModel lamp:
                ElimLampCmd.PutOut(Cell, lamp);
                break;
        }
    }

    void IEveryFrame.EveryFrame()
    {
        _stateTime += Clock.Delta;
        if (state == State.WaitingToDie && _stateTime > _delayToDieTime)
            SetState(State.Died);
        else if (state == State.Opening && _stateTime >= LightingTime)
            SetState(State.Opened);
    }
}
