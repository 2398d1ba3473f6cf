namespace Tolmira.Tests.Stage;

public sealed class SheetTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("sheet-test").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <param name="share">What a disk or a power cut has left of the file.</param>
    [Theory]
    [InlineData(1, 3, 0)]
    [InlineData(0.6, 1, 1)]
    [InlineData(0, 0, 1)]
    [InlineData(-1, 0, 1)]                                  // the file is gone
    public void What_is_missing_of_a_sheet_stays_empty_and_is_told_once(double share, int bandsLeft, int told)
    {
        using var stage = new RunningStage(new() { Strict = true });
        var lines = new List<string>();
        Log.Written += (_, text, _) => lines.Add(text);
        var baked = new BakedSheet("board", 16, 3 * BakedPixels.BandRows);
        var drawn = new byte[baked.Width * baked.Height * 4];
        new Random(1).NextBytes(drawn);
        var file = BakedContent.SheetFile(folder, baked.Name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var whole = BakedPixels.Pack(baked, drawn);
        if (share >= 0) File.WriteAllBytes(file, whole[..(int)(whole.Length * share)]);

        for (var loads = 0; loads < 2; loads++)             // between scenes it is forgotten and read again
        {
            var seen = new List<byte>();
            new Sheet(folder, baked).Take(0, 1, (_, _, _, pixels) => seen.AddRange(pixels));
            var left = drawn.Length / 3 * bandsLeft;
            var expected = new byte[drawn.Length];
            expected.AsSpan(0, 4).Fill(255);                // the white pixel for plain colours is there without any picture
            drawn.AsSpan(0, left).CopyTo(expected);
            Assert.Equal(expected, seen);
        }
        Assert.Equal(told, lines.Count);
    }
}
