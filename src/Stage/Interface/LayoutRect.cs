using System.Numerics;

namespace Tolmira.Stage;

/// <summary>
/// The rectangle of an interface object, held by anchors in that of its parent. A parent without one counts as a point, the topmost canvas as the
/// whole view. Places and sizes are right whenever they are read: there is no layout pass to wait for.
/// </summary>
public sealed class LayoutRect : Component
{
    static readonly Vector2 middle = new(0.5f);

    /// <summary>The lower left anchor, 0 to 1 in the parent's rectangle; <see cref="AnchorHigh"/> is the upper right one.</summary>
    public Vector2 AnchorLow { get; set => Set(ref field, value); } = middle;
    public Vector2 AnchorHigh { get; set => Set(ref field, value); } = middle;
    /// <summary>The point by which the rectangle hangs and about which it turns, 0 to 1 from its own lower left.</summary>
    public Vector2 Pivot { get; set => Set(ref field, value); } = middle;
    /// <summary>The pivot's place, seen from the anchors. The object's local x and y are the same place seen from the parent.</summary>
    public Vector2 Anchored { get; set => Set(ref field, value); }
    /// <summary>How much larger the rectangle is than the span of its anchors.</summary>
    public Vector2 SizeOffset { get; set => Set(ref field, value); }

    public Vector2 Size => Object?.Canvas is { FillsView: true } canvas ? canvas.Size : RoomAbove.Size * (AnchorHigh - AnchorLow) + SizeOffset;

    /// <summary>Makes the rectangle fill that of its parent.</summary>
    public void Stretch()
    {
        AnchorLow = Anchored = SizeOffset = Vector2.Zero;
        AnchorHigh = Vector2.One;
    }

    /// <summary>Where <see cref="Anchored"/> counts from, in the parent's axes.</summary>
    internal Vector2 Origin
    {
        get
        {
            var (size, pivot) = RoomAbove;
            return size == Vector2.Zero ? size : size * (AnchorLow + (AnchorHigh - AnchorLow) * Pivot - pivot);
        }
    }

    internal override void Joined()
    {
        if (Anchored == Vector2.Zero) Anchored = Object.PlainPosition;       // the place the object was made with
        Object.Layout = this;
        Object.Moved();
    }

    (Vector2 Size, Vector2 Pivot) RoomAbove =>
        Object?.Parent is not { } parent ? default
        : parent.Layout is { } rect ? (rect.Size, rect.Pivot)
        : parent.Canvas is { FillsView: true } canvas ? (canvas.Size, middle)
        : default;

    void Set(ref Vector2 mine, Vector2 value)
    {
        if (mine == value) return;
        mine = value;
        Object?.Moved();
    }
}

/// <summary>Sets its active children in a row: number i stands at i times the step, whatever else is written to its place.</summary>
public sealed class Lineup : Component
{
    public Vector2 Step
    {
        get;
        set
        {
            field = value;
            Object?.Rearranged();
        }
    }

    internal override void Joined()
    {
        Object.Lineup = this;
        Object.Rearranged();
    }

    internal Vector2 PlaceOf(SceneObject child)
    {
        var number = 0;
        foreach (var one in Object)
        {
            if (one == child) break;
            if (one.Active) number++;
        }
        return Step * number;
    }
}
