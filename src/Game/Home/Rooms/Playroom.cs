namespace Tolmira;

public static partial class House
{
    /// <summary>Peach with white clouds, and everything low enough for Jip.</summary>
    static Room Playroom => new("playroom", new(414, 886),
    [
        new("wall", 960, 710, Makeover.Uncovers),
        new("floor", 960, 1080, Makeover.Uncovers),
        new("mobile", 1034, 0),
        new("tent", 152, 800),
        new("shelf", 713, 788),
        new("dollhouse", 1026, 796),
        new("theatre", 1360, 796),
        new("easel", 1782, 806),
        new("blocks", 1622, 820),
        new("cat", 156, 814, Makeover.None) { Since = "tent" },
        new("train", 814, 1064),
        new("crates", 384, 1046, Makeover.Goes),
        new("piano", 1222, 1046),
        new("horse", 1506, 1060),
    ]);
}
