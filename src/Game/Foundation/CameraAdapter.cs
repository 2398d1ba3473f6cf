using Tolmira;

namespace TolmiraKit;

/// <summary>Fits the camera of its object, so that the whole design width shows on every screen, and tells the game.</summary>
public class CameraAdapter : Component
{
    public const string CAMERA_ADAPTOR_SIZE_CHANGED = "CAMERA_ADAPTOR_SIZE_CHANGED";

    const float SizePerDesignHeight = 0.625f;       // half the height, and a quarter more for the edges

    public float pixelsPerUnit = 100;
    public float designWidth, designHeight;         // 0: nothing is fitted
    public Canvas? canvasScalerUIIngame, canvasScalerTopBar;
    public Rect cameraSize;                         // in world units; what the level and backgrounds reckon with

    Camera? mainCamera;
    DeviceOrientationInfo? orientation;

    public float designCameraSize { get; private set; }

    /// <summary>How much narrower the screen is than the design; 0 when it isn't.</summary>
    public float cameraScales => ScreenAspect < DesignAspect ? DesignAspect / ScreenAspect : 0;

    static float ScreenAspect => (float)Screen.Width / Screen.Height;
    float DesignAspect => designWidth / designHeight;

    protected override void WhenCreated()
    {
        mainCamera = Object.Get<Camera>();
        if (designWidth == 0 || designHeight == 0 || mainCamera is null)
        {
            Enabled = false;
            return;
        }
        designCameraSize = designHeight * SizePerDesignHeight / pixelsPerUnit;
        orientation = DeviceOrientationInfo.Instance;
        orientation.orientationChanged += RefreshCameraAndUI;
        RefreshCameraAndUI(orientation.isLandscape);
    }

    protected override void WhenEnabled() => RefreshCameraAndUI(orientation!.isLandscape);

    protected override void WhenDestroyed() => orientation?.orientationChanged -= RefreshCameraAndUI;

    public void RefreshCameraAndUI(bool landscape)
    {
        canvasScalerUIIngame?.Match = 0;            // 0 keeps the width of the design
        canvasScalerTopBar?.Match = 0;
        mainCamera!.Size = DesignAspect / ScreenAspect * designCameraSize;
        EventManager.ExecuteEvent(CAMERA_ADAPTOR_SIZE_CHANGED, mainCamera);
    }

    /// <summary>Keeps an object at the same distance from the edge of the picture.</summary>
    public void SetAdaptedPosBaseScreen(SceneObject t, float originalY) => TransformUtil.SetPositionY(t, designCameraSize + originalY - mainCamera!.Size);

    public float CameraSizeBaseScreen(int width, int height) =>
        (width / designWidth >= height / designHeight ? designWidth / ((float)width / height) : designHeight) / pixelsPerUnit * 0.5f;
}
