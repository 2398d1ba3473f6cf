using static Tolmira.Lives;

namespace Tolmira;

public static partial class House
{
    /// <summary>The playroom: peach with white clouds, and everything low enough for Jip.</summary>
    static Room Playroom => new("playroom", new(414, 886),
    [
        new("wall", 960, 710, Makeover.Uncovers),
        new("floor", 960, 1080, Makeover.Uncovers),
        new("mobile", 1034, 0) { Stand = 450, Parts = ["back", new("ring", Sways(5, 4))], IsRestless = true },
        new("tent", 152, 800) { Parts = ["back", new("pennant", Sways(7)), "roof"], Lights = [new(0, 350)] },
        new("shelf", 713, 788) { Parts = ["back", new("boat", Sways(6)), new("teddy", Hops(12)), "rings"] },
        new("dollhouse", 1026, 796),
        new("theatre", 1360, 796) { Parts = ["back", new("king", Hops(18)), new("crocodile", Hops(14, times: 6)), "front"] },
        new("easel", 1782, 806) { Stand = 1000 },
        new("blocks", 1622, 820) { Stand = 1000 },
        new("cat", 156, 814, Makeover.None) { Picture = "home/cat", Since = "tent" },
        new("train", 814, 1064)
        {
            Stand = 450,
            Parts = ["back", new("wagon-2", Rides(234, 82, 60)), new("wagon-1", Rides(234, 82, 84)), new("engine", Rides(234, 82, 112))],
        },
        new("crates", 384, 1046, Makeover.Goes) { Stand = 600 },
        new("piano", 1222, 1046) { Parts = ["back", new("bird", Hops(14))] },
        new("horse", 1506, 1060) { Stand = 1000, Parts = ["back", new("horse", Sways(5))] },
    ]);
}
