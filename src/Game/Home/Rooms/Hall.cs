namespace Tolmira;

public static partial class House
{
    /// <summary>Sky blue with small umbrellas. The fanlight over the coral door throws its sun on the tiles.</summary>
    static Room Hall => new("hall", new(588, 888),
    [
        new("wall", 960, 710, Makeover.Uncovers),
        new("floor", 960, 1080, Makeover.Uncovers),
        new("lantern", 566, 0),
        new("mirror", 1192, 190),
        new("door", 862, 800),
        new("clock", 126, 806),
        new("coats", 328, 812),
        new("stairs", 1632, 862),
        new("bench", 1194, 808),
        new("mat", 862, 856),
        new("umbrellas", 1392, 1008),
        new("console", 418, 1036),
        new("parcels", 1068, 1050, Makeover.Goes),
    ]);
}
