using System.Numerics;

namespace Tolmira;

/// <summary>
/// The arrow at an exit. It hangs over the edge of the board, where the camera's window would cut it off, and fades with its cell instead.
/// </summary>
public sealed class ExitMark : Component
{
    GridCamera? camera;
    GridBorder? frame;

    public required CellModel cell { get; init; }

    protected override void WhenStarted()
    {
        (camera, frame) = (GridCamera.Current, Scenes.Find<GridBorder>());
        camera?.MovingEvent += Show;
        camera?.MoveCompleteEvent += Show;
    }

    protected override void WhenDestroyed()
    {
        camera?.MovingEvent -= Show;
        camera?.MoveCompleteEvent -= Show;
    }

    void Show(Vector3 cameraPosition)
    {
        if (frame.Exists && LevelController.Current is { } play)
            Object.SetAlpha(frame.AlphaAt(Object.Parent!.ToWorld(new(cell.col, cell.row, 0)), play.boardScale));
    }
}
