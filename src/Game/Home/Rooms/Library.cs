using static Tolmira.Lives;

namespace Tolmira;

public static partial class House
{
    /// <summary>The library, deep green and gold, with shelves up to the ceiling.</summary>
    static Room Library => new("library", new(704, 916),
    [
        new("wall", 960, 710, Makeover.Uncovers),
        new("floor", 960, 1080, Makeover.Uncovers),
        new("shelves", 920, 736) { Stand = 704 },
        new("ladder", 918, 806) { Stand = 704, Parts = ["rail", new("steps", Slides(60))] },
        new("niche", 240, 776) { Stand = 600 },
        new("stove", 1408, 804) { Stand = 850, Parts = ["back", new("fire", Flickers()), "grate"], IsRestless = true, Lights = [new(0, 80)] },
        new("lamp", 1620, 30) { Stand = 850, Parts = [new("glow", Glows()), "moon"], IsRestless = true, Lights = [new(0, -200)] },
        new("desk", 1688, 836) { Stand = 850 },
        new("beam", 700, 1040, Makeover.None)
        {
            IsLight = true, Since = "niche",
            Parts = ["back", new("dust", Hops(14, times: 2, seconds: 4))], IsRestless = true,
        },
        new("cat", 236, 606, Makeover.None) { Picture = "home/cat", Since = "niche", Until = "playroom/tent" },
        new("telescope", 508, 840) { Parts = ["stand", new("tube", Sways(6, 4))] },
        new("chair", 1120, 904),
        new("globe", 364, 1012) { Parts = ["back", new("lands", Turns()), "shine"] },
        new("chess", 1412, 1050) { Stand = 850 },
        new("papers", 710, 1060, Makeover.Goes) { Stand = 930 },
    ]);
}
