namespace Tolmira;

/// <summary>Adds to a motion how one part moves while its piece is alive.</summary>
public delegate void Life(Motion motion, string part);

/// <summary>The ways in which things of the house live. Each begins and ends at rest, and fits into a round of eight seconds.</summary>
public static class Lives
{
    public const float Round = 8;

    /// <summary>Turns the part to and fro about its hub.</summary>
    public static Life Sways(float degrees, float seconds = 2) => (motion, part) => motion.Turn(part, Wave(seconds, degrees));

    /// <summary>Gives the part a few quick turns to one side and back.</summary>
    public static Life Knocks(float degrees, int times = 3) => (motion, part) => motion.Turn(part, Often(times, 0.3f, 0, degrees));

    public static Life Turns(float rounds = 1) => (motion, part) => motion.Turn(part, Curve.Line((0, 0), (Round, -360 * rounds)));

    /// <summary>Lets the part hop up and down on the spot, a few times.</summary>
    public static Life Hops(float height, int times = 4, float seconds = 0.5f) =>
        (motion, part) => motion.Move(part, null, Often(times, seconds, 0, height / 100));

    /// <summary>Moves the part to the side and back, by so many pixels.</summary>
    public static Life Slides(float far) =>
        (motion, part) => motion.Move(part, Motions.Smooth((0, 0), (Round * 0.25f, far / 100), (Round * 0.75f, -far / 100), (Round, 0)), null);

    /// <summary>Lets the part rise and sink by so many pixels, once in a round.</summary>
    public static Life Floats(float height) => (motion, part) => motion.Move(part, null, Often(1, Round, 0, height / 100));

    public static Life Glows(float least = 0.55f, float seconds = 2) => (motion, part) => motion.Fade(part, Often((int)(Round / seconds), seconds, 1, least));

    /// <summary>Narrows and widens the part, like a wing of a window that swings on its hinge in the draught.</summary>
    public static Life Opens(float least) => (motion, part) => motion.Scale(part, Often(2, 4, 1, least), null);

    /// <summary>Stretches and shrinks the part quickly, like a flame.</summary>
    public static Life Flickers() => (motion, part) => motion.Scale(part, Often(10, 0.8f, 1, 0.96f), Often(20, 0.4f, 1, 1.1f));

    public static Life Swells(float by = 1.06f, float seconds = 1) =>
        (motion, part) => motion.Scale(part, Often((int)(Round / seconds), seconds, 1, by), Often((int)(Round / seconds), seconds, 1, by));

    /// <summary>Lets steam, notes or bubbles go up and away, then begin anew from below.</summary>
    public static Life Rises(float height, float seconds = 4) => (motion, part) =>
    {
        var (up, seen) = (new List<(float, float)>(), new List<(float, float)>());
        for (var start = 0f; start < Round; start += seconds)
        {
            up.AddRange([(start, 0), (start + seconds - 0.01f, height / 100)]);
            seen.AddRange([(start, 0), (start + seconds * 0.25f, 1), (start + seconds * 0.6f, 1), (start + seconds - 0.01f, 0)]);
        }
        motion.Move(part, null, Curve.Line([.. up])).Fade(part, Curve.Line([.. seen]));
    };

    /// <summary>
    /// Carries the part round a ring that is seen from the side, beginning where the part stands; on the far side the part shows its other flank.
    /// </summary>
    public static Life Rides(float width, float height, float fromDegrees) => (motion, part) =>
    {
        const int steps = 48;
        var (x, y, flank) = (new (float, float)[steps + 1], new (float, float)[steps + 1], new (float, float)[steps + 1]);
        for (var i = 0; i <= steps; i++)
        {
            var at = i * Round / steps;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(fromDegrees + 360f * i / steps));
            var (sin0, cos0) = MathF.SinCos(float.DegreesToRadians(fromDegrees));
            x[i] = (at, width * (cos - cos0) / 100);
            y[i] = (at, height * (sin0 - sin) / 100);
            flank[i] = (at, Math.Clamp(sin * 4, -1, 1));
        }
        motion.Move(part, Curve.Line(x), Curve.Line(y)).Scale(part, Curve.Line(flank), null);
    };

    static Curve Wave(float seconds, float height)
    {
        var points = new List<(float, float)> { (0, 0) };
        for (var at = 0f; at < Round - 0.001f; at += seconds)
            points.AddRange([(at + seconds / 4, height), (at + seconds * 3 / 4, -height)]);
        return Motions.Smooth([.. points, (Round, 0)]);
    }

    static Curve Often(int times, float seconds, float from, float to)
    {
        var points = new List<(float, float)> { (0, from) };
        for (var i = 0; i < times; i++)
            points.AddRange([((i + 0.5f) * seconds, to), ((i + 1) * seconds, from)]);
        return Motions.Smooth([.. points]);
    }
}
