using static Tolmira.Lives;

namespace Tolmira;

public static partial class House
{
    /// <summary>The bedroom, lilac and soft.</summary>
    static Room Bedroom => new("bedroom", new(860, 930),
    [
        new("wall", 960, 710, Makeover.Uncovers),
        new("floor", 960, 1080, Makeover.Uncovers),
        new("window", 740, 510) { Parts = Curtained },
        new("garland", 1240, 200) { Moves = Sways(1) },
        new("wardrobe", 300, 830),
        new("nightstand", 740, 830) { Parts = ["back", new("glow", Glows(0.7f)), "front"], Lights = [new(0, 300)] },
        new("rug", 1060, 950) { Stand = 720 },
        new("bed", 1240, 850),
        new("plant", 1760, 800) { Stand = 1290, Moves = Sways(1.5f, 4) },
        new("mirror", 1760, 140) { Stand = 1290 },
        new("trunk", 1526, 1000) { Parts = ["back", new("sock", Swells(1.1f, 4)), new("lid", Knocks(5, times: 2)), "front"] },
        new("basket", 564, 1010),
        new("cat", 564, 958, Makeover.None) { Picture = "home/cat", Since = "basket", Until = "library/niche" },
    ]);
}
