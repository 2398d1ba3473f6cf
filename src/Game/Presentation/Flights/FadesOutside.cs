namespace Tolmira;

/// <summary>What flies over the edge of the board can't be seen there.</summary>
public sealed class FadesOutside : Component, IEveryFrame
{
    GridBorder? frame;

    public void EveryFrame()
    {
        if (!frame.Exists)
            frame = Scenes.Find<GridBorder>();
        if (frame.Exists && LevelController.Current is { } play)
            Object.SetAlpha(frame.AlphaAt(Object.Position, play.boardScale));
    }
}
