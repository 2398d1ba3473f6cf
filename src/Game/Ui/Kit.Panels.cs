using System.Numerics;

namespace Tolmira;

/// <summary>What panels and bars are made of.</summary>
public static partial class Kit
{
    /// <summary>An ivory sheet in its frame. It catches the pointer, so that nothing below it is pressed by accident.</summary>
    public static SceneObject Panel(string name, float width, float height, params ReadOnlySpan<SceneObject> children) =>
        Framed("ui/panel", width, height, children).Named(name);

    /// <summary>A raised cream card on a panel, a row of a list.</summary>
    public static SceneObject Card(string name, float width, float height, params ReadOnlySpan<SceneObject> children) =>
        Framed("ui/card", width, height, children).Named(name);

    /// <summary>A golden card, which stands by itself.</summary>
    public static SceneObject GoldCard(string name, float width, float height, params ReadOnlySpan<SceneObject> children) =>
        Framed("ui/card-gold", width, height, children).Named(name);

    /// <summary>A sunken place on a panel, for pictures that belong together.</summary>
    public static SceneObject Well(string name, float width, float height, params ReadOnlySpan<SceneObject> children) =>
        Framed("ui/well", width, height, children).Named(name);

    /// <summary>The ribbon across the upper edge of a panel, half above it. It comes a little after the panel.</summary>
    public static SceneObject Title(string words, float width = 620) =>
        Box("Title", width, 160,
            Picture("ui/ribbon", width, 160, Words(words, 58, White, Berry).Towards(Hex(0xffd3a6)).At(Top, 0, -60))
                .Named(UIElementEffect.UIElementEffectDefaultEffectViewName).With(new FadeGroup()))
            .At(Top, 0, -14)
            .With(new UIElementEffect { showAction = new UIElementEffectFadeInAction { delayTime = 0.15f } });

    /// <summary>
    /// A number on a pill, with its picture over the left end, and a plus at the right if more can be had. Given something to do, the whole counter
    /// is a button.
    /// </summary>
    public static SceneObject Counter(string picture, float width, Action? clicked, bool plus = true, float size = 96)
    {
        SceneObject[] face =
        [
            Picture("ui/counter", width - size * 0.4f, 86).At(Right, (size * 0.4f - width) / 2, 0),
            Words("0", 44, width: 1, shrinks: true).Named("Number").Take(out SceneObject number),
            Picture(picture, size).Named("Picture").At(Left, size / 2, 2),
            plus ? Picture("ui/plus", 56, 63).Named("Plus").At(Right, -32, 1) : Box("NoPlus", 0, 0),
        ];
        MakeRoom(number, width, size, plus);
        return clicked is null ? Box("Counter", width, size, face) : Pressable("Counter", null, width, size, clicked, sinks: 0, face);
    }

    /// <summary>Shows or hides the plus of a counter. Without one there is more room for the number.</summary>
    public static void ShowPlus(SceneObject plus, Text number, bool shown)
    {
        plus.Active = shown;
        var counter = plus.Parent!.Get<LayoutRect>()!.Size;
        MakeRoom(number.Object, counter.X, counter.Y, shown);
    }

    static void MakeRoom(SceneObject number, float width, float size, bool plus)
    {
        var right = plus ? 62 : 24;
        number.Get<LayoutRect>()!.SizeOffset = new(width - size - right - 10, size);
        number.At((size - right) / 2, 4);
    }

    /// <summary>A dark label with a few words, over whatever the screen shows.</summary>
    public static SceneObject Toast(string words, float width) =>
        Picture("ui/toast", width, 130, Words(words, 56, White, Hex(0x3b1c0a), width - 100, shrinks: true).At(0, 4));

    /// <summary>A bar whose filling is cut, never squeezed: set its <c>Fill</c>.</summary>
    public static SceneObject Bar(float width, float height, out Image filling) =>
        Picture("start/progress-well", width, height,
            Picture("start/progress-fill", width - height * 0.44f, height * 0.5f).Named("Filling").At(0, 0).Take(out filling)
                .With(new UIStripbg { strip = Assets.Sprite("start/progress-stripes") })).Named("Bar");

    /// <summary>A peppermint that turns while something is on its way. Its gloss stands still.</summary>
    public static SceneObject Spinner(float size = 96)
    {
        var turning = new UIRotateLoading();
        return Box("Spinner", size, size, Picture("start/spinner", size).Take(out turning.loadingView), Picture("start/spinner-shine", size)).With(turning);
    }

    /// <summary>A small number on a round badge: "red", "green" or "blue". A long one gets smaller.</summary>
    public static SceneObject Badge(string colour = "green", string number = "", float size = 56, float letters = 0) =>
        Picture($"ui/badge-{colour}", size, size * 1.125f,
            Words(number, letters > 0 ? letters : size * 0.6f, White, colour switch { "red" => Berry, "green" => Leaf, _ => Night }, size * 0.9f, shrinks: true)
                .At(0, size * 0.06f)).Named("Badge");

    /// <summary>A switch: its knob slides 75 to either side, its well is green while it is on. The row in which it lies is the button.</summary>
    public static SceneObject Switch(out LayoutRect knob, out Image well) =>
        Framed("ui/switch-well", 250, 94, [Picture("ui/switch-knob-on", 92, 96).Named("Knob").Take(out knob)]).Named("Switch").Take(out well);

    static SceneObject Framed(string picture, float width, float height, ReadOnlySpan<SceneObject> children)
    {
        var frame = Picture(picture, width, height, children);
        frame.Get<Image>()!.Catches = true;
        return frame;
    }
}

/// <summary>Turns its object for ever, like the rays behind a reward.</summary>
public sealed class Turning : Component, IEveryFrame
{
    public float degreesPerSecond;

    public void EveryFrame() => Object.LocalAngles += new Vector3(0, 0, degreesPerSecond * Clock.Delta);
}
