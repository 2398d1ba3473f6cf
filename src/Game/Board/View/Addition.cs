using System.Numerics;

namespace Tolmira;

/// <summary>The view of what lies under a piece: ice, floor tiles, honey.</summary>
public class Addition : ItemView
{
    public AdditionModel? addition => model as AdditionModel;

    public override void UpdateHolder(Grid grid)
    {
        base.UpdateHolder(grid);
        grid.GetHolder(GridHolderType.Addition).Add(Object);
        AdjustZOrder(grid);
    }

    public override void UpdateAnimSkin(string? animName, bool loop, float startTime) =>
        SetAnimSkin(addition is { Kind.Skin: { } skin } shown ? skin(shown, Cell) : null, animName, loop, startTime);

    public override void UpdateView()
    {
        base.UpdateView();
        ShowStillAnim();
    }

    public virtual void ShowStillAnim() => ShowAnim("still");

    public override void OnHPChange()
    {
        if (model.hp < model.lastHp)
            EffectController.Current?.PlayCrushAdditionEffect(this);
        else if (addition?.Kind.Arrives is { } arrival)
        {
            EffectController.Current?.PlayAddAdditionEffect(this);
            if (model.hp == 1)
            {
                Object.SetAlpha(0);
                CallAfter(arrival.Seconds, ShowAppearAnim);
                return;
            }
        }
        base.OnHPChange();
    }

    public void ShowAppearAnim()
    {
        base.OnHPChange();
        Object.SetAlpha(1);
        if (addition?.Kind.Arrives is { Motion: { } motion })
            ShowAnim(motion);
    }

    public override bool ShowCollectAnim(TargetModel? target)
    {
        if (target is null || addition is not { Kind: { Flies: { } motion, Skin: { } skin } } || EffectController.Current is not { } effects
            || AssetUtility.CreateFlyingTargetByTargetModel(target, null) is not { } copy)
            return false;
        copy.Get<Addition>()?.SetAnimSkin(skin(AdditionModel.Factory.Create(addition.type, model.hp + 1, 1, 1)!, null), motion, false, 0);
        (copy.Position, copy.LocalScale) = (Object.Position, Vector3.One);
        effects.ItemFlyToTargetByAnimCurve(copy, target);
        return true;
    }

    public static class Factory
    {
        /// <summary>Gives a holder the view for a kind of addition.</summary>
        public static Addition Create(SceneObject holder, AdditionType type) => holder.Add(ItemKinds.Of(type).View());
    }
}
