namespace Tolmira;

/// <summary>
/// A clover swapped with another special piece: two clovers send out five, and a rocket or a fire-cracker is carried along to
/// where the level needs it.
/// </summary>
public class ElimFishOtherCmd : ElimFishCmd
{
    const int Swarm = 5;

    readonly ElementModel _fish, _other;

    public ElimFishOtherCmd(ElementModel fish, ElementModel other, List<TargetFinder> finders) : base(fish, finders)
    {
        (_fish, _other) = (fish, other);
        if (other.isFish)
            _fishNum = Swarm;
        else
            _fishBombType = other.isStripedBomb ? (BombType)other.subType : BombType.Square;
    }

    protected override IEnumerator<float> Play()
    {
        yield return Combine(_fish, _other);
        Effects?.ShowSquareWithSquare(_fish.row, _fish.col, _other.row, _other.col, _fish.color);
        foreach (var piece in (ReadOnlySpan<ElementModel>)[_fish, _other])
        {
            RemoveView(piece);
            Engine.SetCellRecvDelayTime(piece.range, GameConfig.ELIMINATE_TIME);
        }
        for (var clovers = base.Play(); clovers.MoveNext();)
            yield return clovers.Current;
    }
}
