using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A speech bubble: a short line that follows its speaker and leaves after a while, or with her when she goes out of sight.</summary>
public class DialogUI : Component, IAfterFrame
{
    const float PopSeconds = 0.2f, StaysFor = 5, Aside = 215, TailAside = 26, Foot = 23, Height = 170, Margins = 78;

    /// <summary>From the middle of the screen: its edges, and the lower one of the counters at the top when they are in.</summary>
    const float SideEdge = 960, UpperEdge = 540, Counters = 405;

    public Text dialogTxt = null!;

    /// <summary>The point of the house that the bubble follows, and how far from it.</summary>
    public SceneObject? target;
    public float diffX, diffY;

    /// <summary>Falls silent as soon as this one speaks: two bubbles would cover each other.</summary>
    public DialogUI? other;

    LayoutRect sheet = null!, tail = null!;
    Routine? hiding;
    float side;

    public static SceneObject Layout(out DialogUI dialog)
    {
        dialog = new();
        return Box("Dialog", 0, 0,
            Picture("ui/speech", 560, Height, Words("", 35, width: 500).At(0, 4).Take(out dialog.dialogTxt))
                .At(Aside, Foot + Height / 2).Take(out dialog.sheet),
            Picture("ui/speech-tail", 60, 45).At(TailAside, 22).Take(out dialog.tail)).With(dialog).Hidden();
    }

    /// <summary>Who isn't seen keeps quiet.</summary>
    public void SetDialog(string dialog)
    {
        if (!Follow())
            return;
        if (other is { Object.Active: true })
            other.HideDialog();
        hiding?.Stop();
        Tween.StopAll(Object);                      // one that leaves would take the new line with it
        Object.Active = true;
        Object.LocalScale = Vector3.Zero;
        Object.ScaleTo(Vector3.One, PopSeconds).With(Ease.OutBack);
        dialogTxt.Value = dialog;
        var height = Math.Max(Height, dialogTxt.Needs.Y + Margins);             // a third line needs more room
        (sheet.SizeOffset, sheet.Anchored) = (sheet.SizeOffset with { Y = height }, sheet.Anchored with { Y = Foot + height / 2 });
        hiding = CallAfter(StaysFor, HideDialog);
    }

    /// <param name="mouth">Seen from the speaker.</param>
    public void SetDialog(string dialog, SceneObject speaker, Vector2 mouth)
    {
        (target, diffX, diffY) = (speaker, mouth.X, mouth.Y);
        SetDialog(dialog);
    }

    /// <summary>Unless somebody else has begun to speak.</summary>
    public void HideDialog(SceneObject speaker)
    {
        if (target == speaker && Object.Active)
            HideDialog();
    }

    public void HideDialog()
    {
        hiding?.Stop();
        Object.ScaleTo(Vector3.Zero, PopSeconds).With(Ease.InBack).Then(() => Object.Active = false);
    }

    public void AfterFrame()
    {
        if (!Follow() && hiding is { Running: true })
            HideDialog();
    }

    /// <summary>The counters at the top never cover the words.</summary>
    /// <returns>Whether the speaker's mouth is in sight.</returns>
    bool Follow()
    {
        if (!target.Exists)
            return true;
        LeanTo(target.Position.X > (Camera.Main?.Object.Position.X ?? 0) + diffX ? -1 : 1);
        Object.Position = target.Position + new Vector3(diffX * side, diffY, 0);
        var (mouth, highest) = (Object.LocalPosition, Math.Min(UpperEdge, Counters + (HomeUI.Current?.groupTop.SizeOffset.Y ?? 0) / 2));
        Object.LocalPosition = mouth with { Y = Math.Min(mouth.Y, highest - Foot - sheet.SizeOffset.Y) };
        return MathF.Abs(mouth.X) < SideEdge && mouth.Y > -UpperEdge && mouth.Y < highest;
    }

    /// <summary>Towards the middle of the screen, where there is room for it.</summary>
    void LeanTo(float side)
    {
        if (this.side == side)
            return;
        this.side = side;
        sheet.Anchored = sheet.Anchored with { X = Aside * side };
        tail.Anchored = tail.Anchored with { X = TailAside * side };
        tail.Object.LocalScale = new(side, 1, 1);
    }
}
