namespace Tolmira;

/// <summary>
/// The carpet on one cell. While it lies there the smooth layer draws it, half a cell at a time as it is unrolled; only when
/// it leaves does it show a figure of its own.
/// </summary>
public class RedCarpetAddition : Addition
{
    const float EliminateTime = 0.6f, EffectTime = 2;

    RedCarpetSmoothGrid? layer;

    GridPosition Place => new(row, col);

    /// <summary>Hands the carpet to the layer that draws it: that of its own board, which may not be the one being played.</summary>
    public override void UpdateView()
    {
        if (layer == Board?.redCarpet)
            return;
        layer?.RemoveView(Place);
        layer = Board?.redCarpet;
        layer?.AddView(Place, this);
    }

    /// <summary>Hides the carpet, because a roll has only just reached the cell.</summary>
    public void BeginScroll() => Show(left: false, right: false);

    /// <summary>Shows the half of the carpet that lies behind the roll, which is over the middle of the cell.</summary>
    public void ScrollPart2(bool leftToRight) => Show(left: leftToRight || rightUpActive, right: !leftToRight || leftUpActive);

    /// <summary>Shows the whole carpet of the cell, because the roll has gone on.</summary>
    public void ScrollDown() => Show(left: true, right: true);

    public override bool ShowCollectAnim(TargetModel? target)
    {
        Appear();
        if (target is null || EffectController.Current is not { } effects)
            return false;
        ShowAnim("flying");
        effects.TakeOver(Object);
        effects.ShowAndFlyToTarget(Object, target, FlightCurves.Plain, 0, growsOut: true);       // the flight returns it to its pool
        return true;
    }

    /// <summary>Takes the carpet off the board as soon as it is dead; only its figure is still seen as it leaves.</summary>
    public override void OnHPChange()
    {
        if (!model.isDead || IsReleased)
            return;
        IsReleased = true;
        Board.Living?.RemoveFromMap(this);
        layer?.RemoveView(Place);
        if (IsPlaying("flying"))
            return;
        Appear();
        ShowAnim("eliminate");
        EffectController.Current?.Show("carpet/carpet_eliminate", row, col, EffectTime);
        CallAfter(EliminateTime, Leave);
    }

    /// <summary>
    /// Shows or hides the two halves of the carpet. Each flag is named after where the cell lies, seen from one of its corners: the "right" ones
    /// belong to its left half.
    /// </summary>
    void Show(bool left, bool right)
    {
        (rightUpActive, rightDownActive, leftUpActive, leftDownActive) = (left, left, right, right);
        layer?.UpdateView(Place);
    }

    void Appear() => childNode.Living?.Active = true;

    void Leave()
    {
        if (!Object.Exists)
            return;
        OnRecycled();
        if (pooledObj.Exists && pooledObj != Object)
            AssetUtility.PoolDestroy(pooledObj, 0, false);
        Object.Destroy();
    }
}
