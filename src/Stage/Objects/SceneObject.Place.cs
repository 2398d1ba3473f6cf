using System.Numerics;

namespace Tolmira.Stage;

/// <summary>Where an object stands. World values are computed when they are read after a change.</summary>
public sealed partial class SceneObject
{
    Vector3 position;
    Quaternion rotation = Quaternion.Identity;
    Vector3 scale = Vector3.One;

    Matrix4x4 world;                    // valid only while placed is set
    Quaternion worldRotation;
    double depth;                       // z of the world: neighbouring cells differ by less than floats would keep
    bool placed;                        // world is up to date; never true below an object whose own is false

    // What may rule over the place: its own rectangle, a parent's row, and a canvas that fills the view.
    internal LayoutRect? Layout;
    internal Lineup? Lineup;
    internal Canvas? Canvas;
    internal bool CarriesCamera;

    /// <summary>The place seen from the parent: x right, y up, z away from the viewer. <see cref="Position"/> is the one in the world.</summary>
    public Vector3 LocalPosition
    {
        get
        {
            if (active && Parent?.Lineup is { } row) return new(row.PlaceOf(this), position.Z);
            return Layout is null ? position : new(Layout.Origin + Layout.Anchored, position.Z);
        }
        set
        {
            if (Layout != null) Layout.Anchored = new Vector2(value.X, value.Y) - Layout.Origin;
            if (position == value) return;
            position = value;
            Moved();
        }
    }

    public Vector3 Position
    {
        get
        {
            Place();
            return new(world.M41, world.M42, (float)depth);
        }
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    public Quaternion LocalRotation
    {
        get => rotation;
        set
        {
            if (rotation == value) return;
            rotation = value;
            Moved();
        }
    }

    public Quaternion Rotation
    {
        get
        {
            Place();
            return worldRotation;
        }
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>The object's turn seen from its parent, in degrees, read back as 0 to 360; positive ones about z turn counter-clockwise.</summary>
    public Vector3 LocalAngles
    {
        get => Turn.Degrees(rotation);
        set => LocalRotation = Turn.From(value);
    }

    public Vector3 LocalScale
    {
        get => scale;
        set
        {
            if (scale == value) return;
            scale = value;
            Moved();
        }
    }

    public Vector3 ToWorld(Vector3 local)
    {
        Place();
        var at = Vector3.Transform(local, world);
        return at with { Z = (float)(depth + local.X * (double)world.M13 + local.Y * (double)world.M23 + local.Z * (double)world.M33) };
    }

    /// <summary>A point of the world in this object's axes; 0 along an axis of scale 0.</summary>
    public Vector3 ToLocal(Vector3 point)
    {
        if (Canvas is { FillsView: true })
        {
            var (middle, unit) = Canvas.Stand;
            return (point - middle) / unit;
        }
        if (Parent != null) point = Parent.ToLocal(point);
        var turned = Vector3.Transform(point - LocalPosition, Quaternion.Conjugate(rotation));
        return new(Share(turned.X, scale.X), Share(turned.Y, scale.Y), Share(turned.Z, scale.Z));

        static float Share(float length, float scale) => scale == 0 ? 0 : length / scale;
    }

    /// <summary>The way from the object's own axes to the world's, for points written as rows.</summary>
    internal ref readonly Matrix4x4 World
    {
        get
        {
            Place();
            return ref world;
        }
    }

    internal double Depth
    {
        get
        {
            Place();
            return depth;
        }
    }

    /// <summary>Forgets the world values of the object and of all below it, to be computed anew.</summary>
    internal void Moved()
    {
        if (!placed) return;
        placed = false;
        foreach (var child in children) child.Moved();
        if (CarriesCamera) Canvas.FollowCamera(Stage);
    }

    /// <summary>Called when the object's children have changed in number, order or activity.</summary>
    internal void Rearranged()
    {
        if (Lineup is null) return;
        foreach (var child in children) child.Moved();
    }

    internal Vector2 PlainPosition => new(position.X, position.Y);

    Vector3 WorldScale =>
        Canvas is { FillsView: true } ? new(Canvas.Stand.Unit)
        : Parent is null ? scale
        : Parent.WorldScale * scale;

    void PlaceInWorld(Vector3 at, Quaternion turn, Vector3 size)
    {
        Position = at;
        Rotation = turn;
        var around = Parent?.WorldScale ?? Vector3.One;
        LocalScale = new(Share(size.X, around.X, scale.X), Share(size.Y, around.Y, scale.Y), Share(size.Z, around.Z, scale.Z));

        static float Share(float size, float around, float own) => around == 0 ? own : size / around;
    }

    void Place()
    {
        if (placed) return;
        if (Canvas is { FillsView: true }) PlaceBeforeCamera();
        else PlaceBelow(Parent, LocalPosition);
        placed = true;
    }

    void PlaceBelow(SceneObject? parent, Vector3 at)
    {
        world = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation);
        world.Translation = at;
        worldRotation = rotation;
        depth = at.Z;
        if (parent is null) return;
        parent.Place();
        ref readonly var around = ref parent.world;
        world *= around;
        worldRotation = parent.worldRotation * rotation;
        depth = parent.depth + at.X * (double)around.M13 + at.Y * (double)around.M23 + at.Z * (double)around.M33;
    }

    void PlaceBeforeCamera()
    {
        var (middle, unit) = Canvas!.Stand;
        world = Matrix4x4.CreateScale(unit);
        world.Translation = middle;
        worldRotation = Quaternion.Identity;
        depth = middle.Z;
    }
}

/// <summary>Makes rotations from angles in degrees, applied about z, then x, then y, and reads them back.</summary>
public static class Turn
{
    public static Quaternion From(Vector3 degrees)
    {
        var half = degrees * (MathF.PI / 360);
        var z = new Quaternion(0, 0, MathF.Sin(half.Z), MathF.Cos(half.Z));
        if (degrees is { X: 0, Y: 0 }) return z;
        var x = new Quaternion(MathF.Sin(half.X), 0, 0, MathF.Cos(half.X));
        var y = new Quaternion(0, MathF.Sin(half.Y), 0, MathF.Cos(half.Y));
        return y * x * z;
    }

    /// <summary>The angles about x, y and z, each from 0 up to 360.</summary>
    public static Vector3 Degrees(Quaternion turn)
    {
        var (x, y, z, w) = (turn.X, turn.Y, turn.Z, turn.W);
        var sine = 2 * (w * x - y * z);
        if (MathF.Abs(sine) > 0.99999f)                         // straight up or down: y and z turn about the same axis
            return new(Full(MathF.CopySign(MathF.PI / 2, sine)), Full(2 * MathF.Atan2(y, w)), 0);
        return new(
            Full(MathF.Asin(sine)),
            Full(MathF.Atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y))),
            Full(MathF.Atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z))));

        static float Full(float radians)
        {
            var degrees = radians * (180 / MathF.PI);
            return degrees < 0 ? (degrees + 360) % 360 : degrees;
        }
    }

    /// <summary>Turns one rotation towards another by at most so many degrees, and never beyond it.</summary>
    public static Quaternion Towards(Quaternion from, Quaternion to, float most)
    {
        var between = 2 * MathF.Acos(Math.Min(1, MathF.Abs(Quaternion.Dot(from, to)))) * (180 / MathF.PI);
        return between <= most || between == 0 ? to : Quaternion.Slerp(from, to, most / between);
    }
}
