using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// A letter from Aunt Odalind: an envelope opens, and what is drawn in ink takes on its colours while Maru reads the words beside it. Its own music
/// plays; the home's returns with the end.
/// </summary>
public class Letter : ContentUIBase<Letter>
{
    const float UnitPixels = 100, Length = 16.1f, VoiceAfter = 2.3f, SmileAfter = 1, FadeSeconds = 0.25f;
    const float minScale = 1, maxScale = 1.2f, notchScale = 1.13f, minRatio = 1.7777778f, maxRatio = 1.3333334f;
    static readonly Vector2 balloon = new(-2.3f, 0.45f);

    /// <summary>The face that Maru makes at each sentence.</summary>
    static readonly string[] moods = ["wonder", People.Happy, "laugh"];

    SubtitlePlayer subtitlePlayer = null!;
    SceneObject spineAnchoredObj = null!, spineParent = null!;
    SceneObject[] nodes = [];
    FadeGroup sheet = null!;
    Figure animBlackAndWhite = null!, maru = null!;

    /// <param name="words">What she writes, as subtitles with their times.</param>
    public static SceneObject Layout(string words, out Letter letter)
    {
        letter = new() { animBlackAndWhite = Drawn(coloured: false) };
        var night = Layer("Night").With(new Image { Color = Hex(0x2a1030, 0.72f) }).Hidden();
        var written = Words("", 46, width: 430, align: Align.Left).At(185, 10).Take(out Text text);
        letter.subtitlePlayer = new() { text = text, Subtitle = words };
        letter.nodes = [night, written];
        letter.spineParent = new("Colours") { LocalScale = new(UnitPixels, UnitPixels, 1) };
        letter.spineAnchoredObj = new("Anchor", new(110, 30, 0))
        {
            new SceneObject("Ink") { LocalScale = new(UnitPixels, UnitPixels, 1) }.With(letter.animBlackAndWhite),
            letter.spineParent,
            written.With(letter.subtitlePlayer).Hidden(),
        };
        letter.sheet = new() { Alpha = 0 };
        letter._content = Layer("Content",
            Layer("Sheet", night, People.BesidePanel(moods[0]).Take(out letter.maru), letter.spineAnchoredObj).With(letter.sheet)).Hidden();
        return Layer("Letter", letter._content).With(letter);
    }

    /// <summary>The drawing in colours, to be given to <see cref="Show(Figure)"/>, or its twin in ink, which also has the paper.</summary>
    public static Figure Drawn(bool coloured)
    {
        var skin = new Skin("default").Put("balloon", "balloon", coloured ? "home/people/balloon" : "home/people/balloon-ink", scale: 0.86f);
        if (!coloured)
            skin.Put("paper", "paper", "home/people/paper").Put("envelope", "envelope", "board/letter-1x1", scale: 2.2f);
        var motion = new Motion("animation", Length)
            .Move("letter", null, Motions.Smooth((0, 9), (0.5f, -0.2f), (0.7f, 0), (Length - 0.5f, 0), (Length, -11)))
            .Move("envelope", null, Motions.Smooth((0, 0), (1, 0), (1.7f, -9)))
            .Scale("paper", Motions.Smooth((0, 0.45f), (1, 0.45f), (1.7f, 1)), Motions.Smooth((0, 0.3f), (1, 0.3f), (1.7f, 1)))
            .Fade("paper", Curve.Line((0, 0), (0.98f, 0), (1.1f, 1)))
            .Move("balloon",
                Motions.Smooth((0, 0), (4, 0), (9, 0.25f), (14, -0.15f), (Length, 0)),
                Motions.Smooth((0, 0), (4, 0), (7, 0.3f), (10, 0), (13, 0.3f), (Length, 0.1f)))
            .Fade("balloon", coloured ? Curve.Line((0, 0), (4.5f, 0), (7, 1)) : Curve.Line((0, 0), (1.7f, 0), (2.6f, 1)));
        return new()
        {
            Data = new(
                [new("letter"), new("paper", "letter"), new("envelope", "letter"), new("balloon", "letter", balloon)],
                [new("paper", "paper", "paper"), new("balloon", "balloon", "balloon"), new("envelope", "envelope", "envelope")],
                [skin], [motion]),
        };
    }

    protected override void WhenStarted() => RefreshRatio();

    /// <summary>Shows the letter larger on narrow screens, and a little larger beside a notch.</summary>
    public void RefreshRatio()
    {
        var share = Math.Clamp(((float)Screen.Width / Screen.Height - minRatio) / (maxRatio - minRatio), 0, 1);
        var scale = NotchAdapterManager.hasNotch ? notchScale : minScale + (maxScale - minScale) * share;
        spineAnchoredObj.LocalScale = new(scale, scale, 1);
    }

    public void Show(Figure anim)
    {
        Show();
        foreach (var node in nodes)
            node.Active = true;
        sheet.FadeTo(1, FadeSeconds);
        var effect = maru.Object.Get<UIElementEffect>()!;
        effect.ShowAnim();
        Scenes.Find<FullScreenFadeIn>()?.Object.Destroy();
        spineParent.Add(anim.Object ?? new SceneObject("Drawing") { anim });
        anim.Completed += End;
        foreach (var figure in (Figure[])[anim, animBlackAndWhite])
        {
            figure.Clear();
            figure.Play("animation");
        }
        SoundManager.Instance?.PlayLetterMusic();
        BlackBar.Current?.StepAside();
        if (SkipButton.Current is { } skip)
        {
            skip.Skipped += Hide;
            skip.Show();
        }
        CallAfter(VoiceAfter, subtitlePlayer.Play);
        foreach (var (sentence, mood) in SubRipParser.Parse(subtitlePlayer.Subtitle).Zip(moods))
            CallAfter(VoiceAfter + (float)sentence.StartTime.TotalSeconds + SmileAfter, () => maru.Skin = People.MaruLooks(mood));
        CallAfter(Length - 0.35f, () => effect.HideAnim());            // she goes down with the letter
    }

    void End(Track track) => Hide();

    public override void Hide()
    {
        if (!IsShow)
            return;
        subtitlePlayer.Stop();
        SkipButton.Current?.Skipped -= Hide;
        SkipButton.Current?.Hide();
        base.Hide();
        SoundManager.Instance?.PlayHomeBGM();
        BlackBar.Current?.ComeBack();
        maru.Skin = People.MaruLooks(People.Happy);         // while she fades, her own face would show through any other
        Object.Add(sheet.Object);                           // out of the content, which is gone at once
        Tween.StopAll(sheet.Object);
        sheet.FadeTo(0, FadeSeconds).Then(() => Object.Destroy());
    }
}
