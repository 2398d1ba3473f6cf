namespace Tolmira;

/// <summary>One reward: what kind of thing, which variant of it, and how many or for how many seconds.</summary>
public class SystemAwardItem
{
    public SystemItemType type;

    /// <summary>A <see cref="StartPropType"/>, a <see cref="PropsType"/>, the name of a skin, or 0.</summary>
    public object subType;

    public int num;

    public SystemAwardItem(SystemItemType type, object subType, int num)
    {
        this.type = type;
        this.subType = subType;
        this.num = num;
    }

    public SystemAwardItem(TolmiraJSONObject json)
        : this((SystemItemType)json.RequireInt("type"), GetSystemItemSubtype((SystemItemType)json.RequireInt("type"), json.Require("subType").s), json.RequireInt("num"))
    {
    }

    public static object GetSystemItemSubtype(SystemItemType type, string value) => type switch
    {
        SystemItemType.StartProp or SystemItemType.UnlimitStartProp => Enum.Parse<StartPropType>(value),
        SystemItemType.Prop => Enum.Parse<PropsType>(value),
        SystemItemType.Skin => value,
        _ => 0,
    };

    public override string ToString() => $"[SystemAwardItem] type = {type}, subType = {subType}, num = {num}";
}
