namespace Tolmira;

/// <summary>Pictures of what can be won and bought.</summary>
public static partial class AssetUtility
{
    static readonly Dictionary<string, string> Icons = new()
    {
        ["Gold"] = "ui/coin",
        ["Heart"] = "ui/heart",
        ["Star"] = "ui/star",
        ["UnlimitedEnergy"] = "ui/heart-endless",
        ["Prelevel_Boosters_Group"] = "icons/chest",
        ["MoreMoves"] = "icons/booster-moves",
    };

    public static Sprite? CreateIcon(string name) => Icons.TryGetValue(name, out var picture) ? Assets.Sprite(picture) : null;
    public static Sprite? CreateStartPropImage(StartPropType type) => Booster.Of(type) is { } booster ? Assets.Sprite(booster.Icon) : null;
    public static Sprite? CreatePreLevelGroupIcon() => CreateIcon("Prelevel_Boosters_Group");

    /// <summary>The picture of a reward. For boosters the variant says which one, as a member of its enumeration or as its number.</summary>
    public static Sprite? CreateSystemItem(SystemItemType kind, object variant) => kind switch
    {
        SystemItemType.StartProp or SystemItemType.UnlimitStartProp => CreateStartPropImage((StartPropType)Convert.ToInt32(variant)),
        SystemItemType.Prop => Booster.Of((PropsType)Convert.ToInt32(variant)) is { } booster ? Assets.Sprite(booster.Icon) : CreateIcon("MoreMoves"),
        SystemItemType.Energy => CreateIcon("Heart"),
        SystemItemType.UnlimitEnergy => CreateIcon("UnlimitedEnergy"),
        SystemItemType.Coin => CreateIcon("Gold"),
        SystemItemType.Star => CreateIcon("Star"),
        _ => null,
    };

    /// <summary>The icon of a piece of the house; the log names a missing one.</summary>
    public static Sprite? CreateSkinImage(string skin) => Logged(CreateIconTaskImage(skin), "CreateSkinImage Error: ", skin);

    /// <summary>For developers: the icon of one of the day's tasks; the log names a missing one.</summary>
    public static Sprite? CreateTaskIcon(string name) => Logged(CreateIconTaskImage(name), "LoadSprite Error: ", name);

    public static Sprite? CreateTutorImage(string name) => Assets.Template("Tutorial/" + name)?.Get<WorldImage>()?.Sprite;

    /// <summary>Makes an object that is scaled by this factor, with whatever the name stands for in its middle.</summary>
    public static SceneObject CreateImageGameObject(string name, float scale)
    {
        var holder = Holder(name, default, InstantiatePrefab(name));
        holder.LocalScale = new(scale, scale, scale);
        return holder;
    }

    /// <summary>Hands a picture on, with an error in the log if it is missing.</summary>
    static Sprite? Logged(Sprite? sprite, string error, string name)
    {
        if (sprite is null)
            TolmiraDebug.LogError($"{error}{name}.png");
        return sprite;
    }
}
