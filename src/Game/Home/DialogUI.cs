using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A speech bubble: a short line that follows its speaker, and leaves after a while or when the speaker goes out of sight.</summary>
public class DialogUI : Component, IAfterFrame
{
    const float PopSeconds = 0.2f, StaysFor = 5, Aside = 215, TailAside = 26, Foot = 23, Height = 170, Margins = 78;
    const float WordsWide = 500, WordsY = 4, PictureSize = 112, BesidePicture = 16;

    /// <summary>Distances from the middle of the screen: to its sides, to its top, and to the lower edge of the counters when they are in.</summary>
    const float SideEdge = 960, UpperEdge = 540, Counters = 405;

    /// <summary>
    /// How far from the middle of the screen the bubble's sheet may reach, and its tail, which has to hang below the straight part of the sheet.
    /// </summary>
    const float SheetEnds = 944, TailEnds = 860;

    /// <summary>How near to the middle of the screen the buttons at the left come when they are in, and how high they reach.</summary>
    const float ButtonsEnd = 755, ButtonsTop = 45;

    public Text dialogTxt = null!;

    /// <summary>The point of the house that the bubble follows, and how far from that point the bubble hangs.</summary>
    public SceneObject? target;
    public float diffX, diffY;

    /// <summary>The other speech bubble, which closes as soon as this one speaks: two would cover each other.</summary>
    public DialogUI? other;

    LayoutRect sheet = null!, tail = null!, words = null!;
    Image picture = null!;
    Routine? hiding;
    float side;

    public static SceneObject Layout(out DialogUI dialog)
    {
        dialog = new();
        return Box("Dialog", 0, 0,
            Picture("ui/speech", 560, Height,
                Words("", 35, width: WordsWide).At(0, WordsY).Take(out dialog.dialogTxt).Take(out dialog.words),
                Picture("ui/star", PictureSize).At((PictureSize - WordsWide) / 2, WordsY).Take(out dialog.picture).Hidden())
                .At(Aside, Foot + Height / 2).Take(out dialog.sheet),
            Picture("ui/speech-tail", 60, 45).At(TailAside, 22).Take(out dialog.tail)).With(dialog).Hidden();
    }

    /// <summary>Says a line, unless the speaker is out of sight.</summary>
    /// <param name="about">The bubble leans away from what is spoken of, otherwise to the middle of the screen: there is room for it.</param>
    /// <param name="image">The picture beside the words; empty for none.</param>
    /// <param name="mood">The face that Maru makes until the bubble leaves. Her neighbours have but one.</param>
    /// <returns>Whether anything was said.</returns>
    public bool SetDialog(string dialog, Vector3? about = null, string image = "", string mood = People.Happy)
    {
        var (speaker, middle) = (target.Living?.Position.X, (Camera.Main?.Object.Position.X ?? 0) + diffX);
        var isSeen = about is { } thing && LeanTo(speaker < thing.X ? -1 : 1) || LeanTo(speaker > middle ? -1 : 1);
        if (!isSeen)
            return false;
        if (other is { Object.Active: true })
            other.HideDialog();
        hiding?.Stop();
        Tween.StopAll(Object);                      // a bubble that is just closing would take the new line with it
        Object.Active = true;
        Object.LocalScale = Vector3.Zero;
        Object.ScaleTo(Vector3.One, PopSeconds).With(Ease.OutBack);
        ShowPicture(image);
        Face(mood);
        dialogTxt.Value = dialog;
        var height = Math.Max(Height, dialogTxt.Needs.Y + Margins);             // a third line needs more room
        (sheet.SizeOffset, sheet.Anchored) = (sheet.SizeOffset with { Y = height }, sheet.Anchored with { Y = Foot + height / 2 });
        hiding = CallAfter(StaysFor, HideDialog);
        return true;
    }

    /// <summary>Shows the picture beside the words, which make room for it; none for an empty name.</summary>
    void ShowPicture(string image)
    {
        picture.Object.Active = image != "";
        if (picture.Object.Active)
            picture.Sprite = Assets.Sprite(image);
        var room = picture.Object.Active ? PictureSize + BesidePicture : 0;
        (words.SizeOffset, words.Anchored) = (words.SizeOffset with { X = WordsWide - room }, new(room / 2, WordsY));
    }

    /// <param name="mouth">Where the speaker's mouth is, counted from the speaker's own place.</param>
    public void SetDialog(string dialog, SceneObject speaker, Vector2 mouth, Vector3? about = null)
    {
        (target, diffX, diffY) = (speaker, mouth.X, mouth.Y);
        SetDialog(dialog, about);
    }

    /// <summary>Closes the bubble, unless somebody else has begun to speak in it.</summary>
    public void HideDialog(SceneObject speaker)
    {
        if (target == speaker && Object.Active)
            HideDialog();
    }

    public void HideDialog()
    {
        hiding?.Stop();
        Face(People.Happy);
        Object.ScaleTo(Vector3.Zero, PopSeconds).With(Ease.InBack).Then(() => Object.Active = false);
    }

    void Face(string mood) => target.Living?.Get<Figure>()?.Skin = mood;

    public void AfterFrame()
    {
        if (!Follow() && hiding is { Running: true })
            HideDialog();
    }

    /// <summary>Moves the bubble to its speaker, but keeps all of it on the screen and below the counters at the top.</summary>
    /// <returns>Whether the speaker's mouth is in sight.</returns>
    bool Follow()
    {
        if (!target.Exists)
            return true;
        Object.Position = target.Position + new Vector3(diffX * side, diffY, 0);
        var (mouth, highest) = (Object.LocalPosition, Math.Min(UpperEdge, Counters + (HomeUI.Current?.groupTop.SizeOffset.Y ?? 0) / 2));
        var (x, farthest) = (Math.Clamp(mouth.X, -TailEnds, TailEnds), SheetEnds - sheet.SizeOffset.X / 2);
        Object.LocalPosition = mouth with { X = x, Y = Math.Min(mouth.Y, highest - Foot - sheet.SizeOffset.Y) };
        // Where the buttons at the left would hide it, the sheet makes way, as far as its tail allows. It slides there as it sinks past them.
        var room = ButtonsEnd + (HomeUI.Current?.groupCenter.SizeOffset.X ?? 0) + 4 * Math.Max(0, Object.LocalPosition.Y + Foot - ButtonsTop);
        var leftmost = sheet.SizeOffset.X / 2 - Math.Clamp(room, SheetEnds - TailEnds - x, SheetEnds);
        sheet.Anchored = sheet.Anchored with { X = Math.Clamp(x + Aside * side, leftmost, farthest) - x };
        // Maru is tall: a bubble that hangs lower than her mouth is still beside her. Next to anybody else it would point at a neighbour.
        var top = this == HomeUI.Current?.dialogUI ? UpperEdge : highest;
        return MathF.Abs(mouth.X) < SideEdge && mouth.Y > -UpperEdge && mouth.Y < top;
    }

    /// <summary>Lets the bubble lean to one side for the whole line, wherever the camera goes meanwhile.</summary>
    /// <returns>Whether the speaker's mouth is in sight.</returns>
    bool LeanTo(float side)
    {
        this.side = side;
        tail.Anchored = tail.Anchored with { X = TailAside * side };
        return Follow();
    }
}
