namespace Tolmira;

/// <summary>
/// Takes a picture of what is seen, in a level of every part of its board, when A is pressed under --dev. The pictures lie in the folder "Test" of
/// the player's data.
/// </summary>
public sealed class CaptrueTool : Component
{
    const int ViewHeight = 1080;
    const float AsSeen = 1.6f;                  // makes pictures of 1920 × 1080 pixels in a level

    static readonly StageLocal<CaptrueTool?> running = new();

    /// <summary>The scale of the pictures: at 1 they are 100 pixels high for each unit of the camera's size.</summary>
    public float ScaleOffset { get; init; } = 1;

    /// <summary>Takes the pictures, unless others are being taken.</summary>
    public static void Begin()
    {
        if (!running.Value.Exists && CheckHeight())
            running.Value = new SceneObject("Capture").Add(new CaptrueTool { ScaleOffset = AsSeen });
    }

    /// <summary>Takes one picture of the screen, twice as wide and high when the camera sees as much as it usually does at home.</summary>
    public static void Capture()
    {
        if (!CheckHeight())
            return;
        var times = Math.Max(1, (int)MathF.Round(Camera.Main!.Size / (ViewHeight / 100f * 0.5f)));
        Save("", Screen.Width * times, Screen.Height * times);
    }

    /// <summary>Whether the view is as high as pictures need it; the log tells when it is not.</summary>
    static bool CheckHeight()
    {
        if (Screen.Height != ViewHeight)
            TolmiraDebug.LogError($"Pictures can only be taken of a view that is {ViewHeight} pixels high.");
        return Screen.Height == ViewHeight;
    }

    protected override void WhenStarted() => StartRoutine(CaptureOrginalPic());

    IEnumerator<Wait> CaptureOrginalPic()
    {
        if (GridCamera.Current is not { } camera)
            CaptrueCamera("");
        else
        {
            var here = LevelController.Current!.level.currentGrid.cameraInfo.curCameraTarget;
            var part = camera.UpdateForScreenShot();            // a small board's only point has the id 0; later 0 means the end
            do
            {
                yield return Wait.Until(() => !camera.isMoving);
                CaptrueCamera(part == 0 ? "" : $"-{part}");
                yield return Wait.Frame;
                part = camera.UpdateForScreenShot();
            }
            while (part != 0);
            camera.LookAt(here, true);
        }
        Object.Destroy();
    }

    /// <summary>Draws what the camera sees in a picture of its own size.</summary>
    void CaptrueCamera(string part)
    {
        var height = ScaleOffset * Camera.Main!.Size * 100;
        Save(part, (int)(height * Screen.Width / Screen.Height), (int)height);
    }

    static void Save(string part, int width, int height)
    {
        var name = Clock.Local.ToString("G").Replace('/', '-').Replace(' ', '-').Replace(':', '-');
        var path = Path.Combine(Directory.CreateDirectory(Path.Combine(Desktop.DataFolder, "Test")).FullName, $"{name}{part}.png");
        RunningStage.Current.SavePicture(path, width, height);
        Log.Write(LogKind.Info, $"A picture was taken: {path}");
    }
}
