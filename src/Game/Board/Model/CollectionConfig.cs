using System.Numerics;

namespace Tolmira;

/// <summary>A collectible as a level file describes it.</summary>
public class CollectionConfig
{
    public CollectionType type;
    public Vector2 dir = Vector2.UnitY;
    public int row, col, rowSpan, colSpan;
    public OccurrenceType occurrence;

    public CollectionConfig()
    {
    }

    public CollectionConfig(CollectionType type, Vector2 dir, int row, int col, int rowSpan, int colSpan, OccurrenceType occurrence)
    {
        this.type = type;
        this.dir = dir;
        this.row = row;
        this.col = col;
        this.rowSpan = rowSpan;
        this.colSpan = colSpan;
        this.occurrence = occurrence;
    }

    /// <summary>Reads a collectible; a row or column of −1 is taken from the record.</summary>
    public CollectionConfig(TolmiraJSONObject record, int row, int col)
    {
        type = (CollectionType)record.RequireInt("type");
        dir = DirectionUtil.intToV2(record.RequireInt("direction"));
        this.row = row == -1 ? record.RequireInt("row") : row;
        this.col = col == -1 ? record.RequireInt("col") : col;
        rowSpan = record.RequireInt("rowSpan");
        colSpan = record.RequireInt("colSpan");
        occurrence = (OccurrenceType)record.GetInt("occurrence", 0);
    }

    public CollectionConfig Copy() => (CollectionConfig)MemberwiseClone();

    public string GetKeyByTypeAndSpan() => GetKeyByTypeAndSpan(type, rowSpan, colSpan);

    /// <summary>A collectible's kind and size as one text, the larger span first, so that a lying toy and a standing one have the same.</summary>
    public static string GetKeyByTypeAndSpan(CollectionType type, int rowSpan, int colSpan) =>
        $"{type}_{Math.Max(rowSpan, colSpan)}_{Math.Min(rowSpan, colSpan)}";

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("type", (int)type);
        record.Add("direction", DirectionUtil.v2ToInt(dir));
        record.Add("row", row);
        record.Add("col", col);
        record.Add("rowSpan", rowSpan);
        record.Add("colSpan", colSpan);
        record.Add("occurrence", (int)occurrence);
        return record;
    }
}
