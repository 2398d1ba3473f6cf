using System.Globalization;

namespace Tolmira;

/// <summary>
/// One row of the wishing tree's table: from which tap to which the tree has a look, and how many taps make a ribbon then. Ribbons count from 0
/// within one look.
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

    /// <summary>How many ribbons hang on the tree after so many taps.</summary>
    public int RibbonsAfter(int taps) => GetCurTreeConfigItem(taps) is { } row ? row.realRibbonCountMin + Ribbons(taps, row.minTaps, row.tapsPerRibbon) : 0;

    /// <summary>How many ribbons the taps make; none where no number of taps makes one.</summary>
    static int Ribbons(int taps, int from, int tapsPerRibbon) => tapsPerRibbon > 0 ? (int)((taps + 1L - from) / tapsPerRibbon) : 0;
}

public class HouseWishTreeConfig : WishingTreeConfig
{
    static readonly StageLocal<HouseWishTreeConfig> current = new(static () => new());

    public static HouseWishTreeConfig Current => current.Value;
}
