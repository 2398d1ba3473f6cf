using static Tolmira.Lives;

namespace Tolmira;

public static partial class House
{
    /// <summary>The hall, sky blue with small umbrellas. The fanlight over the coral door throws its sun on the tiles.</summary>
    static Room Hall => new("hall", new(588, 888),
    [
        new("wall", 960, 710, Makeover.Uncovers),
        new("floor", 960, 1080, Makeover.Uncovers),
        new("lantern", 566, 0) { Parts = [new("glow", Glows()), "front"], Moves = Sways(2.5f, 4), IsRestless = true, Lights = [new(0, -246)] },
        new("mirror", 1192, 190),
        new("door", 862, 800) { Parts = ["back", new("knocker", Knocks(-24)), "front"] },
        new("clock", 126, 806) { Stand = 630, Parts = ["back", new("pendulum", Sways(9)), "head", new("minute", Sways(2, 1))], IsRestless = true },
        new("coats", 328, 812) { Parts = ["back", new("scarf", Sways(5)), new("coat", Sways(2, 4))] },
        new("stairs", 1632, 862),
        new("bench", 1194, 808),
        new("mat", 862, 856),
        new("umbrellas", 1392, 1008),
        new("console", 418, 1036) { Parts = ["back", new("handset", Hops(16, times: 6, seconds: 0.25f))] },
        new("parcels", 1068, 1050, Makeover.Goes),
    ]);
}
