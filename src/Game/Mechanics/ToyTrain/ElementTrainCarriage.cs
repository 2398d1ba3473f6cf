using System.Numerics;

namespace Tolmira;

/// <summary>One carriage of the toy train. The train tells all of them what happens; each answers a moment after the one before.</summary>
public partial class ElementTrainCarriage : Element, IEveryFrame
{
    public enum State
    {
        None, Still, DelayBeforeMove, Moving, DelayBeforeCollectTicket, CollectTicket, Ready, DelayBeforeClick, Click, Stoping, InStation, Collect,
        Died,
    }

    /// <summary>Seconds by which each carriage follows the one before, and for which a train that has stopped shakes.</summary>
    public const float CARRIAGE_ANIM_DELAY = 0.1f, StopTime = 0.533f;

    const float LeavesAfter = 0.3f;
    const float ReactionTime = 0.667f, CollectTime = 0.28f;
    const float Z_TOP = -0.05f, MIN_Z_OFFSET = 0.0001f;
    const float JointDrop = -0.2f;                  // below the middle of the carriages

    static readonly (Vector2 direction, string name, bool flip)[] Facings =
    [
        (new(1, 0), "ce", false), (new(-1, 0), "ce", true), (new(0, 1), "up", false), (new(0, -1), "down", false),
        (new(1, 1), "45up", false), (new(-1, 1), "45up", true), (new(1, -1), "45down", false), (new(-1, -1), "45down", true),
    ];

    GridToyTrain? train;
    ElementTrainCarriage? nextTrainCarriage;
    MoveController moveController = null!;
    string directionName = "ce", curAnimation = "";
    State _state;
    float stateTime, delayTime;
    TrainRide _ride;

    /// <summary>The bar to the carriage behind.</summary>
    public required SceneObject joint { get; init; }

    /// <summary>The cells of the current or next motion.</summary>
    public List<MoveController.Node> movePath { get; } = [];

    public bool isHead => element!.subType == 1;
    public bool isTail => train is not null && element!.subType == train.model.trainCarriages.Count;
    public CellModel CurrentCell => Board!.model.GetCellAt(element!.position)!;

    public override void AdjustZOrder(Grid grid) { }

    public override void InitView()
    {
        base.InitView();
        joint.Active = false;
        (train, nextTrainCarriage, _state) = (null, null, State.None);
        anim?.Mirrored = false;
    }

    public override void ShowStillAnim() { }

    public override void ShowClickAnim()
    {
        if (isHead && TestState(State.Still))
            train?.OnClick();
    }

    /// <summary>Makes the carriage a part of a train, with <paramref name="next"/> behind it.</summary>
    public void Join(GridToyTrain train, ElementTrainCarriage? next)
    {
        (this.train, nextTrainCarriage) = (train, next);
        joint.Active = next is not null;
        anim?.Skin = next is null && !isHead ? TrainCarriage.LastOne : "default";
        moveController = new(this, train);
        SetState(State.Still);
    }

    /// <param name="cells">How many cells the train has rolled since it set out.</param>
    public void NotePlace(int cells)
    {
        if (cells == 0)
            movePath.Clear();
        movePath.Add(NodeAt(CurrentCell, cells));
    }

    public void Roll(in TrainRide ride)
    {
        _ride = ride;
        moveController.Init(movePath, ride);
        Wait(State.DelayBeforeMove);
    }

    /// <summary>Shows how the carriage leaves, once the model has taken it off the board.</summary>
    public void Leave()
    {
        if (isTail)
            train!.StopMovingSound();
        joint.Active = false;
        SetState(train!.model.win ? State.Died : State.Collect);
    }

    public void OnCollectTicket() => Wait(State.DelayBeforeCollectTicket);

    public void OnClick() => Wait(State.DelayBeforeClick);

    public bool IsMoveOver() => _state is State.Still or State.Died;

    public bool TestState(State state) => _state == state;

    public void SetState(State state)
    {
        if (_state is State.Died || (_state == State.Collect && state != State.Died))
            return;
        _state = state;
        stateTime = 0;
        switch (state)
        {
            case State.Still:
                StandStill();
                Show("still_", true);
                break;
            case State.Moving:
                moveController.Begin();
                break;
            case State.CollectTicket when isHead:
                Show("collect_", false);
                break;
            case State.Ready:
                Show("shake_", true);
                break;
            case State.Click:
                Show("click_", true);
                break;
            case State.Stoping:
                if (isTail)
                    train!.StopMovingSound();
                var hasMoved = movePath.Count > 1;
                StandStill();
                Show(hasMoved ? "stop_" : "hinder_", true);
                break;
            case State.InStation:
                DriveIntoStation();
                break;
            case State.Collect:
                Show("broken_", false);
                EffectController.Current?.Show("Mirror/Mirror_2", element!.row, element.col, 1.4f);
                break;
            case State.Died:
                DestroySelf();
                break;
        }
    }

    public void EveryFrame()
    {
        if (_state is State.None or State.Still or State.Ready)
            return;
        stateTime += Clock.Delta;
        switch (_state)
        {
            case State.DelayBeforeMove when stateTime >= delayTime: SetState(State.Moving); break;
            case State.DelayBeforeCollectTicket when stateTime >= delayTime: SetState(State.CollectTicket); break;
            case State.DelayBeforeClick when stateTime >= delayTime: SetState(State.Click); break;
            case State.CollectTicket when stateTime >= ReactionTime: SetState(State.Ready); break;
            case State.Click when stateTime >= ReactionTime: SetState(State.Still); break;
            case State.Stoping when stateTime >= StopTime: SetState(State.Still); break;
            case State.Collect when stateTime >= CollectTime: SetState(State.Died); break;
            case State.Moving or State.InStation:
                moveController.Update(Clock.Delta);
                if (moveController.IsOver && _state == State.Moving)
                    SetState(train!.model.win ? State.InStation : State.Stoping);
                break;
        }
    }

    /// <summary>Sorts carriages from the bottom up. Of two at one height, the one that turns downwards comes first.</summary>
    public int CompareTo(ElementTrainCarriage other)
    {
        float mine = Object.Position.Y, its = other.Object.Position.Y;
        if (MathF.Abs(mine - its) < 1e-6f)
            (mine, its) = (
                mine - moveController.inDirection.Y + moveController.outDirection.Y,
                its - other.moveController.inDirection.Y + other.moveController.outDirection.Y);
        return mine.CompareTo(its);
    }

    public void UpdateCarriageSortingZ(int index) => Object.LocalPosition = Object.LocalPosition with { Z = Z_TOP + 2 * MIN_Z_OFFSET * index };

    /// <summary>Stretches the bar from the middle of this carriage to the middle of the next one, behind both.</summary>
    public void UpdateJoint()
    {
        if (nextTrainCarriage is not { Exists: true, _state: not (State.Collect or State.InStation) } next || _state is State.Collect or State.InStation)
        {
            joint.Active = false;
            return;
        }
        var way = next.Object.LocalPosition - Object.LocalPosition;
        var scale = Object.LocalScale.X;
        joint.LocalPosition = new(way.X / 2 / scale, (way.Y / 2 + JointDrop) / scale, Math.Max(way.Z, 0) + MIN_Z_OFFSET);
        joint.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
        joint.LocalScale = new(new Vector2(way.X, way.Y).Length() / scale, 1 / scale, 1);
    }

    public MoveController.Node NodeAt(CellModel cell, float beginLength) => new(cell, beginLength, train!.model, Board!);

    void Wait(State state)
    {
        delayTime = (element!.subType - 1) * CARRIAGE_ANIM_DELAY;
        SetState(state);
    }

    void StandStill()
    {
        movePath.Clear();
        movePath.Add(NodeAt(CurrentCell, 0));
        moveController.Init(movePath, default);
        Face(movePath[0].curDirection);
    }

    void DriveIntoStation()
    {
        train!.station.Living?.TrainRollBegin();
        movePath.Clear();
        for (var cell = CurrentCell; cell is not null; cell = train.model.NextTrack(cell))
            movePath.Add(NodeAt(cell, movePath.Count));
        moveController.Init(movePath, _ride.IntoStation(train.model.WayIntoStation(element!)));
        moveController.Begin();
    }

    /// <summary>Answers how many seconds the head waits before it flies to the target: in the station, until all carriages have come in.</summary>
    protected override float WaitForOthers()
    {
        var wait = Board.Living?.model.trainModel is { win: true } arrived ? LeavesAfter * arrived.trainCarriages.Count : 0;
        SoundManager.Instance?.PlaySoundToyTrain(SoundManager.ToyTrainSoundType.Collect, wait);
        return wait;
    }

    void Show(string motion, bool loops) => ShowAnim(motion + directionName, loop: loops);

    /// <summary>Shows the carriage as it looks in this direction, mirrored where that leads to the left.</summary>
    void Face(Vector2 direction)
    {
        if (Facing(direction) is not { name: { } name } facing)
            return;
        directionName = name;
        anim?.Mirrored = facing.flip;
    }

    static (Vector2 direction, string? name, bool flip) Facing(Vector2 direction)
    {
        foreach (var facing in Facings)
            if (DirectionUtil.AreSame(facing.direction, direction))
                return facing;
        return default;
    }
}
