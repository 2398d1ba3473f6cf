namespace Tolmira;

/// <summary>One reward: what kind of thing, which variant of it, and how many or for how many seconds.</summary>
public class SystemAwardItem
{
    public SystemItemType type;

    /// <summary>
    /// The variant of the reward: a <see cref="StartPropType"/>, a <see cref="PropsType"/> or the number of either; the name of a skin; otherwise 0.
    /// </summary>
    public object subType;

    public int num;

    public SystemAwardItem(SystemItemType type, object subType, int num)
    {
        this.type = type;
        this.subType = subType;
        this.num = num;
    }

    public SystemAwardItem(TolmiraJSONObject json)
    {
        type = (SystemItemType)json.RequireInt("type");
        subType = GetSystemItemSubtype(type, json.Require("subType").s);
        num = json.RequireInt("num");
    }

    /// <summary>Reads a reward from its three parts with dashes between them, like "StartProp-Stripe-2".</summary>
    public SystemAwardItem(string text)
    {
        var parts = text.Split('-');
        type = Member<SystemItemType>(parts[0]);
        subType = GetSystemItemSubtype(type, parts[1]);
        num = int.Parse(parts[2]);
    }

    /// <summary>A table's list of rewards, each a record or a text.</summary>
    public static SystemAwardItem[] ReadList(TolmiraJSONObject row, string key) =>
        [.. row.GetList(key).Select(static award => award.o is string text ? new(text) : new SystemAwardItem(award))];

    /// <summary>How many of one thing there are among several rewards.</summary>
    public static int GetAwardNum(IEnumerable<SystemAwardItem> items, SystemItemType type, object subType) =>
        items.Where(item => item.type == type && item.subType.Equals(subType)).Sum(item => item.num);

    public static object GetSystemItemSubtype(SystemItemType type, string value) => type switch
    {
        SystemItemType.StartProp or SystemItemType.UnlimitStartProp => Member<StartPropType>(value),
        SystemItemType.Prop => Member<PropsType>(value),
        SystemItemType.Skin => value,
        _ => 0,
    };

    public TolmiraJSONObject SerializeToJson()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("type", (int)type);
        record.Add("subType", subType is Enum variant ? variant.ToString() : subType);
        record.Add("num", num);
        return record;
    }

    /// <summary>
    /// Reads a member of an enumeration by its name or its number. Tables are written by hand: a number that means nothing is a slip.
    /// </summary>
    static T Member<T>(string value) where T : struct, Enum =>
        CheckEnum.ToEnum<T>(value) is var member && CheckEnum.GetEnumName(member) is not null
            ? member
            : throw new FormatException($"\"{value}\" is no {typeof(T).Name}.");

    public override string ToString() => $"[SystemAwardItem] type = {type}, subType = {subType}, num = {num}";
}
