using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The button of one booster: locked, or with the number that is left, or with a plus.</summary>
public class LevelBottomBarItem : Component
{
    const float Size = 185;

    public PropsType type;
    public SceneObject activeObj = null!, inactiveObj = null!, plusIcon = null!;
    public Text numText = null!;

    public static SceneObject Layout(PropsType type, LevelBottomBar bar)
    {
        var prop = Booster.Of(type)!;
        var item = new LevelBottomBarItem { type = type };
        return Box(type.ToString(), Size, Size,
            PlateButton(prop.Icon, () => bar.Press(item), Size, prop.IconShare).With(
                Badge("green", "x0", 62, 30).At(57, -50).Take(out item.numText),
                Picture("ui/badge-green", 62, 70, Picture("ui/sign-plus", 40).At(0, 4)).At(57, -50).Take(out item.plusIcon)).Take(out item.activeObj),
            Picture("ui/button-plate", Size, Size, LockedUntil(prop)).Take(out item.inactiveObj)).With(item);
    }

    public void UpdateView()
    {
        var prop = Booster.Of(type)!;
        activeObj.Active = prop.IsUnlocked;
        inactiveObj.Active = !prop.IsUnlocked;
        numText.Value = $"x{prop.Amount}";
        numText.Object.Parent!.Active = prop.Amount > 0;
        plusIcon.Active = prop.Amount <= 0;
    }
}
