using System.Numerics;

namespace Tolmira;

/// <summary>The view of what lies over a piece: a pretzel, a bubble, a container, an ice block.</summary>
public class Obstacle : ItemView
{
    const float PretzelBreaks = 1;

    bool _isJumping;

    public ObstacleModel? obstacle => model as ObstacleModel;

    public override void InitView()
    {
        base.InitView();
        _isJumping = false;
    }

    public override void UpdateHolder(Grid grid)
    {
        base.UpdateHolder(grid);
        grid.GetHolder(GridHolderType.Obstacles).Add(Object);
        AdjustZOrder(grid);
    }

    public override void UpdateAnimSkin(string? animName, bool loop, float startTime) => SetAnimSkin(obstacle is { Kind: { } kind } shown ? kind.Skin?.Invoke(shown, Cell) : obstacle?.type switch
    {
        ObstacleType.Pretzel => $"Pretzel_{model.hp}",
        ObstacleType.Bubble => "Bubble",
        ObstacleType.Container => $"Container_{model.hp}",
        ObstacleType.IceBlock => $"IceBlock_{model.hp}",
        _ => null,
    }, animName, loop, startTime);

    public override void UpdateView()
    {
        base.UpdateView();
        ShowStillAnim();
    }

    public void ShowStillAnim()
    {
        if (obstacle is { Kind: { } kind } known)
        {
            if (kind.Still(known, Cell) is { } stance)
                ShowAnim(stance.Motion, stance.Loops, 0, true);
        }
        else if (obstacle is { type: not ObstacleType.Chain } shown)
            ShowAnim(shown.type == ObstacleType.Pretzel ? "Pretzel1_still" : "still", false, 0, true);
    }

    /// <param name="active">The side that the player swiped.</param>
    public void ShowMoveAnim(bool active, Vector2 direction, float startTime) =>
        ShowAnim(active ? "move0" + GetDirectionalName(direction, false) : "move1" + GetDirectionalName(direction, true), false, startTime, true);

    public void ShowBubbleMove(Vector2 direction, float startTime) => ShowAnim("move2" + GetDirectionalName(direction, true), false, startTime, true);
    public void ShowBorderBlockAnim(Vector2 direction) => ShowAnim("move3" + GetDirectionalName(direction, false), false, 0, true);
    public void ShowFallingAnim(Vector2 direction) => ShowAnim("falling" + GetDirectionalName(direction, false), false, 0, true);
    public void ShowDroppedAnim(Vector2 direction) => ShowAnim("dropped" + GetDirectionalName(direction, false), false, 0, true);

    public void ShowHintAnim(Vector2 direction)
    {
        if (obstacle is { type: ObstacleType.Bubble })
            ShowAnim("hint" + GetDirectionalName(direction, false), true, 0, true);
    }

    public void OnClick()
    {
        if (obstacle is { type: ObstacleType.Pretzel })
            ShowAnim($"Pretzel{model.hp}_click", false, 0, true);
    }

    /// <summary>A carpet rolls in below.</summary>
    public virtual void ShowJump()
    {
        if (_isJumping || !childNode.Exists)
            return;
        _isJumping = true;
        OnClick();
        childNode.RunActions([.. Element.Hop(0.05f, 1.08f), new TolmiraCallFunc(() => _isJumping = false)]);
    }

    public override void OnHPChange()
    {
        if (obstacle is { Kind.Hit: { } hits } struck)
        {
            var hit = hits(struck, Cell);
            if (hit.Motion is { } motion)
                ShowAnim(motion, false, 0, true);
            EffectController.Current.Living?.Show(hit, this);
            if (hit.Seconds > 0)
                CallAfter(hit.Seconds, base.OnHPChange);
            else
                base.OnHPChange();
            return;
        }
        EffectController.Current.Living?.PlayBreakObstacleEffect(this, model.hp);
        if (obstacle is not { type: ObstacleType.Pretzel })
        {
            base.OnHPChange();
            return;
        }
        ShowAnim($"Pretzel{model.hp + 1}_break", false, 0, true);
        CallAfter(PretzelBreaks, base.OnHPChange);
    }

    /// <summary>Only bubbles vanish of themselves.</summary>
    public void ShowDisappearAnim()
    {
        if (obstacle is { type: ObstacleType.Bubble })
            OnHPChange();
    }

    public override bool ShowCollectAnim(int index)
    {
        if (!base.ShowCollectAnim(index) || LevelController.Current.Living is not { } level || EffectController.Current.Living is not { } effects)
            return false;
        switch (obstacle?.type)
        {
            case ObstacleType.Bubble:
                var bubble = AssetUtility.CreateBubble();
                bubble.Position = Object.Position;
                effects.ItemFlyToTarget(bubble, index, effects.uiEffectsHolder, 0.4f);
                return true;
            case ObstacleType.Pretzel when AssetUtility.CreateFlyingTargetByTargetModel(level.level.targets[index], null) is { } copy:
                copy.Position = Object.Position;
                copy.LocalScale = new(0.9f, 0.9f, 1);
                effects.ItemFlyToTargetByAnimCurve(copy, index, false, 0, 0, null, true, false);
                return true;
            default:
                return false;
        }
    }
}
