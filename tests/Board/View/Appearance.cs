using System.Numerics;

namespace Tolmira.Tests;

/// <summary>Checks that a piece at rest looks like one made afresh from its model, whatever it has been through.</summary>
static class Appearance
{
    const float Long = 60, Near = 0.02f;

    /// <summary>How the view differs from one made afresh from its model; null when it doesn't.</summary>
    public static string? Fault(ItemView view)
    {
        if (view.model is ElementModel { type: ElementType.Door or ElementType.TrainCarriage })
            return null;                    // the padlocks that are left hang where they were, and carriages stand as they have come
        ItemView fresh = view.model is ObstacleModel cover ? AssetUtility.CreateObstacle(cover) : AssetUtility.CreateElement((ElementModel)view.model);
        var (now, then) = (view.anim?.Current(), fresh.anim?.Current());
        fresh.anim?.Advance(then is { Loops: true } ? now?.Time - then.Time ?? 0 : Long);
        var looksAlike = Endless(now) == Endless(then) && Drawn(view).SequenceEqual(Drawn(fresh), new Nearly());
        fresh.Object.Destroy();
        return looksAlike ? null : $"{view.model} wears {view.anim?.Skin} and plays {now?.Name}, a new one {fresh.anim?.Skin} and {then?.Name}";
    }

    static string? Endless(Track? track) => track is { Loops: true } ? track.Name : null;

    /// <summary>The corners of all pictures, in cells.</summary>
    static Vertex[] Drawn(ItemView view)
    {
        var brush = new Brush { Window = new(-99, -99, 198, 198) };
        foreach (var figure in view.Object.GetAllBelow<Figure>().Where(static figure => figure.Shows))
        {
            brush.Axes = figure.Object.Axes;
            figure.Draw(brush);
        }
        return brush.Vertices.ToArray();
    }

    sealed class Nearly : IEqualityComparer<Vertex>
    {
        public bool Equals(Vertex one, Vertex other) => Vector2.Distance(one.At, other.At) < Near && one.Uv == other.Uv;
        public int GetHashCode(Vertex it) => it.Uv.GetHashCode();
    }
}
