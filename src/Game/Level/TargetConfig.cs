namespace Tolmira;

/// <summary>One target of a level as configured. A number of 0 means what the boards hold when the level starts.</summary>
public class TargetConfig
{
    public ItemType type;

    /// <summary>The kind of item within its type.</summary>
    public int subType;

    public int num;
    public ElementColor color;

    public TargetConfig()
    {
    }

    public TargetConfig(TargetConfig other) : this(other.type, other.subType, other.num, other.color)
    {
    }

    public TargetConfig(ItemType type, int subType, int num, ElementColor color)
    {
        this.type = type;
        this.subType = subType;
        this.num = num;
        this.color = color;
    }

    public TargetConfig(TolmiraJSONObject json) => Parse(json, this);

    public void Reset()
    {
        type = ItemType.None;
        subType = num = 0;
        color = ElementColor.None;
    }

    public static TargetConfig Parse(TolmiraJSONObject json, TargetConfig? config)
    {
        config ??= new();
        config.Reset();
        if (json.TryGet("type", out var type))
        {
            config.type = (ItemType)type.i;
            config.subType = json.GetInt("subType", 0);
            config.color = (ElementColor)json.GetInt("color", 0);
            config.num = json.GetInt("num", 0);
        }
        else
        {
            config.ParseByItem(json);
            config.num = json.GetInt("weight", 0);
        }
        return config;
    }

    public TolmiraJSONObject GetJsonData()
    {
        var json = TolmiraJSONObject.CreateDict();
        UpdateJsonDate(json);
        return json;
    }

    public void UpdateJsonDate(TolmiraJSONObject json)
    {
        json.Set("type", (int)type);
        json.Set("subType", subType);
        json.Set("color", (int)color);
        if (num > 0)
            json.Set("num", num);
        else
            json.Remove("num");
    }

    /// <summary>The name of the target's icon.</summary>
    public string GetResourceURL() => type switch
    {
        ItemType.Collection => ((CollectionType)subType).ToString(),
        ItemType.Addition => ((AdditionType)subType).ToString(),
        ItemType.Element => ItemKinds.Of((ElementType)subType).IconName is { } name
            ? string.Format(name, (int)(color == ElementColor.None ? ElementColor.Red : color))
            : ((ElementType)subType).ToString(),
        ItemType.Obstacle => ((ObstacleType)subType).ToString(),
        ItemType.Jam => "Jam",
        _ => "",
    };

    /// <summary>Reads the older form of a target, in which the key names the kind of item.</summary>
    void ParseByItem(TolmiraJSONObject json)
    {
        if (json.TryGet("element", out var element))
        {
            if (element.GetBool("bubble", false))
                (type, subType) = (ItemType.Obstacle, (int)ObstacleType.Bubble);
            else
                (type, subType, color) = (ItemType.Element, element.RequireInt("type"), (ElementColor)element.RequireInt("color"));
        }
        else if (json.TryGet("addition", out var addition))
            (type, subType) = (ItemType.Addition, addition.RequireInt("type"));
        else if (json.TryGet("obstacle", out var obstacle))
            (type, subType) = (ItemType.Obstacle, obstacle.RequireInt("type"));
        else if (json.TryGet("collection", out var collection))
            (type, subType) = (ItemType.Collection, collection.RequireInt("type"));
        else if (json.TryGet("Jam", out _))
            type = ItemType.Jam;
    }
}
