namespace Tolmira;

/// <summary>
/// How a piece takes a hit: its motion starts at once, and the view is refreshed or taken off when that has had its time.
/// </summary>
public partial class Element
{
    public const int OnHpChangeTag = 1024;          // the tag of the action that ends a hit

    public override void OnHPChange()
    {
        if (element is { Kind.Hit: { } hits } piece && piece.hp < piece.lastHp)
            Show(hits(piece, Cell));
        else
            base.OnHPChange();
    }

    /// <summary>Shows a hit, and ends the one that still shows.</summary>
    protected virtual void Show(Hit hit)
    {
        if (CancelHitLater() && hit.Wears is { } skin)
            SetAnimSkin(skin, null, false, 0);
        if (hit.Motion is { } motion && !IsDrawnIn)
        {
            ShowAnim(motion);
            if (hit.Then is var (next, after))
                AddAnim(next, false, after);
        }
        EffectController.Current?.Show(hit, this);
        if (hit.Seconds > 0)
            CallBaseOnHPChangeAfter(hit.Seconds);
        else
            base.OnHPChange();
    }

    /// <summary>Whether the piece is on its way into a lawnmower; it does not burst then.</summary>
    bool IsDrawnIn => element is { isSupportMoveToLawnmower: true } && anim?.Current()?.Name.StartsWith("Cart_suck") == true;

    protected void CallBaseOnHPChangeAfter(float seconds)
    {
        onHpChangeLater = true;
        this.RunAction(new TolmiraSequence(new TolmiraDelayTime(seconds), new TolmiraCallFunc(CallBaseOnHPChange)) { Tag = OnHpChangeTag });
    }

    public void CallBaseOnHPChange()
    {
        onHpChangeLater = false;
        base.OnHPChange();
    }

    public virtual void ShowElimAnim()
    {
        if (!IsDrawnIn && element is { Kind.Hit: { } hits } piece && hits(piece, Cell).Motion is { } motion)
            ShowAnim(motion);
    }

    public virtual void ShowClockElimAnim(string name) => ShowAnim(name);

    /// <summary>Shows at once what a hit has left.</summary>
    protected void FinishHit()
    {
        CancelHitLater();
        base.OnHPChange();
    }

    /// <summary>Drops the result that a hit was still to show; false when none was waiting.</summary>
    protected bool CancelHitLater()
    {
        this.StopAction(OnHpChangeTag);
        var wasWaiting = onHpChangeLater;
        onHpChangeLater = false;
        return wasWaiting;
    }
}
