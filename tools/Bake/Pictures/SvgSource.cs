using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Tolmira.Bake;

/// <summary>
/// One SVG file, checked: the drawing library skips what it doesn't understand, and a picture would reach the game with a part missing.
/// </summary>
sealed partial class SvgSource
{
    static readonly HashSet<string> refused = ["filter", "text", "image", "style", "foreignObject", "script"];

    readonly XElement root;

    public float Width { get; }
    public float Height { get; }

    public SvgSource(string file, string text)
    {
        try { root = XDocument.Parse(text, LoadOptions.SetLineInfo).Root!; }
        catch (XmlException fault) { throw new SourceFault(file, fault.LineNumber, fault.Message); }

        var box = ((string?)root.Attribute("viewBox") ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var numbers = box.Select(n => float.TryParse(n, CultureInfo.InvariantCulture, out var value) ? value : float.NaN).ToArray();
        if (numbers is not [_, _, > 0 and var width, > 0 and var height]) throw Fault(root, "the picture has no viewBox=\"0 0 WIDTH HEIGHT\".");
        (Width, Height) = (width, height);

        var names = root.Descendants().Attributes("id").Select(a => a.Value).ToHashSet();
        foreach (var element in root.Descendants())
        {
            if (refused.Contains(element.Name.LocalName)) throw Fault(element, $"<{element.Name.LocalName}> can't be baked: use plain shapes, gradients, clips and masks.");
            foreach (var attribute in element.Attributes())
            {
                if (attribute.Name.LocalName == "d" && SKPath.ParseSvgPathData(attribute.Value) is null) throw Fault(element, "the path has a fault in \"d\".");
                var link = attribute.Name.LocalName == "href" ? attribute.Value.TrimStart('#') : Link().Match(attribute.Value).Groups[1].Value;
                if (link != "" && !names.Contains(link)) throw Fault(element, $"\"{attribute.Name.LocalName}\" points to \"{link}\", which isn't in this file.");
            }
        }

        SourceFault Fault(XElement at, string reason) => new(file, ((IXmlLineInfo)at).LineNumber, reason);
    }

    /// <summary>The outline of the path with that id, as written.</summary>
    public static string? PathData(string text, string id) =>
        Regex.Match(text, $"""<path[^>]*\bid="{id}"[^>]*>""") is { Success: true, Value: var path } ? Regex.Match(path, "\\bd=\"([^\"]*)\"").Groups[1].Value : null;

    public bool HasLayer(string name) => Layer(root, name) != null;

    /// <summary>Draws the whole picture, or one layer alone, without those inside it that are layers of their own.</summary>
    public Bitmap Draw(float density, string? only = null, IEnumerable<string>? layers = null, float blur = 0)
    {
        var copy = new XElement(root);
        copy.SetAttributeValue("width", Width);
        copy.SetAttributeValue("height", Height);
        if (only != null)
        {
            var kept = Layer(copy, only)!;
            foreach (var inner in layers!.Select(name => Layer(kept, name)).OfType<XElement>()) Hide(inner);
            for (var at = kept; at.Parent != null; at = at.Parent)
                foreach (var other in at.Parent.Elements().Where(e => e != at).ToList()) Hide(other);
        }

        using var svg = new SKSvg();
        using var picture = svg.FromSvg(copy.ToString(SaveOptions.DisableFormatting));
        return Bitmap.Draw((int)MathF.Ceiling(Width * density), (int)MathF.Ceiling(Height * density), canvas =>
        {
            using var lens = blur == 0 ? null : SKImageFilter.CreateBlur(blur * density, blur * density, SKShaderTileMode.Clamp, null, canvas.DeviceClipBounds);
            using var paint = new SKPaint { ImageFilter = lens };
            canvas.SaveLayer(paint);
            canvas.Scale(density);
            if (picture != null) canvas.DrawPicture(picture);
            canvas.Restore();
        });
    }

    /// <summary>Hides a shape by making it a definition, since the shapes that stay may still use it.</summary>
    static void Hide(XElement shape) => shape.ReplaceWith(new XElement(shape.Name.Namespace + "defs", shape));

    /// <summary>Finds the drawn shape with that id below another one; null when there is none.</summary>
    static XElement? Layer(XElement above, string name) =>
        above.Descendants().FirstOrDefault(e => (string?)e.Attribute("id") == name && e.Ancestors().All(a => a.Name.LocalName != "defs"));

    [GeneratedRegex(@"url\(#([^)]+)\)")]
    private static partial Regex Link();
}
