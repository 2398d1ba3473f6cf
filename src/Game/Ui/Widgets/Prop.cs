using static Tolmira.Kit;

namespace Tolmira;

/// <summary>One thing of a pack: its picture, and how much of it. A booster that a later level brings has its lock on it.</summary>
public class Prop : Component
{
    public SceneObject lockedView = null!, lockedHalfView = null!, unlockedView = null!, selectedView = null!, numView = null!, addView = null!;
    public Text numLabel = null!;
    public Image itemRender = null!;
    public Action<Prop>? touchHander;

    public StartPropType propType { get; private set; }

    public static SceneObject Layout(float size)
    {
        var slot = new Prop();
        return Box("Reward", size, size,
            Layer("Thing", Picture("ui/coin", size * 0.84f).At(0, size * 0.1f).Take(out slot.itemRender)).Take(out slot.unlockedView),
            Words("", size * 0.31f, width: size * 0.84f, shrinks: true).At(0, size * -0.42f).Take(out slot.numLabel).Take(out slot.numView),
            Picture("ui/badge-green", size * 0.4f, size * 0.45f, Picture("ui/sign-plus", size * 0.26f).At(0, 3))
                .At(size * 0.28f, size * -0.25f).Take(out slot.addView).Hidden(),
            Picture("ui/tick", size * 0.4f, size * 0.45f).At(size * 0.28f, size * -0.25f).Take(out slot.selectedView).Hidden(),
            Picture("ui/lock", size * 0.42f).At(size * 0.3f, size * 0.3f).Take(out slot.lockedHalfView).Hidden(),
            Picture("ui/lock", size * 0.7f).Take(out slot.lockedView).Hidden()).With(slot);
    }

    public void Show(SystemAwardItem reward)
    {
        var isLocked = Booster.Of(reward) is { IsUnlocked: false };
        if (reward.type is SystemItemType.StartProp or SystemItemType.UnlimitStartProp)
            SetModel(new((StartPropType)Rewards.Variant(reward), reward.num) { locked = isLocked });
        else
            Lock(isLocked, has: true);
        itemRender.Sprite = Rewards.Picture(reward);
        numLabel.Value = Rewards.Amount(reward);
    }

    public void SetModel(StartPropModel booster)
    {
        var (isLocked, isUsed, has) = (booster.locked, booster.isUsed, booster.num > 0);
        Lock(isLocked, has);
        selectedView.Active = !isLocked && isUsed;
        numView.Active = has && !selectedView.Active;
        addView.Active = !isLocked && !isUsed && !has;
        numLabel.Value = $"x{booster.num}";
        SetType(booster.type);
    }

    void Lock(bool isLocked, bool has)
    {
        lockedView.Active = isLocked && !has;
        lockedHalfView.Active = isLocked && has;
        unlockedView.Active = !lockedView.Active;
    }

    public void SetType(StartPropType type)
    {
        if (type == propType)
            return;
        propType = type;
        itemRender.Sprite = AssetUtility.CreateStartPropImage(type);
    }

    public void OnClick() => touchHander?.Invoke(this);
}
