using static Tolmira.Lives;

namespace Tolmira;

public static partial class House
{
    /// <summary>The terrace, the last room, over the roofs at sunset.</summary>
    static Room Terrace => new("terrace", new(424, 872),
    [
        new("wall", 960, 710, Makeover.Uncovers),
        new("floor", 960, 1080, Makeover.Uncovers),
        new("mast", 392, 752) { Stand = 1300, Parts = ["back", new("sock", Sways(7)), "front"], IsRestless = true },
        new("balloon", 682, 446, Makeover.None)
        {
            Picture = "home/garden/balloon", Since = "mast",
            Parts = FireBalloon.Parts, Plays = FireBalloon.Plays, Moves = Floats(6), IsRestless = true, Skins = [FireBalloon.Party],
            Mind = static () => new FireBalloon(),
        },
        new("greenhouse", 160, 800) { Stand = 460, Lights = [new(0, 200)] },
        new("pergola", 1240, 812) { Stand = 840 },
        new("fountain", 694, 836) { Stand = 480, Parts = ["back", new("frog", Swells(1.12f, 0.5f)), "front"] },
        new("sofa", 1240, 800) { Stand = 840 },
        new("lanterns", 1240, 240) { Stand = 840, Moves = Sways(1, 4), IsRestless = true, Lights = [new(-240, -78), new(-80, -78), new(80, -78), new(240, -78)] },
        new("oven", 1770, 806)
        {
            Parts = ["back", new("smoke", Rises(46)), "middle", new("fire", Flickers()), "front"],
            IsRestless = true, Lights = [new(0, 110)],
        },
        new("gramophone", 664, 1046) { Stand = 480, Parts = ["back", new("horn", Swells(1.05f, 0.5f)), new("notes", Rises(60, 2)) { IsFleeting = true }] },
        new("leaves", 344, 1046, Makeover.Goes) { Stand = 500 },
        new("table", 1200, 1060) { Stand = 840 },
        new("cake", 1200, 908) { On = "table" },
    ]);
}
