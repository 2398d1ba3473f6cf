using static Tolmira.Lives;

namespace Tolmira;

public static partial class House
{
    /// <summary>The bathroom: pink with bubbles, turquoise scales, and a porthole.</summary>
    static Room Bathroom => new("bathroom", new(456, 880),
    [
        new("wall", 960, 710, Makeover.Uncovers),
        new("floor", 960, 1080, Makeover.Uncovers),
        new("sunlight", 980, 930, Makeover.None) { IsLight = true, Since = "porthole" },
        new("porthole", 578, 434) { Stand = 690, Parts = ["back", new("pane", Opens(0.7f)), "curtain"] },
        new("mirror", 922, 136) { Stand = 690, Parts = ["back", new("lamps", Glows(0.6f))], Lights = [new(0, -120)] },
        new("towels", 176, 800),
        new("cabinet", 1788, 804),
        new("shower", 1590, 600) { Parts = [new("rain", Glows(0.55f, 0.5f)), "front"], IsRestless = true },
        new("basin", 922, 804) { Stand = 690 },
        new("duck", 1250, 600) { Stand = 690, Parts = ["back", new("head", Sways(5))] },
        new("tub", 1356, 872) { Stand = 690, Parts = ["back", new("bubbles", Rises(60)), new("steam", Rises(50))], IsRestless = true },
        new("mat", 1362, 1028) { Stand = 690 },
        new("buckets", 756, 1044, Makeover.Goes) { Stand = 500, Parts = ["back", new("notes", Rises(30, 2))], IsRestless = true },
        new("laundry", 322, 1036) { Parts = ["back", new("sock", Sways(14, 1))] },
    ]);
}
