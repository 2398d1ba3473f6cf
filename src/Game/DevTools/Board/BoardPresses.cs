namespace Tolmira;

/// <summary>Takes the presses that would else play the level, and tells short ones from long ones.</summary>
sealed class BoardPresses(Action<CellModel> pressed, Action<CellModel> longPressed) : Component, IPointerTarget, IEveryFrame
{
    const float LongPress = 0.6f, ShownAfter = 0.15f;

    public EditorPressProgress progress = null!;

    CellModel? cell;
    float seconds;

    public PointerNews Wants => PointerNews.Down | PointerNews.Up;

    public void On(PointerNews news, Pointer pointer)
    {
        if (LevelController.Current is not { currGridView: { } board } play)
            return;
        var place = board.Object.ToLocal(Camera.Main!.ToWorld(pointer.Position));
        var under = play.CellAt(new(place.X, place.Y));
        if (news == PointerNews.Down)
        {
            (cell, seconds) = (under, 0);
            progress.Show(pointer.Position);
            progress.Hide();
        }
        else if (cell is not null && cell == under)
            End(pressed);
    }

    public void EveryFrame()
    {
        if (cell is null)
            return;
        seconds += Clock.RealDelta;
        progress.Object.Active = seconds > ShownAfter;
        progress.UpdatePrograss(seconds / LongPress);
        if (seconds >= LongPress)
            End(longPressed);
    }

    void End(Action<CellModel> tell)
    {
        progress.Hide();
        var chosen = cell!;
        cell = null;
        tell(chosen);
    }
}
