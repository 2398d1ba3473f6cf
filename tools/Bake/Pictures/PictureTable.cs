using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tolmira.Bake;

/// <summary>How a picture is baked; <c>content/art/readme.md</c> explains the words.</summary>
sealed record PictureRule
{
    const float ScreenRoom = 1.5f;              // so much larger than 1920 × 1080 a window may be before pictures get soft

    public float? Scale { get; init; }
    public float? Unit { get; init; }
    public float Border { get; init; }
    public float Blur { get; init; }
    public float[]? Pivot { get; init; }
    public bool Sheet { get; init; }
    public Dictionary<string, float[]> Parts { get; init; } = [];

    public float Density => (Scale ?? 1) * ScreenRoom;

    /// <summary>
    /// Turns a point of a picture, counted from the upper left, into shares of its width and height from the lower left. Null is the middle.
    /// </summary>
    public static Vector2 PivotAt(float[]? point, float width, float height) => point is [var x, var y] ? new(x / width, 1 - y / height) : new(0.5f, 0.5f);
}

/// <summary><c>content/art/pictures.json</c>: what a picture can't say itself.</summary>
sealed class PictureTable
{
    sealed record Form(Dictionary<string, PictureRule>? Folders, Dictionary<string, PictureRule>? Pictures, Dictionary<string, string[]>? Colours, string[]? SevenColours);

    static readonly JsonSerializerOptions strict = new(JsonSerializerOptions.Web) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    readonly string file, text;
    readonly Form form;

    public PictureTable(string file)
    {
        this.file = file;
        text = File.Exists(file) ? File.ReadAllText(file) : "{}";
        form = SourceText.Json<Form>(file, text, strict);
    }

    public PictureRule For(string path)
    {
        var folder = form.Folders?.GetValueOrDefault(path.Split('/')[0]) ?? new();
        if (form.Pictures?.GetValueOrDefault(path) is not { } own) return folder;
        return own with { Scale = own.Scale ?? folder.Scale, Unit = own.Unit ?? folder.Unit };
    }

    /// <summary>The colours a picture is drawn in anew, by name, with what each colour of its own becomes. Empty for most pictures.</summary>
    public IEnumerable<(string Colour, IReadOnlyList<(string From, string To)> Swaps)> OtherColoursOf(string path)
    {
        if (form.SevenColours?.Contains(path) != true) return [];
        var own = ColourOf(path);
        return form.Colours!.Where(c => c.Key != own).Select(c => (c.Key, (IReadOnlyList<(string, string)>)[.. form.Colours![own].Zip(c.Value)]));
    }

    public string ColourOf(string path) =>
        form.Colours?.Keys.FirstOrDefault(c => path.EndsWith("-" + c, StringComparison.Ordinal)) ?? throw Fault(path, "ends in none of the colours.");

    /// <summary>Refuses lines about pictures that don't exist: such a slip of the pen would otherwise stay unnoticed.</summary>
    public void CheckNames(IReadOnlySet<string> paths)
    {
        foreach (var path in (form.Pictures?.Keys ?? Enumerable.Empty<string>()).Concat(form.SevenColours ?? []))
            if (!paths.Contains(path)) throw Fault(path, "names no picture in this folder.");
    }

    SourceFault Fault(string path, string reason) => new(file, SourceText.LineOf(text, $"\"{path}\""), $"\"{path}\" {reason}");
}
