namespace Tolmira;

public static partial class House
{
    /// <summary>Rose-white planks under a slanting roof; the party dress is made here.</summary>
    static Room Attic => new("attic", new(434, 890),
    [
        new("wall", 960, 710, Makeover.Uncovers),
        new("floor", 960, 1080, Makeover.Uncovers),
        new("beam", 260, 280, Makeover.None) { Since = "skylight" },
        new("skylight", 262, 272),
        new("lights", 1060, 160),
        new("fabrics", 190, 776),
        new("oven", 650, 774),
        new("pigeons", 1470, 172),
        new("daybed", 1704, 806),
        new("dummy", 1206, 858),
        new("table", 864, 888),
        new("machine", 1444, 1000),
        new("buttons", 392, 1050),
        new("trunks", 862, 1042, Makeover.Goes),
    ]);
}
