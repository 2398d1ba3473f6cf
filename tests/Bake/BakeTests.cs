using System.Diagnostics;
using System.Security;

namespace Tolmira.Tests.Bake;

/// <summary>The baker is run as the build runs it, and its result read as the game reads it.</summary>
public sealed class BakeTests : IDisposable
{
    const string Square = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><rect x="16" y="8" width="24" height="40" fill="#ff0000"/></svg>""";

    static readonly string root = FindRoot();
    readonly string folder = Directory.CreateTempSubdirectory("bake-test").FullName;

    string Source => Path.Combine(folder, "content");
    string Target => Path.Combine(folder, "baked");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Many_pictures_share_a_sheet_and_none_touches_another()
    {
        var sizes = new Random(5);
        for (var i = 0; i < 150; i++)
        {
            var (width, height) = (sizes.Next(4, 300), sizes.Next(4, 300));
            Write($"art/board/p{i}.svg", $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {width} {height}"><rect width="{width}" height="{height}" fill="#{i:x2}8040"/></svg>""");
        }
        Write("art/pictures.json", """{ "folders": { "board": { "scale": 0.66666667 } } }""");       // one baked pixel for each
        Assert.Equal("", Bake());

        var content = BakedContent.Read(Target);
        var sheet = Assert.Single(content.Sheets);
        Assert.Equal(150, content.Pictures.Count);
        Assert.True(content.Pictures.Sum(p => p.Place.Width * p.Place.Height) > 0.85 * sheet.Width * sheet.Height, "The sheet is mostly air.");
        var pixels = BakedPixels.Read(Target, sheet);
        foreach (var picture in content.Pictures)
        {
            var number = int.Parse(picture.Path["board/p".Length..]);
            var (x, y, width, height) = picture.Place;
            // One pixel more on each side still has the picture's own colour: smoothing at the edge mixes nothing in.
            for (var row = Math.Max(0, y - 1); row < Math.Min(sheet.Height, y + height + 1); row++)
                for (var column = Math.Max(0, x - 1); column < Math.Min(sheet.Width, x + width + 1); column++)
                    Assert.Equal(number, pixels[(row * sheet.Width + column) * 4]);
        }
    }

    [Fact]
    public void A_picture_keeps_its_measures_when_clear_margins_are_cut_off()
    {
        Write("art/ui/card.svg", Square);
        Write("art/ui/sheet.svg", Square);
        Write("art/pictures.json", """{ "pictures": { "ui/card": { "scale": 2, "border": 12, "pivot": [16, 64] }, "ui/sheet": { "sheet": true } } }""");
        Assert.Equal("", Bake());

        var content = BakedContent.Read(Target);
        var card = content.Pictures.Single(p => p.Path == "ui/card");
        Assert.Equal((64, 64, 3, 12), (card.Width, card.Height, card.Density, card.Border));
        Assert.Equal(new(0.25f, 0), card.Pivot);
        Assert.Equal((16 * 3 - 1, 8 * 3 - 1), (card.Left * 3, card.Top * 3));                       // one clear pixel stays for a soft edge
        Assert.Equal((24 * 3 + 2, 40 * 3 + 2), (card.Place.Width, card.Place.Height));

        var whole = content.Pictures.Single(p => p.Path == "ui/sheet");
        Assert.Equal((0, 8, 96, 96), (whole.Place.X, whole.Place.Y, whole.Place.Width, whole.Place.Height));
        Assert.NotEqual(card.Sheet, whole.Sheet);
    }

    [Fact]
    public void A_place_out_of_focus_has_soft_shapes_and_still_covers_the_screen()
    {
        Write("art/level/hill.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><path d="M0 0H64V64H0z"/><path d="M32 0H64V64H32z" fill="#fff"/></svg>""");
        Write("art/pictures.json", """{ "pictures": { "level/hill": { "blur": 4, "sheet": true } } }""");
        Assert.Equal("", Bake());

        var content = BakedContent.Read(Target);
        var (sheet, place) = (Assert.Single(content.Sheets), Assert.Single(content.Pictures).Place);
        var pixels = BakedPixels.Read(Target, sheet);
        byte[] At(int x, int y) => pixels[(((place.Y + y) * sheet.Width + place.X + x) * 4)..][..4];
        Assert.Equal([0, 0, 0, 255], At(0, 0));
        Assert.Equal([255, 255, 255, 255], At(95, 95));
        Assert.InRange(At(44, 48)[0], 60, 195);
    }

    [Fact]
    public void Every_broken_source_is_named_with_line_and_reason()
    {
        (string File, int Line, string Text, string Reason)[] sources =
        [
            ("art/ui/cut-off.svg", 2, "<svg viewBox='0 0 8 8'>\n<g", "end of file"),
            ("art/ui/no-box.svg", 1, "<svg/>", "viewBox"),
            ("art/ui/lost.svg", 3, "<svg viewBox='0 0 8 8'>\n\n<use href='#nobody'/></svg>", "nobody"),
            ("art/ui/blur.svg", 2, "<svg viewBox='0 0 8 8'>\n<filter/></svg>", "<filter>"),
            ("art/ui/path.svg", 1, "<svg viewBox='0 0 8 8'><path d='M1 1 Q'/></svg>", "path"),
            ("Data/Table.json", 3, "{\n\"a\": 1,\n\"b\" 2 }", "invalid"),
            ("Data/Size.json", 2, "{\n\"a\": 9e2 }", "malformed number"),                          // the game itself reads no such number
            ("levels/level7.txt", 3, "moves: 9\ntargets: 3 Jelly Red\nlevel.size: 1e3\nboard:\n  r", "malformed number"),
            ("sound/odd.clips", 2, "[Ding]\n0 kazoo C5", "kazoo"),
            ("sound/slip.clips", 2, "[Dong]\n0 wood C5 levle=2", "levle"),
            ("sound/Musics/song.score", 5, "[music] order=A\n[parts]\nlead wood\n[A]\nchords | Hm |\nlead | 1 |", "Hm"),
        ];
        foreach (var (file, _, text, _) in sources) Write(file, text);
        Write("sound/instruments.txt", "[wood]\ntone 1 decay=1");

        var messages = Bake().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        foreach (var (file, line, _, reason) in sources)
        {
            var message = Assert.Single(messages, m => m.StartsWith(Path.Combine(Source, file.Replace('/', Path.DirectorySeparatorChar)), StringComparison.Ordinal));
            Assert.Contains($"({line}): error BAKE: ", message);
            Assert.Contains(reason, message, StringComparison.OrdinalIgnoreCase);
        }
        Assert.Equal(sources.Length, messages.Length);
        Assert.False(File.Exists(BakedContent.IndexFile(Target)));
    }

    [Fact]
    public void The_build_bakes_only_after_a_change()
    {
        Write("art/ui/card.svg", Square);
        Write("Data/Old.json", "{}");
        // Stands in for the game's project: it only has to say where the baker is.
        File.WriteAllText(Path.Combine(folder, "game.proj"), $"""
            <Project>
              <Import Project="{SecurityElement.Escape(root)}/tools/Bake/Bake.targets" />
              <Target Name="ResolveProjectReferences"><ItemGroup><Baker Include="{SecurityElement.Escape(Baker)}" /></ItemGroup></Target>
            </Project>
            """);

        Assert.Contains("Baking content", Build());
        Assert.DoesNotContain("Baking content", Build());

        File.SetLastWriteTimeUtc(Path.Combine(Source, "art/ui/card.svg"), DateTime.UtcNow.AddSeconds(1));
        Assert.Contains("Baking content", Build());

        File.SetLastWriteTimeUtc(Path.Combine(Source, "art/ui/card.svg"), DateTime.UtcNow.AddHours(-1));
        File.Delete(Path.Combine(Source, "Data/Old.json"));
        Assert.Contains("Baking content", Build());
        Assert.DoesNotContain("Data/Old", BakedContent.Read(Target).Texts);
        Assert.False(File.Exists(BakedContent.TextFile(Target, "Data/Old")));
        Assert.DoesNotContain("Baking content", Build());
    }

    [Fact]
    public void An_index_is_there_whole_or_not_at_all()
    {
        var content = new BakedContent { Texts = { "Data/One", null! } };        // breaks off half-way, as on a full disk
        Directory.CreateDirectory(Target);
        Assert.ThrowsAny<Exception>(() => content.Write(Target));
        Assert.False(File.Exists(BakedContent.IndexFile(Target)));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(10, 0)]
    [InlineData(0, 1000)]
    public void Kept_results_that_a_power_cut_has_spoilt_are_made_anew(int intact, int zeros)
    {
        Write("art/ui/card.svg", Square);
        Assert.Equal("", Bake());
        var kept = Directory.GetFiles(Target + "-cache");
        Assert.NotEmpty(kept);
        foreach (var file in kept)
            File.WriteAllBytes(file, [.. File.ReadAllBytes(file).Take(intact), .. new byte[zeros]]);
        File.Delete(BakedContent.IndexFile(Target));
        Assert.Equal("", Bake());
        Assert.Single(BakedContent.Read(Target).Pictures);
    }

    static string Baker => Path.Combine(root, "artifacts", "bin", "Bake", "tool", "Tolmira.Bake.dll");

    /// <summary>Runs the baker, and answers what it complains about.</summary>
    string Bake() => Run(Baker, "bake", Source, Target).Error;

    string Build() => Run("msbuild", Path.Combine(folder, "game.proj"), "-t:BakeContent", "-nologo", "-nodeReuse:false",
        $"-p:ContentSource={Source}/", $"-p:BakedFolder={Target}/", $"-p:BakedList={folder}/list").Output;

    static (string Output, string Error) Run(params string[] arguments)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        var error = process.StandardError.ReadToEndAsync();
        var output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return (output, error.Result);
    }

    void Write(string file, string text)
    {
        var path = Path.Combine(Source, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    static string FindRoot()
    {
        var at = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(at.FullName, "Tolmira.slnx"))) at = at.Parent!;
        return at.FullName;
    }
}
