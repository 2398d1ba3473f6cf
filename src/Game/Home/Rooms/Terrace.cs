namespace Tolmira;

public static partial class House
{
    /// <summary>The last one, over the roofs, at sunset.</summary>
    static Room Terrace => new("terrace", new(424, 872),
    [
        new("wall", 960, 710, Makeover.Uncovers),
        new("floor", 960, 1080, Makeover.Uncovers),
        new("mast", 392, 752),
        new("balloon", 682, 446, Makeover.None) { Since = "mast" },
        new("greenhouse", 160, 800),
        new("pergola", 1240, 812),
        new("fountain", 694, 836),
        new("sofa", 1240, 800),
        new("lanterns", 1240, 240),
        new("oven", 1770, 806),
        new("gramophone", 664, 1046),
        new("leaves", 344, 1046, Makeover.Goes),
        new("table", 1200, 1060),
        new("cake", 1200, 908),
    ]);
}
