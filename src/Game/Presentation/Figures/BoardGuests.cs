using System.Numerics;

namespace Tolmira;

/// <summary>What comes into play level by level: jars, boxes, clocks, moths and all the rest that lies on one cell.</summary>
public static class BoardGuests
{
    public static readonly IReadOnlyDictionary<string, FigureKind> Kinds = new Dictionary<string, FigureKind>
    {
        ["Level/Elements/SpineChandelier"] = new()
        {
            Looks = [new("default", "board/note")],
            Moves = [[Motions.Sways("still", 4)], Motions.Swaps, Motions.Falls, Motions.Affected, Motions.Collected],
        },
        ["Level/Elements/MusicNote"] = new() { Looks = [new("default", "board/note")], Moves = [Motions.Rests, Motions.Collected] },
        ["Level/Elements/JamJar"] = new()
        {
            Looks = [.. Look.States("JamJar_{0}", "board/jam-jar-{0}", 0, 3)],
            Moves = [[Motions.Still("still_0"), Motions.Sways("still_2", 2), Motions.Trembles("still_3"), Motions.Nods("strike"), Motions.Throws("launch", new(0, 1))]],
        },
        ["Level/Elements/PopcornBucket"] = new()
        {
            Looks = [.. Look.States("PopcornBucket_{0}", "board/popcorn-{0}", 0, 3)],
            Later = Enumerable.Range(0, 4).Select(full => $"board/popcorn-{full}"),
            Moves = [Motions.Rests, [Motions.Trembles("still_3"), Motions.Nods("click"), .. Enumerable.Range(0, 3).Select(full => Motions.Breaks($"broken_{full}_{full + 1}", $"board/popcorn-{full + 1}")),
                Motions.Throws("broken_3_0", new(0, 1)).Show("body", 0.3f, "board/popcorn-0")]],
        },
        ["Level/Elements/SpineBubbleNozzle"] = new()
        {
            Looks = [.. Look.States("BubbleNozzle_{0}", "board/bubble-blower-{0}", 0, 2)],
            Moves = [[Motions.Still("still_0"), Motions.Sways("still_2", 2), Motions.Trembles("still_3"), Motions.Nods("strike"), Motions.Throws("launch", new(0, 1))]],
        },
        ["Level/OutElements/SpineOutBubbleNozzle"] = new() { ShownAt = 0.61f, Looks = [new("default", "board/bubble-pipe")], Moves = [Motions.Rests, [Motions.Throws("launch", new(0, 1))]] },
        ["Level/Elements/SpineButton"] = new()
        {
            ShownAt = 0.61f,
            Looks = [new("default", "board/button-4")],
            Later = Enumerable.Range(0, 5).Select(threads => $"board/button-{threads}"),
            Moves = [Enumerable.Range(0, 5).Select(threads => Motions.Shown($"still_{threads}", $"board/button-{threads}")), Motions.Collected,
                from before in Enumerable.Range(1, 4) from left in Enumerable.Range(0, before)
                select (left == 0 ? Motions.FallsApart($"Button_break_{before}_0", 0.45f) : Motions.Shakes($"Button_break_{before}_{left}")).Show("body", 0, $"board/button-{before}").Show("body", 0.05f, $"board/button-{left}")],
        },
        ["Level/Elements/SpineButtonLine"] = new()
        {
            ShownAt = 1,
            Looks = [new("default", "board/thread")],
            Moves = [Motions.Each(Motions.Nods, "move_l", "move_r"), Motions.Each(name => Motions.Bursts(name), "break_l", "break_r")],
        },
        ["Level/Elements/SpineLock"] = new() { Looks = [.. Look.Colours("ColorLock_{0}", "board/lock-{0}")], Moves = [Motions.Rests, [Motions.Nods("click"), Motions.FallsApart("eliminate", 0.6f)]] },
        ["Level/Elements/PowerSupply"] = new() { Looks = [new("default", "board/power")], Moves = [Motions.Rests] },
        ["Level/Elements/Lampe"] = new() { Looks = [new("Lampe_off", "board/bulb-off"), new("Lampe_on", "board/bulb-on")], Moves = [Motions.Rests] },
        ["Level/Elements/EndlessWell"] = new() { Looks = [new("default", "board/music-box")], Moves = [[Motions.Sways("still", 1, 0), Motions.Nods("click"), Motions.Nods("strike")]] },
        ["Level/Collections/Mice"] = new() { ShownAt = 0.61f, Looks = [new("default", "board/mouse")], Moves = [Motions.Rests, [Motions.Jumps("mice_show"), Motions.Walks("mice_run")]] },
        ["Level/Elements/SpineAlarmClock"] = new()
        {
            Looks = [.. Look.Colours("AlarmClock_{0}", "board/clock-{0}")],
            Moves = [Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected, [Motions.Nods("click"), Motions.Nods("change"), Motions.Bursts("eliminate", 0.57f), Motions.Lifts("show"),
                Motions.Lifts("Over_show"), Motions.Trembles("Over_still"), Motions.Nods("Over_+5")]],
            With = AlarmClockNumber.AddTo,
        },
        ["Level/Elements/SpineAlarmClock/Digit"] = new()
        {
            ShownAt = 1,
            Looks = [.. Look.States("{0}", "board/digit-{0}", 0, 9)],
            Later = Enumerable.Range(0, 10).Select(digit => $"board/digit-{digit}"),
            Moves = [[new Motion("still", 0), .. Enumerable.Range(0, 10).Select(digit => Flips(digit, digit)), .. Enumerable.Range(1, 9).Select(digit => Flips(digit, digit - 1)), Flips(0, 9), Flips(10, 9)]],
        },
        ["Level/Elements/SpineRedCarpetRolls"] = new()
        {
            ShownAt = 0.61f,
            Looks = [new("default", "board/carpet-roll")],
            Moves = [Motions.Rests, Motions.Swaps, Motions.Falls, Motions.Affected, [Motions.FallsApart("eliminate", 1.1f)]],
        },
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
        ["Level/Additions/RedCarpetAddition"] = new() { Looks = [new("default", "board/carpet-roll")], Moves = [Motions.Rests, [Motions.Bursts("eliminate", 0.6f), Motions.Lifts("flying")]] },
        ["Level/Obstacles/SpineChain"] = new() { ShownAt = 0.61f, Looks = [new("default")] },           // its links are drawn for the whole board at once
    };

    /// <summary>One digit of a counter gives way to the next. One that stays the same stands still.</summary>
    static Motion Flips(int before, int after) => before == after
        ? new Motion($"{before}_{after}", 0.1f)
        : new Motion($"{before}_{after}", 0.3f).Scale("body", null, Motions.Smooth((0, 1), (0.12f, 0.05f), (0.22f, 1.15f), (0.3f, 1)))
            .Show("body", 0, $"board/digit-{before % 10}").Show("body", 0.12f, $"board/digit-{after}");
}
