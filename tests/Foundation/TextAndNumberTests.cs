using System.Numerics;

namespace Tolmira.Tests.Foundation;

public sealed class TextAndNumberTests : IDisposable
{
    readonly RunningStage stage = new(new() { Strict = true, Seed = 1, Date = new(2024, 5, 6, 7, 8, 9, DateTimeKind.Utc) });

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(1234, 6, "1,234")]
    [InlineData(0, 3, "0")]
    [InlineData(999, 3, "999")]
    [InlineData(1000, 3, "999+")]
    [InlineData(1234567, 4, "9999+")]
    [InlineData(int.MaxValue, 12, "2,147,483,647")]
    [InlineData(-5, 3, "-5")]
    [InlineData(5, 0, "5")]
    public void Numbers_have_groups_and_a_limit(int number, int figures, string text) => Assert.Equal(text, StringUtil.FormatNum(number, figures));

    [Theory]
    [InlineData(0, "00:00")]
    [InlineData(61, "01:01")]
    [InlineData(3599, "59:59")]
    [InlineData(36000, "10:00:00")]
    [InlineData(25 * 3600 + 61, "25:01:01")]
    public void Times_have_hours_only_when_they_last_that_long(int seconds, string text) => Assert.Equal(text, StringUtil.FormatTime(seconds));

    [Fact]
    public void Texts_are_cut_and_read_with_care()
    {
        Assert.Equal(["Cup...", "Cup", "..."], new[] { ("Cupcakes", 6), ("Cup", 3), ("Cups", 3) }.Select(one => StringUtil.FormatString(one.Item1, one.Item2)));
        Assert.Equal("99%", StringUtil.ProgressString(0.999f));
        Assert.Equal([7, -12], new[] { "7x", " -12 " }.Select(text => StringUtil.TryParseString(text, 7)));
        Assert.Null(StringUtil.DeserializeFromStringToQVJson("{\"a\":1e5}"));
        Assert.Equal(@"é C:\Userslist \U00110000", MiscUtils.DecodeUTF16(@"\U000000e9 C:\Userslist \U00110000"));
    }

    [Fact]
    public void Coloured_messages_may_hold_braces()
    {
        var heard = "";
        Log.Written += (_, text, _) => heard += text;
        TolmiraDebug.LogError(new Color(1, 0, 0, 1), "{\"id\": 1}");
        TolmiraDebug.LogErrorFormat(new Color(1, 0, 0, 1), "read {0}", "{}");
        Assert.Equal("<color=#FF0000>{\"id\": 1}</color><color=#FF0000>read {}</color>", heard);
    }

    [Fact]
    public void Timestamps_count_from_1970_in_whole_milliseconds()
    {
        var moment = new DateTime(2024, 5, 6, 7, 8, 9, 250, DateTimeKind.Utc);
        Assert.Equal(moment, TimeUtil.FromUTCTimestamp(TimeUtil.GetUTCTimestamp(moment) + 0.0004));
        var now = TimeUtil.GetUTCTimestamp(second: true);
        Assert.Equal([now - 5, now], new[] { now - 5, now + 5 }.Select(time => TimeUtil.GetFixUTCTimestamp(time)));
        Assert.True(TimeUtil.IsDayEnd(TimeUtil.GetDayEnd(moment)) && !TimeUtil.IsDayEnd(moment));
    }

    [Fact]
    public void Ranges_turn_over_and_lines_go_on()
    {
        Assert.Equal([0, 5, 3], new[] { 6, -1, 3 }.Select(value => MathUtil.BetweenLoop(5, 0, value)));
        Vector3 a = new(1, 0, 0), b = new(3, 0, 0);
        Assert.Equal([-1, 2, 4, 5, 2, 3], new[] { -1, 0.5f, 1.5f, 2, 2.5f, 4 }.Select(t => MathUtil.Lerp(a, b, t).X));
        var steep = new Vector3(0.1f, 0.2f, 0.3f);
        Assert.Equal(0, MathUtil.AngleBetweenVectors(steep, steep * 3), 0.1f);
        Assert.Equal([-90, 90], new[] { Vector3.UnitX, -Vector3.UnitX }.Select(way => MathF.Round(MathUtil.AngleBetweenVectors(way, Vector3.UnitZ))));
    }

    [Fact]
    public void Weighted_picks_keep_their_shares()
    {
        var picks = Enumerable.Range(0, 4000).Select(_ => MathUtil.RandomByWeight([1, 0, 3])).CountBy(index => index).ToDictionary();
        Assert.Equal(2, picks.Count);
        Assert.InRange(picks[2], 2850, 3150);
        Assert.Equal([2, -1], new[] { MathUtil.RandomByWeight([0, 0, 0]), MathUtil.RandomByWeight([]) });
    }

    [Fact]
    public void Every_shuffle_reaches_every_order_and_keeps_what_lies_outside()
    {
        Action<List<int>>[] shuffles = [list => DataUtil.ShuffleList(list, 1, int.MaxValue), list => list.Shuffle(), list => list.RandomShuffle()];
        foreach (var shuffle in shuffles)
        {
            var orders = new HashSet<string>();
            for (var i = 0; i < 400; i++)
            {
                List<int> list = [0, 1, 2, 3];
                shuffle(list);
                orders.Add(string.Concat(list));
            }
            Assert.Equal(shuffle == shuffles[0] ? 6 : 24, orders.Count);
            Assert.Contains("0321", orders);
        }
        List<int> front = [0, 1, 2, 3];
        for (var i = 0; i < 20; i++)
            DataUtil.ShuffleList(front, 0, 1);
        Assert.Equal([2, 3], front[2..]);
    }

    [Theory]
    [InlineData("", "", "")]
    [InlineData("ab", "ab", "")]
    [InlineData("abcd", "abc", "d")]
    public void A_list_is_split_and_nothing_lost(string all, string front, string back)
    {
        MiscUtils.SplitListByTow([.. all], out var first, out var second);
        Assert.Equal((front, back), (string.Concat(first), string.Concat(second)));
    }

    [Fact]
    public void Each_thread_has_its_own_generator_with_and_without_a_stage()
    {
        var ours = ThreadSafeRandom.ThisThreadsRandom;
        List<Random> others = [];
        List<int> list = [.. Enumerable.Range(0, 50)];
        var thread = new Thread(() =>
        {
            list.RandomShuffle();
            others.AddRange([ThreadSafeRandom.ThisThreadsRandom, ThreadSafeRandom.ThisThreadsRandom]);
        });
        thread.Start();
        thread.Join();
        Assert.Same(others[0], others[1]);
        Assert.NotSame(ours, others[0]);
        Assert.Same(ours, ThreadSafeRandom.ThisThreadsRandom);
        Assert.NotEqual(Enumerable.Range(0, 50), list);
    }

    [Fact]
    public void Own_dice_repeat_by_their_seed()
    {
        var dice = new TolmiraFastRandom(12345);
        Assert.Equal([298506853u, 2668439084u], new[] { dice.NextUInt(), dice.NextUInt() });
        var bytes = new byte[6];
        dice.NextBytes(bytes);
        Assert.Equal([0x15, 0xEE, 0x40, 0xB6, 0xB9, 0x76], bytes);

        _ = dice.NextBool();                    // leaves bits behind
        dice.Reinitialise(12345);
        Assert.Equal("1110", string.Concat(Enumerable.Range(0, 4).Select(_ => dice.NextBool() ? 1 : 0)));
        Assert.Equal(0, dice.Next(0));
        Assert.All(Enumerable.Range(0, 100), _ => Assert.InRange(dice.Next(int.MinValue, int.MaxValue), int.MinValue, int.MaxValue - 1));
        Assert.Throws<ArgumentNullException>(() => dice.NextBytes(null!));
        Assert.Equal("upperBound", Assert.Throws<ArgumentOutOfRangeException>(() => dice.Next(-1)).ParamName);
        Assert.Equal([1, 2], Enumerable.Range(0, 50).Select(_ => TolmiraRandom.GetRandomInt(1, 2)).Distinct().Order());
        Assert.Equal([1, 2], Enumerable.Range(0, 50).Select(_ => TolmiraRandom.Next(1, 3)).Distinct().Order());
        Assert.Equal(5, TolmiraRandom.Next(5, 5));
    }

    [Fact]
    public void Flags_and_names_of_enumerations()
    {
        const AttributeTargets both = AttributeTargets.Class | AttributeTargets.Field;
        Assert.Equal(both, AttributeTargets.Class.Add(AttributeTargets.Field));
        Assert.Equal(AttributeTargets.Class, both.Remove(AttributeTargets.Field));
        Assert.True(both.Has(AttributeTargets.Field) && !AttributeTargets.Field.Has(both));
        Assert.True(both.Is(both) && !both.Is(AttributeTargets.Field));
        Assert.Equal([Direction.LeftUp, null], new[] { true, false }.Select(ignoreCase => DataUtil.GetEnum(typeof(Direction), "leftup", ignoreCase)));
        Assert.Equal(Direction.LeftUp, DataUtil.ParseEnum<Direction>("leftup"));
        Assert.Throws<ArgumentException>(() => DataUtil.ParseEnum<Direction>("sideways"));
        Assert.Null(CheckEnum.GetEnumName((Direction)99));
    }
}
