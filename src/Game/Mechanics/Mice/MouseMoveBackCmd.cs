namespace Tolmira;

/// <summary>A startled mouse that finds no other box stays in its own, if that still stands after a moment.</summary>
public class MouseMoveBackCmd(MouseModel mouse, MiceHelper miceHelper) : BaseCommand
{
    const float WAIT_TIME = 1, MOVE_ANIM_LENGTH = 0.7f;

    protected override IEnumerator<float> Play()
    {
        var cell = mouse.fromCell;
        cell.MouseState = MouseState.MouseMoving;
        MiceBox.LookAgain(cell);
        yield return WAIT_TIME;

        cell.MouseState = MouseState.Empty;         // from here on another hit startles it anew
        if (!cell.CanHideMice())
        {
            mouse.toCell = null;                    // it looks for another box once more
            yield break;
        }
        if (ViewOf(cell.element) is { } box)
        {
            box.UpdateView();
            box.ShowMouseMoveAnim("_l");
        }
        yield return MOVE_ANIM_LENGTH;
        miceHelper.RemoveWildMouse(mouse);
    }
}
