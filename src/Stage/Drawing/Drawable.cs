using System.Numerics;

namespace Tolmira.Stage;

public enum Blend { Normal, Add }

/// <summary>How pixels are mixed with what lies behind. Shared by whoever looks alike.</summary>
public sealed class Material(string name)
{
    public string Name { get; } = name;
    public Blend Blend { get; init; }
}

/// <summary>
/// A component that shows something while its object is active. <see cref="Visible"/> is its switch;
/// <see cref="Component.Enabled"/> only stops what moves by itself.
/// </summary>
public abstract class Drawable : Component
{
    public bool Visible { get; set; } = true;
    public Material? Material { get; set; }

    /// <summary>False when the drawable would leave no trace in the picture.</summary>
    internal abstract bool Shows { get; }

    internal abstract void Draw(Brush brush);
}

/// <summary>
/// A drawable that stands in the world. The layer decides which lies in front, then <see cref="Order"/>, then z (the nearer), then age (the newer).
/// </summary>
public abstract class Renderer : Drawable
{
    string? layer;

    /// <summary>The name of the renderer's sorting layer. Null means tree order below a canvas, and "Default" elsewhere.</summary>
    public string? Layer
    {
        get => layer;
        set
        {
            if (layer == value) return;
            layer = value;
            LayerIndex = Layers.IndexOf(value);
        }
    }

    public int Order { get; set; }

    /// <summary>The colour with which all colours of this renderer are multiplied; its children keep theirs.</summary>
    public Color Tint { get; set; } = new(1, 1, 1);

    /// <summary>The upright rectangle round the renderer in the world.</summary>
    public Rect Bounds => BoundsIn(Object.Axes);

    internal int LayerIndex { get; private set; } = Layers.IndexOf(null);

    internal abstract Rect BoundsIn(Matrix3x2 axes);
}

/// <summary>Cuts everything at and below its object to a rectangle, which is upright even where the object is turned. Masks intersect.</summary>
public sealed class Mask : Component
{
    /// <summary>The object in whose axes <see cref="Area"/> is given; null stands for the mask's own object.</summary>
    public SceneObject? Frame { get; set; }

    /// <summary>
    /// The rectangle outside which the mask lets nothing be seen; null stands for the layout rectangle of the object in whose axes it is given.
    /// </summary>
    public Rect? Area { get; set; }

    internal Rect InWorld
    {
        get
        {
            var frame = Frame.Living ?? Object;
            return (Area ?? frame.Get<LayoutRect>()?.Area ?? default).In(frame.Axes);
        }
    }
}

static class Placement
{
    /// <summary>The way from an object's own axes to the world's, in the plane of the picture.</summary>
    extension(SceneObject it) { internal Matrix3x2 Axes => new(it.World.M11, it.World.M12, it.World.M21, it.World.M22, it.World.M41, it.World.M42); }

    /// <summary>What a rectangle covers in its own axes, its pivot at 0.</summary>
    extension(LayoutRect it) { internal Rect Area => new(-it.Pivot.X * it.Size.X, -it.Pivot.Y * it.Size.Y, it.Size.X, it.Size.Y); }
}
