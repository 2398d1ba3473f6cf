using System.Numerics;

namespace Tolmira;

/// <summary>The view of what lies over a piece: a pretzel, a bubble, a glass bell, an ice block.</summary>
public class Obstacle : ItemView
{
    const int HitTag = 1024;                        // the tag of the action that ends a hit

    bool isJumping, isHit, hasLeft;

    public ObstacleModel? obstacle => model as ObstacleModel;

    public override void InitView()
    {
        base.InitView();
        isJumping = isHit = hasLeft = false;
    }

    public override void UpdateHolder(Grid grid)
    {
        base.UpdateHolder(grid);
        grid.GetHolder(GridHolderType.Obstacles).Add(Object);
        AdjustZOrder(grid);
    }

    public override void UpdateAnimSkin(string? animName, bool loop, float startTime) =>
        SetAnimSkin(obstacle is { Kind.Skin: { } skin } shown ? skin(shown, Cell) : null, animName, loop, startTime);

    public override void UpdateView()
    {
        base.UpdateView();
        ShowStillAnim();
    }

    public void ShowStillAnim()
    {
        if (obstacle is { Kind.Still: { } still } shown && still(shown, Cell) is { } stance)
            ShowAnim(stance.Motion, loop: stance.Loops);
    }

    /// <param name="active">Whether the obstacle covers the piece that the player swiped, not the other one.</param>
    public void ShowMoveAnim(bool active, Vector2 direction, float startTime = 0) =>
        ShowAnim(active ? "move0" + GetDirectionalName(direction, false) : "move1" + GetDirectionalName(direction, true), startTime: startTime);

    public void ShowBubbleMove(Vector2 direction, float startTime = 0) => ShowAnim("move2" + GetDirectionalName(direction, true), startTime: startTime);
    public void ShowBorderBlockAnim(Vector2 direction) => ShowAnim("move3" + GetDirectionalName(direction, false));
    public void ShowFallingAnim(Vector2 direction) => ShowAnim("falling" + GetDirectionalName(direction, false));
    public void ShowDroppedAnim(Vector2 direction) => ShowAnim("dropped" + GetDirectionalName(direction, false));

    public void ShowHintAnim(Vector2 direction)
    {
        if (obstacle is { type: ObstacleType.Bubble })          // pieces under other covers can't be swapped
            ShowAnim("hint" + GetDirectionalName(direction, false), loop: true);
    }

    public void OnClick()
    {
        if (!isHit && obstacle is { Kind.Click: { } click } shown && click(shown, Cell) is { } motion)
            ShowAnim(motion);
    }

    /// <summary>Makes the obstacle hop, while a carpet rolls in below.</summary>
    public virtual void ShowJump()
    {
        if (isJumping || !childNode.Exists)
            return;
        isJumping = true;
        OnClick();
        childNode.RunActions([.. Element.Hop(0.05f, 1.08f), new TolmiraCallFunc(() => isJumping = false)]);
    }

    /// <summary>Shows a hit, and ends the one that still shows.</summary>
    public override void OnHPChange()
    {
        if (obstacle is not { Kind.Hit: { } hits } struck)
        {
            base.OnHPChange();
            return;
        }
        var hit = hits(struck, Cell);
        this.StopAction(HitTag);
        if (isHit && hit.Wears is { } skin)
            SetAnimSkin(skin, null, false, 0);
        EffectController.Current?.PlayBreakObstacleEffect(this);
        if (hasLeft)
        {
            base.OnHPChange();
            return;
        }
        if (hit.Motion is { } motion)
            ShowAnim(motion);
        isHit = true;
        this.RunAction(new TolmiraSequence(new TolmiraDelayTime(hit.Seconds), new TolmiraCallFunc(EndHit)) { Tag = HitTag });
    }

    /// <summary>Shows that the obstacle goes without a hit.</summary>
    public void ShowDisappearAnim() => OnHPChange();

    public override bool ShowCollectAnim(TargetModel? target)
    {
        if (target is null || obstacle is not { Kind.Flies: true } || EffectController.Current is not { } effects
            || AssetUtility.CreateFlyingTargetByTargetModel(target, null) is not { } copy)
            return false;
        copy.Position = Object.Position;
        GiveWay();
        effects.ShowAndFlyToTarget(copy, target, FlightCurves.Plain, 0, growsOut: !model.isDead);
        return true;
    }

    /// <summary>Notes that the obstacle has left, if it is dead: a copy flies on in its place.</summary>
    protected void GiveWay() => hasLeft = model.isDead;

    void EndHit()
    {
        isHit = false;
        base.OnHPChange();
    }
}
