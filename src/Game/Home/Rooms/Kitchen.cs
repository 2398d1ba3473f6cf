using static Tolmira.Lives;

namespace Tolmira;

public static partial class House
{
    /// <summary>The kitchen, yellow in the morning. The cat moves in as soon as somebody feeds it.</summary>
    static Room Kitchen => new("kitchen", new(640, 880),
    [
        new("wall", 960, 710, Makeover.Uncovers),
        new("floor", 960, 1080, Makeover.Uncovers),
        new("window", 560, 520) { Stand = 640, Parts = Curtained },
        new("shelf", 920, 300) { Stand = 640 },
        new("fridge", 250, 840),
        new("cobweb", 126, 571, Makeover.None) { GoesWith = "fridge", IsLight = true },
        new("sink", 1000, 840),
        new("stove", 1450, 840) { Parts = ["back", new("steam", Rises(36)), "front"], IsRestless = true },
        new("rug", 1010, 930),
        new("table", 1010, 1010),
        new("lamp", 1228, 130) { Moves = Sways(3), Lights = [new(0, -90)] },
        new("pantry", 1766, 840),
        new("clock", 1694, 150) { Parts = [new("pendulum", Sways(12)), "case", new("bird", Hops(9, times: 3, seconds: 0.4f))], IsRestless = true },
        new("bowl", 440, 1010),
        new("cat", 660, 1020, Makeover.None) { Picture = "home/cat", Since = "bowl", Until = "bedroom/basket" },
    ]);
}
