namespace Tolmira;

/// <summary>Which skin the loading screen wears, and how often it has changed.</summary>
public sealed class LoadingTipsSkinStatus
{
    const string Index = "loadingSkinIndex", Times = "loadingSkinIndexChangedTimes";

    /// <summary>The skin's place in the figure's list; -1 leaves the figure as it is made.</summary>
    public int SkinIndex = -1;

    public int SkinChangedTimes;

    public void Reset() => (SkinIndex, SkinChangedTimes) = (-1, 0);

    public TolmiraJSONObject GetJsonData()
    {
        var json = TolmiraJSONObject.CreateDict();
        json.Add(Index, SkinIndex);
        json.Add(Times, SkinChangedTimes);
        return json;
    }

    /// <summary>Reads a record of the skin. What the record doesn't name stays as it is.</summary>
    internal void SetJsonData(TolmiraJSONObject json) =>
        (SkinIndex, SkinChangedTimes) = (json.GetInt(Index, SkinIndex), json.GetInt(Times, SkinChangedTimes));
}
