namespace Tolmira;

/// <summary>
/// A clover swapped with another special piece: two clovers send out five, and a rocket or a cracker is carried along to where the
/// level needs it.
/// </summary>
public class ElimFishOtherCmd : ElimFishCmd
{
    const int Swarm = 5;

    readonly ElementModel _fish, _other;
    float _timeCount;

    public ElimFishOtherCmd(ElementModel fish, ElementModel other, List<TargetFinder> finders) : base(fish, finders)
    {
        (_fish, _other) = (fish, other);
        if (other.isFish)
            _fishNum = Swarm;
        else
            _fishBombType = other.isStripedBomb ? (BombType)other.subType : BombType.Square;
    }

    public override void Start() => ShowCombination(_fish, _other);

    public override void Update(float deltaTime)
    {
        if (_timeCount >= CombineTime)
        {
            base.Update(deltaTime);
            return;
        }
        _timeCount += deltaTime;
        if (_timeCount < CombineTime)
            return;
        Effects?.ShowSquareWithSquare(_fish.row, _fish.col, _other.row, _other.col, _fish.color);
        foreach (var piece in (ReadOnlySpan<ElementModel>)[_fish, _other])
        {
            RemoveView(piece);
            Engine.SetCellRecvDelayTime(piece.range, Engine.ReceiveDelay);
        }
    }
}
