using System.Numerics;

namespace Tolmira.Stage;

/// <summary>The game's picture. It has the same size in every window; origin lower left.</summary>
public static class Screen
{
    public static int Width => (int)Size.X;
    public static int Height => (int)Size.Y;

    internal static Vector2 Size => RunningStage.Current.Picture;

    /// <summary>Makes the game's picture as large as on another screen, to try layouts; without a size it is the game's own again.</summary>
    public static void Pretend(int width = 0, int height = 0)
    {
        var stage = RunningStage.Current;
        stage.Picture = width > 0 && height > 0 ? new(width, height) : stage.Options.Picture;
        Canvas.FollowCamera(stage);
    }
}

/// <summary>A camera that looks along +z. When its place or size is shaken, the interface stays where it is in the picture.</summary>
public sealed class Camera : Component
{
    internal const float UsualSize = 6.75f;

    /// <summary>The oldest active camera, the only one that draws.</summary>
    public static Camera? Main => RunningStage.Current.Census.Of<Camera>().First();

    /// <summary>Half the visible height in world units.</summary>
    public float Size
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Object != null) Canvas.FollowCamera(Object.Stage);
        }
    } = UsualSize;
    public Color Back { get; set; }

    internal override void Joined() => Object.CarriesCamera = true;
    internal override void WhenShown() => Canvas.FollowCamera(Object.Stage);
    internal override void WhenHidden() => Canvas.FollowCamera(Object.Stage);

    /// <summary>The point of the world, at the given z, that the game's picture shows at a place in pixels.</summary>
    public Vector3 ToWorld(Vector2 screen, float z = 0)
    {
        var picture = Screen.Size;
        var at = Object.Position;
        var perPixel = 2 * Size / picture.Y;
        return new(at.X + (screen.X - picture.X / 2) * perPixel, at.Y + (screen.Y - picture.Y / 2) * perPixel, z);
    }

    public Vector2 ToScreen(Vector3 world) => Vector2.Transform(new(world.X, world.Y), View(this));

    /// <summary>The way from the world's axes to the pixels of the picture; without a camera, as if one stood at the origin.</summary>
    internal static Matrix3x2 View(Camera? camera)
    {
        var picture = Screen.Size;
        var scale = picture.Y / (2 * (camera?.Size ?? UsualSize));
        var at = camera?.Object.Position ?? default;
        return new(scale, 0, 0, scale, picture.X / 2 - at.X * scale, picture.Y / 2 - at.Y * scale);
    }
}
