using static Tolmira.Lives;

namespace Tolmira;

public static partial class House
{
    /// <summary>The garden: mown stripes, a white fence, and behind it the lane.</summary>
    static Room Garden => new("garden", new(430, 890),
    [
        new("wall", 960, 710, Makeover.Uncovers),
        new("floor", 960, 1080, Makeover.Uncovers),
        new("balloon", 1064, 424, Makeover.None)
        {
            Until = "terrace/mast",
            Parts = FireBalloon.Parts, Plays = FireBalloon.Plays,
            Moves = Floats(20), IsRestless = true,
            Mind = static () => new FireBalloon(),
        },
        new("van", 748, 694, Makeover.None) { Since = "fence", Parts = IcecreamCar.Parts, Plays = IcecreamCar.Plays, Mind = static () => new IcecreamCar() },
        new("fence", 775, 718) { Stand = 460 },
        new("tree", 274, 806) { Parts = WishingTree.Parts, Plays = WishingTree.Plays, IsRestless = true, Mind = static () => new WishingTree() },
        new("letterbox", 628, 790) { Parts = ["back", new("flag", Knocks(-70))] },
        new("flowers", 900, 806) { Stand = 460 },
        new("window", 1726, 250),
        new("door", 1726, 796) { Lights = [new(0, 330)] },
        new("swing", 1340, 862) { Parts = ["back", new("seat", Sways(4)), "canopy"] },
        new("hose", 376, 1036),
        new("weeds", 604, 1052, Makeover.Goes),
        new("sandpit", 920, 1050) { Stand = 460 },
        new("sandcastle", 890, 984, Makeover.None)
        {
            Since = "sandpit",
            Parts = VariableLevelCollider.Parts, Plays = VariableLevelCollider.Plays,
            Mind = static () => new VariableLevelCollider(),
        },
        new("picnic", 1370, 1040),
    ]);
}
