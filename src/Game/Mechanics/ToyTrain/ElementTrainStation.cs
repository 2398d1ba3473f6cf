namespace Tolmira;

/// <summary>The view of the toy train's station, which trembles when the train drives in, and hops for each carriage.</summary>
public class ElementTrainStation : Element
{
    public enum State { Still, RollBegin, OneCarriageIn }

    State _state;

    public override void InitView()
    {
        _state = State.Still;
        base.InitView();
    }

    public void SetState(State state)
    {
        _state = state;
        ShowAnim(state switch { State.RollBegin => "in_1", State.OneCarriageIn => "in_2", _ => "still" }, loop: state != State.OneCarriageIn);
    }

    /// <summary>Makes a station that stands still tremble, because the train is coming.</summary>
    public void TrainRollBegin()
    {
        if (_state == State.Still)
            SetState(State.RollBegin);
    }

    public void OneCarriageIn() => SetState(State.OneCarriageIn);
}
