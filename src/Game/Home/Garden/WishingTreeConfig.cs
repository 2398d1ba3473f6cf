using System.Globalization;

namespace Tolmira;

/// <summary>
/// One row of the wishing tree's table: from <paramref name="minTaps"/> to <paramref name="maxTaps"/> taps, every <paramref name="tapsPerRibbon"/>
/// of them make a ribbon. Ribbons are counted from 0, and anew with each <paramref name="treeVersion"/>.
/// </summary>
public record WishingTreeConfigItem(int treeVersion, int tapsPerRibbon, int minTaps, int maxTaps, int realRibbonCountMin, int realRibbonCountMax);

/// <summary>How fast ribbons grow on a wishing tree: quickly at first.</summary>
public class WishingTreeConfig
{
    public readonly List<WishingTreeConfigItem> items = [];

    protected virtual string ConfFileName => "WishingTreeConf";

    public void Init()
    {
        items.Clear();
        foreach (var (_, row) in GameConfig.ReadRows(ConfFileName, "WishingTreeConfig::Init: Config"))
        {
            var (version, taps) = (row.GetInt("TreeVersion", 0), row.GetInt("TapsPerRibbon", 0));
            var last = items.LastOrDefault();
            var from = last is null ? 1 : last.maxTaps + 1;
            var to = int.TryParse(row.GetString("MaxTaps", ""), CultureInfo.InvariantCulture, out var most) ? most : int.MaxValue;
            var first = last?.treeVersion == version ? last.realRibbonCountMax + 1 : 0;
            items.Add(new(version, taps, from, to, first, first + Ribbons(to, from, taps) - 1));
        }
    }

    /// <summary>The table's row for the tap that comes next; null behind the last row.</summary>
    public WishingTreeConfigItem? GetCurTreeConfigItem(int taps) => items.Find(row => row.maxTaps > taps);

    /// <summary>How many ribbons were tied to the tree after so many taps, also those whose places newer ones have taken.</summary>
    public int RibbonsAfter(int taps) => GetCurTreeConfigItem(taps) is { } row ? row.realRibbonCountMin + Ribbons(taps, row.minTaps, row.tapsPerRibbon) : 0;

    /// <summary>How many ribbons the taps of one row make; none in a row whose "TapsPerRibbon" is 0.</summary>
    static int Ribbons(int taps, int from, int tapsPerRibbon) => tapsPerRibbon > 0 ? (int)((taps + 1L - from) / tapsPerRibbon) : 0;
}

public class HouseWishTreeConfig : WishingTreeConfig
{
    static readonly StageLocal<HouseWishTreeConfig> current = new(static () => new());

    public static HouseWishTreeConfig Current => current.Value;
}
