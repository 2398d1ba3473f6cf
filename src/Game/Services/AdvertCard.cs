using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Our own little notice in the place of an advert. The game stands still until it is closed.</summary>
public class AdvertCard : Component, IEveryFrame, IEscape
{
    static readonly (string Picture, string Words)[] notices =
    [
        ("home/living/sofa-after", "A sofa for naps, cats and crumbs.\nNow in coral!"),
        ("board/tea", "Fresh tea, poured at four.\nGone at five past four."),
        ("home/cat", "Cat wanted for warm window seat.\nNo experience needed."),
        ("home/living/lamp-after", "Dark corner?\nA lamp makes it a reading corner."),
    ];

    const float LeavesIn = 0.3f;

    float left, scale;
    Text count = null!;
    SceneObject countDown = null!, close = null!;
    Action<bool>? closed;

    static SceneObject Layout()
    {
        var card = new AdvertCard();
        var (picture, words) = notices[TolmiraFastRandom.Looks.Next(notices.Length)];
        return Layer("Advert",
            Panel("Notice", 1100, 760,
                Title("Notice board", 700),
                Well("Picture", 900, 400, Fitted(picture, 780, 340)).At(0, 60),
                Words(words, 46, width: 900).At(0, -240),
                Picture("ui/badge-blue", 104, 117, Words("", 56, White, Night).At(0, 6).Take(out card.count)).At(TopRight, -26, -26).Take(out card.countDown),
                CloseButton(card.Close).Take(out card.close).Hidden())).With(new Image { Color = Hex(0x2a1030, 0.85f) }).With(new FadeGroup()).With(card);
    }

    static SceneObject Fitted(string path, float width, float height)
    {
        var picture = Picture(path);
        var size = picture.Get<LayoutRect>()!.SizeOffset;
        picture.Get<LayoutRect>()!.SizeOffset = size * Math.Min(width / size.X, height / size.Y);
        return picture;
    }

    /// <param name="closed">Called with true when the player closes the card, with false when its scene ends before that.</param>
    public static void Show(int seconds, Action<bool> closed)
    {
        var card = SceneObject.Build(Layout).Get<AdvertCard>()!;
        (card.left, card.closed, card.scale) = (seconds, closed, Clock.Scale);
        Clock.Scale = 0;
        UIManager.Instance.AddToHolder(UIHolderType.Effect, card.Object);          // over coins that stand still in mid-air
    }

    public void EveryFrame()
    {
        if (left <= 0)
            return;
        left -= Clock.RealDelta;
        count.Value = $"{Math.Max(1, MathF.Ceiling(left))}";
        countDown.Active = left > 0;
        close.Active = left <= 0;
    }

    /// <summary>Keeps the Escape key to itself while the card hangs there; once the X is there, the key closes the card.</summary>
    public bool CanEscape()
    {
        if (close.Active)
            Close();
        return true;
    }

    /// <summary>Fades the card out, slowly at first: the screen must not light up before what the advert has brought stands behind it.</summary>
    void Close()
    {
        if (closed is null)
            return;                                         // it leaves already
        GoOn(byPlayer: true);
        Object.Get<FadeGroup>()!.FadeTo(0, LeavesIn).With(static share => share * share).Then(() => Object.Destroy());
    }

    /// <summary>Lets the game go on if the card goes by itself, and tells whoever asked for the advert that it was not seen to its end.</summary>
    protected override void WhenDestroyed() => GoOn(byPlayer: false);

    void GoOn(bool byPlayer)
    {
        if (closed is not { } told)
            return;
        closed = null;
        Clock.Scale = scale;
        told(byPlayer);
    }
}
