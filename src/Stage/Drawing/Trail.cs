using System.Numerics;

namespace Tolmira.Stage;

/// <summary>A soft ribbon along the way that its object has come: full at the object, thin and clear where it was longest ago.</summary>
public sealed class Trail : Renderer, IDrifting
{
    struct Mark { public Vector2 At; public float Age; }

    readonly List<Mark> marks = [];     // in the world, the newest last

    /// <summary>For how many seconds the trail remembers a place where its object has been.</summary>
    public float Seconds { get; set; }
    /// <summary>The trail's width at its object, in local units.</summary>
    public float Width { get; set; }

    public void Clear() => marks.Clear();

    internal override void WhenHidden() => Clear();

    void IDrifting.Drift(float seconds)
    {
        if (!Enabled) return;
        var forgotten = 0;
        for (var i = 0; i < marks.Count; i++)
        {
            var mark = marks[i];
            mark.Age += seconds;
            marks[i] = mark;
            if (mark.Age > Seconds) forgotten = i + 1;
        }
        if (forgotten > 0) marks.RemoveRange(0, forgotten);
        var here = Object.Axes.Translation;
        if (marks.Count == 0 || marks[^1].At != here) marks.Add(new() { At = here });
    }

    internal override bool Shows => marks.Count > 1 && Tint.A > 0;

    internal override Rect BoundsIn(Matrix3x2 axes)
    {
        var bounds = new Rect(axes.M31, axes.M32, 0, 0);
        foreach (var mark in marks) bounds = Rect.Round(bounds, new(mark.At.X, mark.At.Y, 0, 0));
        return bounds;
    }

    internal override void Draw(Brush brush)
    {
        var half = Width / 2 * MathF.Sqrt(MathF.Abs(brush.Axes.GetDeterminant()));
        var (middle, side, color) = (default(Vector2), default(Vector2), 0u);
        for (var i = 0; i < marks.Count; i++)
        {
            var at = Vector2.Transform(marks[i].At, brush.View);
            var way = Vector2.Transform(marks[Math.Min(i + 1, marks.Count - 1)].At, brush.View) - Vector2.Transform(marks[Math.Max(i - 1, 0)].At, brush.View);
            if (way == default) continue;
            var fresh = 1 - marks[i].Age / Seconds;
            var across = Vector2.Normalize(new(-way.Y, way.X)) * (half * fresh);
            var ink = brush.Mix(Tint with { A = Tint.A * fresh });
            if (side != default)
            {
                Strip(brush, middle, side, color, at, across, ink);
                Strip(brush, middle, -side, color, at, -across, ink);
            }
            (middle, side, color) = (at, across, ink);
        }
    }

    static void Strip(Brush brush, Vector2 from, Vector2 fromSide, uint fromColor, Vector2 to, Vector2 toSide, uint toColor) =>
        brush.Quad(null, new(from, Brush.NoPicture, fromColor), new(to, Brush.NoPicture, toColor),
            new(to + toSide, Brush.NoPicture, 0), new(from + fromSide, Brush.NoPicture, 0));
}
