using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Tolmira.Tests.Presentation;

/// <summary>
/// The content check: every name of a template, picture, sound or motion that the game's code spells out leads to content.
/// Where a part of it is known at run time only, anything that fits will do.
/// </summary>
public sealed partial class ContentNamesTests : IDisposable
{
    readonly RunningStage stage = new(Game.Options with { FirstScene = null });
    readonly string[] templates = [.. Game.Options.Templates.SelectMany(table => table.Keys)];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Paths_lead_to_content() => Check(
        Names(Path()).Where(name => Assets.Clip(name) == null && Assets.Text(name) == null && Assets.Texture(name) == null),
        [.. templates, .. BakedContent.Read(System.IO.Path.Combine(AppContext.BaseDirectory, "content")).Pictures.Select(picture => picture.Path)]);

    [Fact]
    public void Motions_exist() => Check(Names(Motion()),
        templates.SelectMany(path => Assets.Template(path)?.GetAllBelow<Figure>(inactive: true) ?? [])
            .SelectMany(figure => figure.Data!.Motions).Select(motion => motion.Name).ToHashSet());

    [Fact]
    public void Icons_have_pictures() => Assert.Empty(IconTemplates.Templates
        .Where(static icon => (icon.Value().Get<WorldImage>()?.Sprite ?? icon.Value().Get<Image>()?.Sprite) is null).Select(static icon => icon.Key));

    static void Check(IEnumerable<string> names, IReadOnlyCollection<string> known)
    {
        var missing = names.Where(name => !known.Any(Fits(name).IsMatch)).ToArray();
        if (missing.Length > 0) Assert.Fail($"The game asks for these, and there is nothing:\n{string.Join("\n", missing)}");
    }

    static Regex Fits(string name) => new($"(^|/){Hole().Replace(Regex.Escape(name), ".+")}$", RegexOptions.IgnoreCase);

    static IEnumerable<string> Names(Regex spelled, [CallerFilePath] string here = "") =>
        Directory.EnumerateFiles(System.IO.Path.Combine(here, "../../../src/Game"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => spelled.Matches(File.ReadAllText(file)))
            .Select(found => found.Groups["name"].Value + (found.Groups["more"].Success ? "{}" : "")).Distinct().Order(StringComparer.Ordinal);

    [GeneratedRegex("\"(?<name>(Effects|Level|Popup|CurveTemplate|Musics|Boosters|Requires|Icons|board|ui|icons|home|level|effects)/[^\" ]*[^\" ])\"(?<more> \\+)?")]
    private static partial Regex Path();

    [GeneratedRegex("(?:ShowAnim|AddAnim|ShowSpineAnim)\\(\\$?\"(?<name>[^\"]+)\"(?<more> \\+)?")]
    private static partial Regex Motion();

    /// <summary>
    /// What an escaped name has in place of the part that isn't known: a pair of braces, the first brace alone if a nested text cut the name off, or
    /// an open end.
    /// </summary>
    [GeneratedRegex(@"\\\{.*}|\\\{.*$|(?<=[_/])$")]
    private static partial Regex Hole();
}
