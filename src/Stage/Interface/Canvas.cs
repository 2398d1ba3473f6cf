using System.Numerics;

namespace Tolmira.Stage;

/// <summary>
/// The root of an interface. It stands in the world, before the main camera, and always fills its view; so a flight can go
/// from a cell of the board to a slot of the interface. Below it all is drawn in tree order.
/// </summary>
public sealed class Canvas : Component
{
    const float LonelyDepth = -50;              // where a canvas takes the camera to be when there is none
    static readonly Vector2 design = new(1920, 1080);

    /// <summary>The canvas's sorting layer. A canvas below another one is drawn apart from it when this is set.</summary>
    public string? Layer { get; set; }
    public int Order { get; set; }

    /// <summary>How far before the camera the canvas stands.</summary>
    public float Distance
    {
        get;
        set
        {
            field = value;
            Object?.Moved();
        }
    } = 5;

    /// <summary>
    /// By which side the canvas fits the picture: 0 makes it 1920 units wide, 1 makes it 1080 units high; a picture of 16:9 is both.
    /// </summary>
    public float Match
    {
        get;
        set
        {
            field = value;
            Object?.Moved();
        }
    }

    /// <summary>Whether this is the topmost canvas, which fills the view; one below another stands where its object stands.</summary>
    internal bool FillsView
    {
        get
        {
            for (var above = Object.Parent; above != null; above = above.Parent)
                if (above.Canvas != null) return false;
            return true;
        }
    }

    internal Vector2 Size => Screen.Size / PixelsPerUnit;

    /// <summary>Where the middle of the canvas is in the world, and how large one of its units is.</summary>
    internal (Vector3 Middle, float Unit) Stand
    {
        get
        {
            var camera = Camera.Main;
            var at = camera?.Object.Position ?? new(0, 0, LonelyDepth);
            var unit = 2 * (camera?.Size ?? Camera.UsualSize) / Screen.Size.Y * PixelsPerUnit;
            return (at + new Vector3(0, 0, Distance), unit);
        }
    }

    internal override void Joined()
    {
        Object.Canvas = this;
        Object.Moved();
    }

    /// <summary>Finds the camera again, of which a canvas hears nothing while it is off.</summary>
    internal override void TurnedOn() => Object.Moved();

    /// <summary>Lets all canvases follow the main camera, which has changed, moved or zoomed.</summary>
    internal static void FollowCamera(RunningStage stage)
    {
        var all = stage.Census.Of<Canvas>();
        for (int i = 0, count = all.Settle(); i < count; i++) all[i]?.Object.Moved();
    }

    float PixelsPerUnit
    {
        get
        {
            var ratio = Screen.Size / design;
            return ratio.X == ratio.Y ? ratio.X : MathF.Pow(ratio.X, 1 - Match) * MathF.Pow(ratio.Y, Match);
        }
    }
}

/// <summary>Multiplies the alpha of everything at and below its object, figures and particles too.</summary>
public sealed class FadeGroup : Component { public float Alpha { get; set; } = 1; }
