namespace Tolmira;

/// <summary>The buttons: long ones with words, round ones with a sign, plates with a picture.</summary>
public static partial class Kit
{
    /// <summary>The colours of long buttons: green leads on, red ends or loses something, blue is for all else.</summary>
    public enum Pill { Green, Blue, Red }

    /// <summary>How wide a letter is on average, as a share of its height.</summary>
    const float LetterWidth = 0.56f;

    static readonly Dictionary<Pill, (string Picture, Color Outline)> pills = new()
    {
        [Pill.Green] = ("ui/button-green", Hex(0x17600f)),
        [Pill.Blue] = ("ui/button-blue", Hex(0x0d4a94)),
        [Pill.Red] = ("ui/button-red", Hex(0x8c1220)),
    };

    /// <summary>A long button with words, and a sign before them if there is one.</summary>
    public static SceneObject PillButton(string words, Action clicked, Pill colour = Pill.Green, float width = 330, float height = 120, string? sign = null)
    {
        var (picture, outline) = pills[colour];
        var (letters, middle) = (height * 0.42f, height * 0.07f);
        var (signSize, gap) = sign == null ? (0, 0) : (height * 0.55f, height * 0.05f);
        var wordsWidth = words.Length * letters * LetterWidth;
        return Pressable(words, picture, width, height, clicked, sinks: 0.0625f,
            Words(words, letters, White, outline).At(signSize / 2 + gap, middle),
            sign == null ? Box("NoSign", 0, 0) : Picture(sign, signSize).At(-wordsWidth / 2 - height * 0.08f - gap, middle));
    }

    /// <summary>A blue button that brings something for an advert. While no advert is ready, a turning sweet takes its place.</summary>
    public static SceneObject AdvertButton(string words, Action clicked, float width = 250, float height = 130) =>
        Box("Advert", width, height,
            PillButton(words, clicked, Pill.Blue, width, height, "ui/sign-film").Take(out var ready),
            Picture("start/spinner", height * 0.7f).Take(out var turning))
            .With(new UIButtonStatusHandle { enableView = ready, loadingView = turning })
            .With(new AdvertWatch());

    /// <summary>A green button that costs coins. A price of 0 leaves room for up to four digits, which are written later.</summary>
    public static SceneObject PriceButton(string words, int price, Action clicked, float width = 440, float height = 130)
    {
        const float gap = 10;
        var (letters, coinSize) = (height * 0.4f, height * 0.56f);
        var (middle, outline) = (height * 0.07f, pills[Pill.Green].Outline);
        // Words, coin and price stand in the middle as one.
        var (wordsWidth, priceWidth) = (words.Length * letters * LetterWidth, (price > 0 ? $"{price}".Length : 3.5f) * letters * LetterWidth);
        var coin = (wordsWidth - priceWidth) / 2;
        var beside = coinSize / 2 + gap + width / 4;
        return Pressable(words, pills[Pill.Green].Picture, width, height, clicked, sinks: 0.0625f,
            Words(words, letters, White, outline, width / 2, Align.Right).At(coin - beside, middle),
            Picture("ui/coin", coinSize).At(coin, middle),
            Words($"{price}", letters, White, outline, width / 2, Align.Left).Towards(Hex(0xfff0a0)).Named("Price").At(coin + beside, middle));
    }

    public static SceneObject RoundButton(string sign, Action clicked, float size = 112, string picture = "ui/button-round") =>
        Pressable(sign[(sign.LastIndexOf('/') + 1)..], picture, size, size, clicked, sinks: 0.031f,
            Picture(sign, size * 0.6f).At(0, size * 0.04f));

    /// <summary>A plate with a picture on it, as boosters, offers and the home screen have.</summary>
    public static SceneObject PlateButton(string icon, Action clicked, float size = 180, float iconShare = 0.64f) =>
        Pressable(icon[(icon.LastIndexOf('/') + 1)..], "ui/button-plate", size, size, clicked, sinks: 0.027f,
            Picture(icon, size * iconShare).At(0, size * 0.01f));

    /// <summary>A film sign for the lower corner of a plate: an advert brings what the plate shows.</summary>
    public static SceneObject FilmBadge() => Picture("ui/badge-blue", 62, 70, Picture("ui/sign-film", 40).At(0, 4)).At(50, -46);

    /// <summary>The lock and the level over the picture of a booster that is given now, but works only from a later level on.</summary>
    public static SceneObject UsableFrom(Booster booster) =>
        Layer("Waits", Picture("ui/lock", 58).At(52, 50), Picture("ui/counter", 140, 48, Words($"Level {booster.Sold.UnlockLevel}", 25).At(0, 3)).At(0, -62));

    /// <summary>The lock and the level over the button of a booster that a later level brings.</summary>
    public static SceneObject LockedUntil(Booster booster) =>
        Layer("Locked", Picture("ui/lock", 84).At(0, 14), Picture("ui/counter", 156, 54, Words($"Level {booster.Sold.UnlockLevel}", 27).At(0, 3)).At(0, -68));

    /// <summary>The X at the upper right corner of a panel.</summary>
    public static SceneObject CloseButton(Action clicked, float size = 104) =>
        Pressable("Close", "ui/button-close", size, size, clicked, sinks: 0).At(TopRight, -26, -26);

    /// <summary>A button made of a picture, its "-pressed" form while it is held, and a face on top that sinks in with it.</summary>
    /// <param name="sinks">How far the face sinks in, as a share of the height.</param>
    public static SceneObject Pressable(
        string name, string? picture, float width, float height, Action? clicked, float sinks, params ReadOnlySpan<SceneObject> face)
    {
        var button = new PictureButton { normal = Find(picture), pressed = Find(picture + "-pressed"), sinks = sinks * height };
        button.Clicked += clicked;
        button.picture = new Image { Sprite = button.normal, Color = White with { A = picture == null ? 0 : 1 }, Catches = false };
        // The pointer is caught by the whole place, which stays when the picture on it shrinks under the finger.
        return Box(name, width, height,
            Layer(UIElementEffect.UIElementEffectDefaultEffectViewName,
                Layer("Back").With(button.picture),
                Layer("Face", face).Take(out button.face)))
            .With(new Image { Color = White with { A = 0 } }).With(button).With(new UIElementEffect());

        static Sprite? Find(string? path) => path == null ? null : Assets.Sprite(path);
    }
}

/// <summary>A button that is a picture, with another one for pressed. It grows a little under the mouse.</summary>
public sealed class PictureButton : HighLightButton
{
    const float Closer = 1.05f, ComingSeconds = 0.08f;

    public Sprite? normal, pressed;
    public Image picture = null!;
    public SceneObject face = null!;
    public float sinks;

    protected override void WhenClicked()
    {
        if (Interactable)
            SoundManager.Instance?.ClickButton();
        base.WhenClicked();
    }

    protected override void ShowState(ControlState state, bool instant)
    {
        // A button that is locked only while its panel comes or goes keeps its colour.
        if (state == ControlState.Disabled && Object.Get<UIElementEffect>() is { IsShowAction: true } or { IsHideAction: true })
            return;
        base.ShowState(state, instant);
        picture.Sprite = state == ControlState.Pressed && pressed != null ? pressed : normal;
        face.LocalPosition = new(0, state == ControlState.Pressed ? -sinks : 0, 0);
        Come(picture.Object, state == ControlState.Over ? Closer : 1, instant);
        Come(face, state == ControlState.Over ? Closer : 1, instant);
    }

    static void Come(SceneObject layer, float scale, bool instant)
    {
        Tween.StopAll(layer);
        layer.ScaleTo(new(scale, scale, 1), instant ? 0 : ComingSeconds);
    }
}
