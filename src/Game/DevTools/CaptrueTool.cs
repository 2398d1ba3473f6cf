namespace Tolmira;

/// <summary>
/// Under --dev the A key takes a picture of what is seen, in a level of every part of its board. The pictures lie in the folder "Test" of the
/// player's data.
/// </summary>
public sealed class CaptrueTool : Component
{
    static readonly StageLocal<CaptrueTool?> running = new();

    /// <summary>Takes the pictures, unless others are being taken.</summary>
    public static void Capture()
    {
        if (!running.Value.Exists)
            running.Value = new SceneObject("Capture").Add(new CaptrueTool());
    }

    protected override void WhenStarted() => StartRoutine(CaptureOrginalPic());

    IEnumerator<Wait> CaptureOrginalPic()
    {
        if (GridCamera.Current is not { } camera)
            Save("");
        else
        {
            var here = LevelController.Current!.level.currentGrid.cameraInfo.curCameraTarget;
            while (camera.UpdateForScreenShot() is { } part)
            {
                yield return Wait.Until(() => !camera.isMoving);
                Save(part == 0 ? "" : $"-{part}");
                yield return Wait.Frame;
            }
            camera.LookAt(here, true);
        }
        Object.Destroy();
    }

    static void Save(string part)
    {
        var name = Clock.Local.ToString("G").Replace('/', '-').Replace(' ', '-').Replace(':', '-');
        var path = Path.Combine(Directory.CreateDirectory(Path.Combine(Desktop.DataFolder, "Test")).FullName, $"{name}{part}.png");
        RunningStage.Current.SavePicture(path);
        Log.Write(LogKind.Info, $"A picture was taken: {path}");
    }
}
