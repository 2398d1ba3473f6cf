using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The decorator's speech bubble: a short line that follows her and leaves after a while.</summary>
public class DialogUI : Component, IAfterFrame
{
    const float PopSeconds = 0.2f, StaysFor = 5;

    public Text dialogTxt = null!;

    /// <summary>The point of the house that the bubble follows, and how far from it.</summary>
    public SceneObject? target;
    public float diffX, diffY;

    Routine? hiding;

    public static SceneObject Layout(out DialogUI dialog)
    {
        dialog = new();
        return Box("Dialog", 0, 0,
            Picture("ui/speech", 560, 170, Words("", 35, width: 500).At(0, 4).Take(out dialog.dialogTxt)).At(250, 96)).With(dialog).Hidden();
    }

    public void SetDialog(string dialog)
    {
        hiding?.Stop();
        Tween.StopAll(Object);                      // one that leaves would take the new line with it
        Object.Active = true;
        Object.LocalScale = Vector3.Zero;
        Object.ScaleTo(Vector3.One, PopSeconds).With(Ease.OutBack);
        dialogTxt.Value = dialog;
        hiding = CallAfter(StaysFor, HideDialog);
    }

    public void HideDialog() => Object.ScaleTo(Vector3.Zero, PopSeconds).With(Ease.InBack).Then(() => Object.Active = false);

    public void AfterFrame()
    {
        if (target.Exists)
            Object.Position = target.Position + new Vector3(diffX, diffY, 0);
    }
}
