namespace Tolmira;

/// <summary>
/// A bubble nozzle beside a cell, as a level file describes it. It stands on the side <see cref="position"/>, a <see cref="Direction"/> code, and
/// always faces the cell, whatever <see cref="direction"/> says.
/// </summary>
public readonly struct NozzleConfig
{
    public readonly int position, direction;

    /// <summary>Whether the cell has a nozzle at all.</summary>
    public readonly bool notNull;

    public NozzleConfig(TolmiraJSONObject? record)
    {
        if (record is not { isDict: true })
            return;
        notNull = record.TryGet("position", out _) || record.TryGet("direction", out _);
        position = record.GetInt("position", 0);
        direction = record.GetInt("direction", 0);
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("position", position);
        record.Add("direction", direction);
        return record;
    }
}
