using static Tolmira.Lives;

namespace Tolmira;

public static partial class House
{
    /// <summary>The attic: rose-white planks under a slanting roof, where the party dress is made.</summary>
    static Room Attic => new("attic", new(434, 890),
    [
        new("wall", 960, 710, Makeover.Uncovers),
        new("floor", 960, 1080, Makeover.Uncovers),
        new("beam", 260, 280, Makeover.None)
        {
            IsLight = true, Since = "skylight",
            Parts = ["light", new("dust", Hops(14, times: 2, seconds: 4))], IsRestless = true,
        },
        new("skylight", 262, 272) { Stand = 480 },
        new("lights", 1060, 160)
        {
            Parts = ["wire", new("bulbs", Glows(0.6f))], IsRestless = true,
            Lights = [new(-560, -90), new(-300, -30), new(0, -35), new(300, -30), new(560, -135)],
        },
        new("fabrics", 190, 776),
        new("oven", 650, 774)
        {
            Stand = 400, Parts = ["stove", new("fire", Flickers()), "front", new("kettle", Hops(4, times: 12, seconds: 0.3f)), new("steam", Rises(40))],
            IsRestless = true, Lights = [new(0, 62)],
        },
        new("pigeons", 1470, 172) { Stand = 1060, Parts = ["house", new("pigeon-left", Hops(10)), new("pigeon-right", Hops(8, times: 6)), "rail"] },
        new("daybed", 1704, 806) { Stand = 1060 },
        new("dummy", 1206, 858) { Stand = 940 },
        new("table", 864, 888) { Stand = 480 },
        new("machine", 1444, 1000)
        {
            Parts = ["shadow", new("wheel", Turns(2)), "stand", new("hand-wheel", Turns(3)), new("needle", Hops(8, times: 20, seconds: 0.4f)), "arm"],
        },
        new("buttons", 392, 1050) { Stand = 500 },
        new("trunks", 862, 1042, Makeover.Goes) { Stand = 480, Parts = ["cases", new("lid", Sways(2, 4)), new("bubble", Swells(1.2f, 4))], IsRestless = true },
    ]);
}
