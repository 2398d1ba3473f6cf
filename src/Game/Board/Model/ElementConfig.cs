namespace Tolmira;

/// <summary>A piece as a level file describes it.</summary>
public class ElementConfig
{
    public ElementType type;
    public int subType;
    public ElementColor color;
    public int hp = 1, rowSpan = 1, colSpan = 1;
    public ElementColor targetColor;
    public int targetNum, colorGroupId;
    public Direction direction;

    public ElementConfig()
    {
    }

    public ElementConfig(TolmiraJSONObject record) => UpdateDateByJson(record);

    public ElementConfig(ElementType type, ElementColor color, int hp, int subType)
    {
        this.type = type;
        this.color = color;
        this.hp = hp;
        this.subType = subType;
    }

    public ElementConfig(BombType bombType, ElementColor color)
        : this(ElementType.Bomb, color, DefaultHp(ElementType.Bomb, (int)bombType), (int)bombType)
    {
    }

    public void UpdateDateByJson(TolmiraJSONObject record)
    {
        type = (ElementType)record.RequireInt("type");
        subType = record.GetInt("subType", 0);
        color = (ElementColor)record.GetInt("color", 0);
        hp = record.GetInt("hp", DefaultHp(type, subType));
        rowSpan = record.GetInt("rowSpan", 1);
        colSpan = record.GetInt("colSpan", 1);
        targetColor = (ElementColor)record.GetInt("targetColor", 0);
        targetNum = record.GetInt("targetNum", 0);
        colorGroupId = record.GetInt("colorGroupId", 0);
        direction = (Direction)record.GetInt("direction", 0);
    }

    /// <summary>Whether another piece is of the same kind and colour as this one, however many hits it takes.</summary>
    internal bool IsSameType(ElementConfig? other) => other != null && other.type == type && other.subType == subType && other.color == color;

    /// <summary>The name of a jelly's picture by its colour; null for all other kinds.</summary>
    internal string? GetResource() => type == ElementType.Jelly ? $"jelly{Math.Max((int)color, 1)}" : null;

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("type", (int)type);
        record.Add("color", (int)color);
        if (subType > 0)
            record.Add("subType", subType);
        if (hp != 1 || DefaultHp(type, subType) != 1)
            record.Add("hp", hp);
        if (rowSpan > 1)
            record.Add("rowSpan", rowSpan);
        if (colSpan > 1)
            record.Add("colSpan", colSpan);
        if (targetColor != ElementColor.None)
        {
            record.Add("targetColor", (int)targetColor);
            record.Add("targetNum", targetNum);
        }
        if (type == ElementType.Jelly && subType == 1)
            record.Add("colorGroupId", colorGroupId);
        record.AddAboveZero("direction", (int)direction);
        return record;
    }

    static int DefaultHp(ElementType type, int subType) => type == ElementType.Bomb && subType == (int)BombType.Square ? 2 : 1;
}
