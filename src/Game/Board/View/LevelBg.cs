using System.Numerics;

namespace Tolmira;

/// <summary>Puts the background of the level that is about to be played under its object.</summary>
public class LevelBgCreater : Component
{
    public const string PATH_NORMAL_BG = "Level/Bg/LevelBg";
    public const string PATH_BEACH_ACTIVITY_BG = "Assets/Art/AbResources/Activity/BeachPartyEvent/LevelBg/LevelBg";

    protected override void WhenCreated()
    {
        var beach = GameManager.Instance.CurrLevelStatus is { IsBeachActivityLevel: true };
        if (AssetUtility.InstantiatePrefab(beach ? PATH_BEACH_ACTIVITY_BG : PATH_NORMAL_BG) is not { } background)
            return;
        Object.Add(background);
        background.LocalPosition = Vector3.Zero;
        background.LocalScale = Vector3.One;
        background.Rotation = Quaternion.Identity;
    }
}

/// <summary>Something that is fitted to the camera's view, and again whenever that changes.</summary>
public abstract class FitsCamera : Component
{
    protected override void WhenCreated() => EventManager.RegisterEvent<Camera>(CameraAdapter.CAMERA_ADAPTOR_SIZE_CHANGED, Adapt);

    protected override void WhenDestroyed() => EventManager.UnregisterEvent<Camera>(CameraAdapter.CAMERA_ADAPTOR_SIZE_CHANGED, Adapt);

    public abstract void Adapt(Camera? camera);

    protected static float ScreenRatio => (float)Screen.Width / Screen.Height;
}

/// <summary>Shows one of its backgrounds, and keeps decorations in the corners of the picture.</summary>
public class LevelBgAdapter : FitsCamera
{
    const float DESIGN_SCREEN_RATIO = 1.7777778f, LONGEST_SCREEN_RATIO = 2.1653333f, SHORTEST_SCREEN_RATION = 1.3333334f;

    /// <summary>The backgrounds to choose from: one of them is shown, by chance, whenever the view changes.</summary>
    public SceneObject[] bgs = [];

    public LevelBgCorner? leftDown, rightDown, leftTop, rightTop;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Adapt(Camera.Main);
    }

    public override void Adapt(Camera? camera)
    {
        var chosen = TolmiraFastRandom.Looks.Next(bgs.Length);
        for (var i = 0; i < bgs.Length; i++)
            bgs[i].Active = i == chosen;
        if (camera is null)
            return;
        var (height, width) = (camera.Size, camera.Size * ScreenRatio);
        Place(leftDown, -width, -height);
        Place(rightDown, width, -height);
        Place(leftTop, -width, height);
        Place(rightTop, width, height);
    }

    static void Place(LevelBgCorner? corner, float x, float y)
    {
        if (corner is null)
            return;
        corner.Object.LocalPosition = new(x, y, 0);
        if (ScreenRatio > DESIGN_SCREEN_RATIO)
            corner.ApplyOffsetBaseLongest(Share(LONGEST_SCREEN_RATIO));
        else
            corner.ApplyOffsetBaseShortest(Share(SHORTEST_SCREEN_RATION));
    }

    static float Share(float extreme) => Math.Clamp((ScreenRatio - DESIGN_SCREEN_RATIO) / (extreme - DESIGN_SCREEN_RATIO), 0, 1);
}

/// <summary>How far a decoration stands from its corner on the design's screen, and on the longest and the shortest one.</summary>
public class LevelBgCorner : Component
{
    public Vector2 offsetDesignDevice, offsetLongestDevice, offsetShortestDevice;

    public void ApplyOffsetBaseLongest(float fraction) => Shift(offsetLongestDevice, fraction);

    public void ApplyOffsetBaseShortest(float fraction) => Shift(offsetShortestDevice, fraction);

    void Shift(Vector2 extreme, float fraction)
    {
        var by = Vector2.Lerp(offsetDesignDevice, extreme, fraction);
        TransformUtil.AddPositionXY(Object, by.X, by.Y);
    }
}

/// <summary>Scales a picture so that it covers the whole view.</summary>
public class BackgroundAdapter : FitsCamera
{
    public WorldImage? _sprite;

    public override void Adapt(Camera? camera)
    {
        _sprite ??= Object.Get<WorldImage>();
        if (camera is null || _sprite?.Sprite is not { } sprite || sprite.Pixels is not { Width: > 0, Height: > 0 } pixels)
            return;
        var (width, height) = (pixels.Width / sprite.PixelsPerUnit, pixels.Height / sprite.PixelsPerUnit);
        var fitsWidth = width / height <= ScreenRatio;
        Object.LocalScale = new(2 * camera.Size * (fitsWidth ? ScreenRatio / width : 1 / height));
    }
}
