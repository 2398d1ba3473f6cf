namespace Tolmira;

public static partial class House
{
    /// <summary>Pink with bubbles, turquoise scales, and a porthole.</summary>
    static Room Bathroom => new("bathroom", new(456, 880),
    [
        new("wall", 960, 710, Makeover.Uncovers),
        new("floor", 960, 1080, Makeover.Uncovers),
        new("sunlight", 980, 930, Makeover.None) { Since = "porthole" },
        new("porthole", 578, 434),
        new("mirror", 922, 136),
        new("towels", 176, 800),
        new("cabinet", 1788, 804),
        new("shower", 1590, 600),
        new("basin", 922, 804),
        new("duck", 1250, 600),
        new("tub", 1356, 872),
        new("mat", 1362, 1028),
        new("buckets", 756, 1044, Makeover.Goes),
        new("laundry", 322, 1036),
    ]);
}
