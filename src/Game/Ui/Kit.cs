using System.Numerics;

namespace Tolmira;

/// <summary>
/// The widgets that every screen is laid out with. A screen reads like a layout: <c>using static Tolmira.Kit;</c>, then nested
/// widgets, each placed with <c>At</c> and, where code needs a part of it, handed out with <c>Take</c>.
/// </summary>
public static partial class Kit
{
    /// <summary>Where in its parent a widget is held.</summary>
    public static readonly Vector2 TopLeft = new(0, 1), Top = new(0.5f, 1), TopRight = new(1, 1), Left = new(0, 0.5f), Middle = new(0.5f, 0.5f),
        Right = new(1, 0.5f), BottomLeft = new(0, 0), Bottom = new(0.5f, 0), BottomRight = new(1, 0);

    /// <summary>The colours of words: brown on cream, white with an outline on pictures and buttons.</summary>
    public static readonly Color White = new(1, 1, 1), Brown = Hex(0x5b2c12), SoftBrown = Hex(0x694225);
    public static readonly Color Night = Hex(0x24386f), Berry = Hex(0x74082a), Leaf = Hex(0x0d4f22);

    public static Color Hex(int rgb, float alpha = 1) => ColorUtil.HexToColor(rgb) with { A = alpha };

    /// <summary>A rectangle that shows nothing and holds other widgets.</summary>
    public static SceneObject Box(string name, float width, float height, params ReadOnlySpan<SceneObject> children) =>
        new SceneObject(name) { new LayoutRect { SizeOffset = new(width, height) } }.With(children);

    /// <summary>A rectangle as large as its parent.</summary>
    public static SceneObject Layer(string name, params ReadOnlySpan<SceneObject> children)
    {
        var layer = Box(name, 0, 0, children);
        layer.Get<LayoutRect>()!.Stretch();
        return layer;
    }

    /// <summary>A picture that the pointer goes through. Without a height it is square, and without a width as large as it was drawn.</summary>
    public static SceneObject Picture(string path, float width = 0, float height = 0, params ReadOnlySpan<SceneObject> children)
    {
        var sprite = Assets.Sprite(path);
        if (width == 0) (width, height) = (sprite?.Pixels.Width ?? 0, sprite?.Pixels.Height ?? 0);
        var picture = Box(path[(path.LastIndexOf('/') + 1)..], width, height == 0 ? width : height);
        picture.Add(new Image { Sprite = sprite, Catches = false });
        return picture.With(children);
    }

    /// <summary>
    /// Words, wrapped or shrunk to <paramref name="width"/> if there is one. Unless a colour and an outline are given, they are brown and plain.
    /// </summary>
    public static SceneObject Words(
        string words, float size, Color? color = null, Color? outline = null, float width = 0, Align align = Align.Center, bool shrinks = false)
    {
        var label = Box("Words", width, size);
        label.Add(new Text { Value = words, Size = size, Color = color ?? Brown, Outline = outline, Align = align, Shrinks = shrinks, Catches = false });
        return label;
    }

    /// <summary>Blends white words into a colour towards their lower edge.</summary>
    public static SceneObject Towards(this SceneObject words, Color colour) => words.With(new GradientMatch3 { EndColor = colour });

    /// <summary>Places a widget in the middle of its parent, moved by <paramref name="x"/> and <paramref name="y"/>.</summary>
    public static SceneObject At(this SceneObject it, float x, float y) => it.At(Middle, x, y);

    /// <summary>Places a widget by its middle, seen from a corner, side or the middle of its parent.</summary>
    public static SceneObject At(this SceneObject it, Vector2 anchor, float x = 0, float y = 0)
    {
        var rect = it.Get<LayoutRect>()!;
        rect.AnchorLow = rect.AnchorHigh = anchor;
        rect.Anchored = new(x, y);
        return it;
    }

    public static SceneObject With(this SceneObject it, params ReadOnlySpan<SceneObject> children)
    {
        foreach (var child in children) it.Add(child);
        return it;
    }

    public static SceneObject With(this SceneObject it, Component component)
    {
        it.Add(component);
        return it;
    }

    public static SceneObject Named(this SceneObject it, string name)
    {
        it.Name = name;
        return it;
    }

    public static SceneObject Hidden(this SceneObject it)
    {
        it.Active = false;
        return it;
    }

    /// <summary>Lets a widget pop up so many seconds after its panel has begun to show.</summary>
    public static SceneObject Pops(this SceneObject it, float after)
    {
        var effect = it.Get<UIElementEffect>() ?? it.Add(new UIElementEffect());
        effect.showAction = new UIElementEffectPendantJellyPopAction { delayTime = after };
        return it;
    }

    /// <summary>Hands out a widget, or the first component of a kind in it, to whoever works with it.</summary>
    public static SceneObject Take(this SceneObject it, out SceneObject taken) => taken = it;

    public static SceneObject Take<T>(this SceneObject it, out T taken) where T : Component
    {
        taken = it.GetBelow<T>(inactive: true) ?? throw new InvalidOperationException($"\"{it.Name}\" has no {typeof(T).Name}.");
        return it;
    }

    /// <summary>Hands out what lies deeper in a widget, by its name.</summary>
    public static SceneObject Part(this SceneObject it, string name, out SceneObject part)
    {
        part = TransformUtil.FindSubChild(it, name) ?? throw new InvalidOperationException($"\"{it.Name}\" has no part \"{name}\".");
        return it;
    }

    public static SceneObject Part<T>(this SceneObject it, string name, out T part) where T : Component
    {
        it.Part(name, out var found);
        found.Take(out part);
        return it;
    }
}
