namespace Tolmira;

/// <summary>Takes the presses that would else play the level, and tells short ones from long ones.</summary>
sealed class BoardPresses(Action<CellModel> pressed, Action<CellModel> longPressed) : Component, IPointerTarget, IEveryFrame
{
    const float LongPress = 0.6f, ShownAfter = 0.15f;

    CellModel? cell;
    float seconds;

    public PointerNews Wants => PointerNews.Down | PointerNews.Up;

    static EditorPressProgress Progress => EditorPressProgress.Current!;

    public void On(PointerNews news, Pointer pointer)
    {
        if (LevelController.Current is not { currGridView: { } board } play)
            return;
        var place = board.Object.ToLocal(Camera.Main!.ToWorld(pointer.Position));
        var under = play.CellAt(new(place.X, place.Y));
        if (news == PointerNews.Down)
        {
            (cell, seconds) = (under, 0);
            Progress.Show(pointer.Position);
            Progress.Hide();
        }
        else if (cell is not null && cell == under)
            End(pressed);
    }

    public void EveryFrame()
    {
        if (cell is null)
            return;
        seconds += Clock.RealDelta;
        Progress.Object.Active = seconds > ShownAfter;
        Progress.UpdatePrograss(seconds / LongPress);
        if (seconds >= LongPress)
            End(longPressed);
    }

    void End(Action<CellModel> tell)
    {
        Progress.Hide();
        var chosen = cell!;
        cell = null;
        tell(chosen);
    }
}
