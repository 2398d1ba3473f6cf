namespace Tolmira;

/// <summary>The view of what lies under a piece: ice, floor tiles, honey.</summary>
public class Addition : ItemView
{
    const float HoneyArrives = 0.2f;                // with the splash that brings it

    public AdditionModel? addition => model as AdditionModel;

    public override void UpdateHolder(Grid grid)
    {
        base.UpdateHolder(grid);
        grid.GetHolder(GridHolderType.Addition).Add(Object);
        AdjustZOrder(grid);
    }

    public override void UpdateAnimSkin(string? animName, bool loop, float startTime)
    {
        var skin = addition is { Kind: { } kind } known ? kind.Skin?.Invoke(known, Cell) : addition?.type switch
        {
            AdditionType.Tiles => $"FloorLayer_{model.hp}",
            AdditionType.Honey => Cell is { HasDyeRug: true } ? "Honey1" : "Honey2",
            _ => null,
        };
        SetAnimSkin(skin, animName, loop, startTime);
    }

    public override void UpdateView()
    {
        base.UpdateView();
        ShowStillAnim();
    }

    public virtual void ShowStillAnim() => ShowAnim("still", false, 0, true);

    public override void OnHPChange()
    {
        if (model.hp < model.lastHp && addition is { Kind.Hit: { } hits } struck)
            EffectController.Current.Living?.Show(hits(struck, Cell), this);
        else if (model.hp < model.lastHp)
        {
            EffectController.Current.Living?.PlayCrushAdditionEffect(this);
            PlayHpChangeSound();
        }
        else
        {
            EffectController.Current.Living?.PlayAddAdditionEffect(this);
            if (addition is { type: AdditionType.Honey, hp: 1 })
            {
                Object.SetAlpha(0);
                CallAfter(HoneyArrives, ShowAppearAnim);
                return;
            }
        }
        base.OnHPChange();
    }

    public void ShowAppearAnim()
    {
        base.OnHPChange();
        Object.SetAlpha(1);
        ShowAnim("honey1_appear", false, 0, true);
    }

    public virtual void PlayHpChangeSound()
    {
        if (SoundManager.Instance is not { } sound)
            return;
        switch (addition?.type)
        {
            case AdditionType.Tiles:
                sound.PlayTileSound(SoundManager.TileSoundType.Collect, 0);
                break;
            case AdditionType.Honey:
                sound.CrushHoney();
                break;
        }
    }

    public override bool ShowCollectAnim(int index)
    {
        if (!base.ShowCollectAnim(index) || LevelController.Current.Living is not { } level || EffectController.Current.Living is not { } effects)
            return false;
        var target = level.level.targets[index];
        if (AssetUtility.CreateFlyingTargetByTargetModel(target, null) is not { } copy)
            return false;
        if (target.subType == (int)AdditionType.Tiles)
            copy.Get<Addition>()?.SetAnimSkin($"FloorLayer_{model.hp + 1}", "FloorLayer_fly", false, 0);
        copy.Position = Object.Position;
        copy.LocalScale = System.Numerics.Vector3.One;
        effects.ItemFlyToTargetByAnimCurve(copy, index, false, 0, 0, null, true, false);
        return true;
    }

    public static class Factory
    {
        /// <summary>Gives the holder the view of that kind.</summary>
        public static Addition Create(SceneObject holder, AdditionType type) => holder.Add(type == AdditionType.RedCarpet ? new RedCarpetAddition() : new Addition());
    }
}
