namespace Tolmira.Tests.Foundation;

public class JsonTests
{
    static TolmiraJSONObject? Read(string text) => TolmiraJSON.Deserialize(text, true);
    static string Written(string text) => TolmiraJSON.Serialize(Read(text), true);

    [Theory]
    [InlineData("[1 2,,3,]", "[1,2,3]")]
    [InlineData("{,\"a\":1,,\"b\":2,}", "{\"a\":1,\"b\":2}")]
    [InlineData("{\"a\":1 \"b\":2}", "{\"a\":1,\"b\":2}")]
    [InlineData("{\"a\":1,\"b\":3,\"a\":2}", "{\"a\":2,\"b\":3}")]
    [InlineData("# first\n// second\r{\"a\": /* third\n 1 # fourth\n}", "{\"a\":1}")]
    [InlineData("{\"a\" # here\n: 1}", "null")]
    [InlineData("{\"a\":foo}", "{\"a\":null}")]
    [InlineData("{\"a\" 1}", "null")]
    [InlineData("{\"a\":1  ", "null")]
    [InlineData("[1,foo]", "null")]
    [InlineData("[[1,foo],2]", "[null]")]
    [InlineData("[1,null,}]", "[1,null,null]")]
    [InlineData("[1 : 2]", "[1,null,2]")]
    [InlineData("{\"x\":1} and more", "{\"x\":1}")]
    [InlineData("\uFEFF{}", "null")]
    [InlineData("", "null")]
    [InlineData("[-0,007,.5,-.5,1.,2.5e3,1.0]", "[0,7,0.5,-0.5,1,2500,1]")]
    [InlineData(@"[""\u00e9\t\q\/\""\uD83D\uDE00"",""é""]", @"[""\u00e9\t/\""\ud83d\ude00"",""\u00e9""]")]
    [InlineData("[\"cut off", "null")]
    [InlineData("\"cut off\\", "\"cut off\"")]
    public void Reads_the_forgiving_dialect(string text, string written) => Assert.Equal(written, Written(text));

    [Theory]
    [InlineData("{\"a\":foo}", "(1:9) {\"a\":foo}")]
    [InlineData("{\n  x", "(2:4)   x")]
    [InlineData("{\r\n\r\n\"key\" 12", "(3:7) \"key\" 12")]
    [InlineData("[\"a long line\", wrong \"and\" so it goes on\n]", "(1:22) ne\", wrong \"and\" so ")]
    [InlineData("[1, 2", "(1:6) [1, 2")]
    [InlineData("", "json string is null or empty.")]
    public void Names_the_place_of_a_fault(string text, string details)
    {
        var fault = Assert.Throws<FormatException>(() => TolmiraJSON.Deserialize(text, false));
        Assert.Equal("Invalid JSON: " + details, fault.Message);
    }

    [Theory]
    [InlineData("1e5")]
    [InlineData("[12abc]")]
    [InlineData("0x10")]
    [InlineData("1.2.3")]
    [InlineData("-")]
    [InlineData("\"\\u12\"")]
    [InlineData("\"\\u+123\"")]
    public void Malformed_numbers_and_escapes_are_never_omitted(string text) => Assert.Throws<FormatException>(() => Read(text));

    [Fact]
    public void An_integer_beyond_64_bits_is_an_overflow() => Assert.Throws<OverflowException>(() => Read("[9223372036854775808]"));

    [Theory]
    [InlineData("[")]
    [InlineData("{\"a\":")]
    [InlineData("[{\"a\":1},")]
    public void A_million_openings_are_malformed_text(string opening)
    {
        var text = string.Concat(Enumerable.Repeat(opening, 1_000_000));
        Assert.Null(Read(text));
        Assert.StartsWith("Invalid JSON: (1:", Assert.Throws<FormatException>(() => TolmiraJSON.Deserialize(text, false)).Message);
    }

    [Fact]
    public void Broken_parts_side_by_side_do_not_count_as_depth() =>
        Assert.Equal(1000, Read("[" + string.Concat(Enumerable.Repeat("[x ", 1000)) + "]")!.count);

    [Fact]
    public void Writes_every_kind_of_value()
    {
        var list = new object?[]
        {
            2.0, 0.1 + 0.2, 1e-5, 1.5e20, 0.1f, 12345678f, 1.10m, (byte)7, ulong.MaxValue, 'é', DayOfWeek.Friday, true, null,
            new TolmiraJSONObject(null), new Dictionary<int, string> { [7] = "é\t" }, double.NaN,
        };
        Assert.Equal(
            "[2,0.3,1E-05,1.5E+20,0.1,1.234568E+07,1.10,7,18446744073709551615,\"é\",\"Friday\",true,null,null,{\"7\":\"é\\t\"},\"NaN\"]",
            TolmiraJSON.Serialize(list, false));
    }

    [Fact]
    public void What_was_written_can_be_read_again()
    {
        var tree = TolmiraJSONObject.CreateList();
        tree.Add(1e-5);
        tree.Add(-1.5e200);
        tree.Add(2.0);
        Assert.Equal([1e-5, -1.5e200, 2.0], tree.Clone().list!.Select(number => number!.d));
        Assert.IsType<long>(tree.Clone()[2]!.o);
    }

    [Theory]
    [InlineData("null", 7)]
    [InlineData("\" 12 \"", 12)]
    [InlineData("2.5", 2)]
    [InlineData("3.5", 4)]
    [InlineData("-2.5", -2)]
    [InlineData("true", 1)]
    public void Converts_members(string value, int expected)
    {
        var json = Read($"{{\"k\":{value}}}")!;
        Assert.Equal(expected, json.GetInt("k", 7));
        Assert.Equal(7, json.GetInt("missing", 7));
    }

    [Fact]
    public void A_value_of_the_wrong_kind_is_an_error()
    {
        var json = Read("{\"list\":[],\"long\":3000000000,\"text\":\"x\"}")!;
        Assert.Throws<InvalidCastException>(() => json.GetInt("list", 7));
        Assert.Throws<OverflowException>(() => json.GetInt("long", 7));
        Assert.Throws<FormatException>(() => json.GetInt("text", 7));
        Assert.Equal(3000000000, json["long"]!.l);
        Assert.Equal("True", new TolmiraJSONObject(true).s);
        Assert.Throws<KeyNotFoundException>(() => json.dict!["missing"]);
    }

    [Fact]
    public void Edits_keep_the_order()
    {
        var json = Read("{\"a\":1,\"b\":2,\"c\":null}")!;
        json.ChangeKeyName("a", "z");
        json.ChangeKeyName("c", "y");
        json.Set("b", 3);
        Assert.Equal("{\"z\":1,\"b\":3,\"c\":null}", json.ToString());
        json.Remove("z");
        json.Add("z", "last");
        Assert.Equal("{\"b\":3,\"c\":null,\"z\":\"last\"}", json.ToString());

        var list = TolmiraJSONObject.CreateList();
        list.Set(3, "x");
        list.Set(-1, "y");
        Assert.Equal("[null,null,null,\"x\"]", list.ToString());
        Assert.Null(list[4]);
        list.RemoveAt(1);
        list.RemoveAt(3);
        Assert.Equal("[null,null,\"x\"]", list.ToString());
    }

    [Theory]
    [InlineData(3)]
    [InlineData(300)]           // long enough to have an index
    public void Long_tables_are_edited_like_short_ones(int rows)
    {
        var json = Read("{" + string.Concat(Enumerable.Range(0, rows).Select(row => $"\"{row}\":{row} ")) + "\"1\":\"twice\"}")!;
        Assert.Equal("twice", json["1"]!.s);
        json.Remove("0");
        json.ChangeKeyName("1", "2");
        json.Add("last", rows);
        Assert.Equal((rows - 1, "twice", null, rows), (json.count, json.GetString("2", ""), json["1"], json.GetInt("last", 0)));
        Assert.Equal(["2", "last"], new[] { json.dict!.Keys.First(), json.dict.Keys.Last() });
        Assert.Equal(json.ToString(), json.Clone().ToString());
    }

    [Fact]
    public void Equality_goes_by_value_and_operators_by_identity()
    {
        TolmiraJSONObject one = new(1L), same = new(one.o), other = new(1L), nothing = new(null);
        Assert.True(one.Equals(other) && !one.Equals(new TolmiraJSONObject(1)));
        Assert.True(one == same && one != other);
        Assert.True(nothing.Equals(null) && one != null && nothing == null && null == nothing);
    }
}
