using static Tolmira.Lives;

namespace Tolmira;

public static partial class House
{
    /// <summary>The living room, turquoise in the afternoon sun.</summary>
    static Room Living => new("living", new(692, 859),
    [
        new("wall", 960, 710, Makeover.Uncovers),
        new("floor", 960, 1080, Makeover.Uncovers),
        new("cobweb", 0, 34, Makeover.Goes) { Stand = 640 },
        new("window", 415, 510) { Parts = Curtained },
        new("pictures", 1196, 376),
        new("bookcase", 1692, 722) { Stand = 1430 },
        new("rug", 1150, 890),
        new("sunlight", 845, 950, Makeover.None) { IsLight = true, Since = "window" },
        new("sofa", 1166, 806),
        new("lamp", 1504, 800) { Stand = 1340, Parts = ["post", new("glow", Glows(0.7f)), "shade"], Lights = [new(0, 360)] },
        new("table", 1130, 984) { Parts = ["back", new("jelly", Sways(4, 1)), "teapot"] },
        new("armchair", 400, 848),
        new("boxes", 112, 846, Makeover.Goes) { Stand = 640 },
    ])
    {
        Title = "Living room",
    };
}
