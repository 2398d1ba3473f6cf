namespace Tolmira;

/// <summary>Tells when the picture turns between portrait and landscape. On a desktop it is always landscape.</summary>
public class DeviceOrientationInfo : Component, IEveryFrame
{
    static readonly StageLocal<DeviceOrientationInfo?> instance = new();

    /// <summary>The one watcher of the picture's orientation: the last that was created, or else one made on first use and kept.</summary>
    public static DeviceOrientationInfo Instance
    {
        get
        {
            if (instance.Value.Exists)
                return instance.Value;
            if (Scenes.Find<DeviceOrientationInfo>() is { } found)
                return instance.Value = found;
            var watcher = new SceneObject(nameof(DeviceOrientationInfo));
            watcher.Keep();
            return watcher.Add(new DeviceOrientationInfo());
        }
    }

    public bool isLandscape { get; private set; }

    /// <summary>Raised when the picture has turned; true means to landscape.</summary>
    public event Action<bool>? orientationChanged;

    static bool IsWide => Screen.Width >= Screen.Height;

    protected override void WhenCreated() => (instance.Value, isLandscape) = (this, IsWide);

    public void EveryFrame()
    {
        if (isLandscape == IsWide)
            return;
        isLandscape = IsWide;
        orientationChanged?.Invoke(isLandscape);
    }
}
