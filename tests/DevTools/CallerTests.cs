using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Tolmira.Tests;

public partial class CallerTests
{
    /// <summary>What nobody calls still has to be read, understood and kept alive.</summary>
    [Fact]
    public void Whatever_is_public_is_named_somewhere_else()
    {
        var root = Path.Combine(Folder(), "../..");
        var sources = new[] { "src", "tools", "bench" }
            .SelectMany(folder => Directory.EnumerateFiles(Path.Combine(root, folder), "*.cs", SearchOption.AllDirectories))
            .ToDictionary(path => Path.GetRelativePath(root, path).Replace('\\', '/'), path => Comment.Replace(File.ReadAllText(path), ""));
        var named = sources.Values.SelectMany(static text => Word.Matches(text)).CountBy(static word => word.Value).ToDictionary();
        var forgotten = from source in sources
                        where source.Key.StartsWith("src/Game/", StringComparison.Ordinal)
                        from member in Member.Matches(source.Value)
                        where named[member.Groups[1].Value] == 1
                        select $"{source.Key}: {member.Groups[1].Value}";
        Assert.Empty(forgotten);
    }

    static string Folder([CallerFilePath] string here = "") => Path.GetDirectoryName(here)!;

    [GeneratedRegex(@"//.*")]
    private static partial Regex Comment { get; }

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word { get; }

    /// <summary>The name of a method, property, field, constant or event. What overrides is called by its base.</summary>
    [GeneratedRegex(@"^\s*public (?!.*\b(?:override|class|struct|record|enum|interface|delegate)\b)[\w<>\[\],.?() ]+?\s(\w+)\s*(?:\(|=|;|\{|<|,|$)", RegexOptions.Multiline)]
    private static partial Regex Member { get; }
}
