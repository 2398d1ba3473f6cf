namespace Tolmira;

/// <summary>A board larger than its window, seen as a whole: the camera steps back, and the frame goes round all of it.</summary>
sealed class WholeBoard
{
    const float Margin = 2, SidesOfTools = 1.6f;        // cells round the board; the tools cover a good part of the picture's width

    GridBorder? frame;
    SceneObject? whole;
    float cameraSize;

    public void Switch(LevelController play)
    {
        var camera = Camera.Main!;
        if (whole.Exists)
        {
            whole.Destroy();
            frame!.Object.Active = true;
            camera.Size = cameraSize;
            play.gridCamera.LookAt(play.level.currentGrid.cameraInfo.curCameraTarget, immediately: true);
            return;
        }
        frame = Scenes.Find<GridBorder>()!;
        (cameraSize, frame.Object.Active) = (camera.Size, false);
        frame.Object.Parent!.Add(whole = new("Whole frame", frame.Object.LocalPosition)
        {
            new GridBorderFixed { borderTexture = frame.borderTexture, shadowTexture = frame.shadowTexture, window = frame.window },
        });
        var range = play.level.currentGrid.range;
        camera.Size = play.boardScale / 2 * Math.Max(range.rowSpan + Margin, (range.colSpan + Margin) * SidesOfTools * Screen.Height / Screen.Width);
        play.gridCamera.cameraHolder.Position = new(play.boardScale * (range.colSpan - 1) / 2, play.boardScale * (range.rowSpan - 1) / 2, 0);
    }
}
