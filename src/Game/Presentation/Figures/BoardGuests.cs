using System.Numerics;

namespace Tolmira;

/// <summary>What comes into play level by level: jars, boxes, clocks, moths and all the rest that lies on one cell.</summary>
public static class BoardGuests
{
    public static readonly IReadOnlyDictionary<string, FigureKind> Kinds = new Dictionary<string, FigureKind>
    {
        ["Level/Elements/SpineLock"] = new() { Looks = [.. Look.Colours("ColorLock_{0}", "board/lock-{0}")], Moves = [Motions.Rests, [Motions.Nods("click"), Motions.FallsApart("eliminate", 0.6f)]] },
        ["Level/Elements/PowerSupply"] = new() { Looks = [new("default", "board/power")], Moves = [Motions.Rests] },
        ["Level/Elements/Lampe"] = new() { Looks = [new("Lampe_off", "board/bulb-off"), new("Lampe_on", "board/bulb-on")], Moves = [Motions.Rests] },
        ["Level/Collections/Mice"] = new() { ShownAt = 0.61f, Looks = [new("default", "board/mouse")], Moves = [Motions.Rests, [Motions.Jumps("mice_show"), Motions.Walks("mice_run")]] },
        ["Level/Elements/SpineTrainTicket"] = new()
        {
            ShownAt = 0.61f,
            Looks = [new("default", "board/ticket")],
            Moves = [Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected, Motions.Collected, [Motions.Bursts("eliminate")]],
            With = static ticket => ticket.Add(new ElementTrainTicket()),
        },
        ["Level/Elements/SpineKey"] = new()
        {
            ShownAt = 0.61f,
            Looks = [.. Look.Colours("key_{0}", "board/key-{0}")],
            Moves = [Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected, Motions.Taken, Motions.Collected, [Motions.Bursts("eliminate"), Motions.Turns("arrived")]],
            With = static key => key.Add(new ElementKey()),
        },
        ["Level/Elements/SpineFairy"] = new()
        {
            Looks = [new("default", "board/fairy")],
            Moves = [[Motions.Sways("still"), Motions.Jumps("idle"), Motions.Jumps("happy"), Motions.Trembles("worried"), Motions.Turns("portal"), Motions.Spreads("enter"), Motions.Jumps("cheer")],
                Motions.Each(Motions.Walks, "walk_L", "walk_U", "walk_R", "walk_D")],
        },
        ["Level/Elements/SpineLollipop"] = new() { Looks = [new("default", "board/lollipop")], Moves = [[Motions.Sways("still", 5)]] },
        ["Level/Elements/SpineFairyDestination"] = new() { Looks = [new("default", "board/fairy-house")], Moves = [[Motions.Sways("still", 0.8f, 0)]] },
    };
}
