namespace Tolmira;

/// <summary>A startled mouse that finds no other box stays in its own, if that still stands after a moment.</summary>
public class MouseMoveBackCmd(MouseModel mouse, MiceHelper miceHelper) : BaseCommand
{
    const float WAIT_TIME = 1, MOVE_ANIM_LENGTH = 0.7f;

    readonly CellModel _cell = mouse.fromCell;
    float _timeCount;
    bool _stays, _keepWild;

    public override void Start()
    {
        _cell.MouseState = MouseState.MouseMoving;
        MiceBox.LookAgain(_cell);
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        _timeCount += deltaTime;
        if (_stays)
        {
            if (_timeCount > MOVE_ANIM_LENGTH)
                Done();
            return;
        }
        if (_timeCount <= WAIT_TIME)
            return;
        _cell.MouseState = MouseState.Empty;        // from here on another hit startles it anew
        if (_cell.CanHideMice())
            Settle();
        else
            KeepWild();
    }

    public override void Done()
    {
        if (!_keepWild)
            miceHelper.RemoveWildMouse(mouse);
        base.Done();
    }

    void Settle()
    {
        (_stays, _timeCount) = (true, 0);
        if (Engine.Instance.currGridView.Living?.GetElement(_cell.element).Living is not { } box)
            return;
        box.UpdateView();
        box.ShowMouseMoveAnim("_l");
    }

    void KeepWild()
    {
        mouse.toCell = null;
        _keepWild = true;
        Done();
    }
}
