using System.Numerics;

namespace Tolmira.Stage;

/// <summary>A rectangle that can be touched, in its object's axes.</summary>
public sealed class TouchArea : Component
{
    public Vector2 Size { get; set; }
    /// <summary>The way from the object to the middle of its touch area.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>
    /// The touch area nearest to the viewer at a point of the world, of equals the newest: what stands in front hides what is behind.
    /// </summary>
    /// <param name="from">The least depth that counts. What is nearer to the viewer has less.</param>
    /// <param name="to">The greatest depth that counts.</param>
    public static TouchArea? At(Vector2 world, float from = float.NegativeInfinity, float to = float.PositiveInfinity)
    {
        var all = RunningStage.Current.Census.Of<TouchArea>();
        TouchArea? nearest = null;
        for (int i = 0, count = all.Settle(); i < count; i++)
        {
            if (all[i] is not { Enabled: true } area || !area.Covers(world)) continue;
            var depth = area.Object.Depth;
            if (depth >= from && depth <= to && (nearest is null || depth <= nearest.Object.Depth)) nearest = area;
        }
        return nearest;
    }

    bool Covers(Vector2 world)
    {
        var at = Object.ToLocal(new(world, Object.Position.Z));
        var from = Vector2.Abs(new Vector2(at.X, at.Y) - Offset) * 2;
        return from.X <= Size.X && from.Y <= Size.Y;
    }
}
