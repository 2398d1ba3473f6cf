using System.Numerics;

namespace Tolmira;

/// <summary>
/// How pieces move, in families that many kinds share. Everything is jelly: it leans before it goes, stretches on the way and wobbles when it
/// stops, and keeps its volume while it does.
/// </summary>
public static class Motions
{
    const float Floor = 0.45f;              // from a piece's centre to where it stands
    internal const float Swollen = 1.4f;    // the size that a swelling piece reaches

    static readonly (string Suffix, Vector2 Way)[] sides = [("_u", new(0, 1)), ("_d", new(0, -1)), ("_l", new(-1, 0)), ("_r", new(1, 0))];
    static readonly (string Suffix, Vector2 Way)[] ways = [.. sides, ("_lu", new(-1, 1)), ("_ru", new(1, 1)), ("_ld", new(-1, -1)), ("_rd", new(1, -1))];

    /// <summary>The motions of a piece that can be swapped: hints, the way to the neighbour cell, the bump against a wall.</summary>
    public static readonly Motion[] Swaps = [.. Hints(""), .. Travels("move1"), .. Bumps("move3")];

    /// <summary>The motions of a piece that falls.</summary>
    public static readonly Motion[] Falls = [.. Falling("")];

    /// <summary>The motions that any piece may be asked for when something happens to it.</summary>
    public static readonly Motion[] Affected =
    [
        new Motion("bomb", 0.35f).Sized(Smooth((0, 0), (0.16f, 1.25f), (0.26f, 0.95f), (0.35f, 1))),
        new Motion("group", 0.4f).Sized(Smooth((0, 1), (0.12f, 1.14f), (0.4f, 0.5f))),
        new Motion("shake", 0.24f).Move("body", Smooth((0, 0), (0.06f, 0.03f), (0.18f, -0.03f), (0.24f, 0)), null)
            .Turn("body", Smooth((0, 0), (0.06f, -3), (0.18f, 3), (0.24f, 0))),
        new Motion("explode_color", 0.36f).Sized(Smooth((0, 1.04f), (0.18f, 1.12f), (0.36f, 1.04f)))
            .Turn("body", Smooth((0, 0), (0.09f, 6), (0.27f, -6), (0.36f, 0))),
        Bursts("explode", 0.22f),           // on a rug, which brings it back in another colour
        Nods("bubble_encase"),
    ];

    /// <summary>The motions of a piece that a lawnmower draws in. The letter in the name stands for the way that the mower drives.</summary>
    public static readonly Motion[] Taken = [.. sides.Zip("xsyz", (side, letter) => new Motion($"Cart_suck_{letter}", 0.3f)
        .Travel("place", -side.Way, (0, 0), (0.1f, -0.08f), (0.3f, 0.8f))
        .Sized(Smooth((0, 1), (0.1f, 1.08f), (0.3f, 0.1f))))];

    /// <summary>The motions of a collected copy on its way to the counters.</summary>
    public static readonly Motion[] Collected = [Lifts("show"), Sways("flying", 8, 0, 0.6f)];

    /// <summary>The motions of what lies over a piece and goes along with it, on either side of a swap.</summary>
    public static readonly Motion[] Carried = [.. Travels("move0"), .. Travels("move2")];

    /// <summary>The motion of a piece at rest, which settles a little first.</summary>
    public static readonly Motion[] Rests = [Still("still")];

    /// <summary>The motion of a special piece at rest: its light swells and fades, and its wheel turns if it has one.</summary>
    public static readonly Motion[] Glows = [Glowing("still")];

    public static Motion Still(string name) => new Motion(name, 0.3f).Sized(Smooth((0, 1), (0.08f, 1.035f), (0.18f, 0.985f), (0.3f, 1)));

    /// <summary>A motion of what is alive or hangs in the air: it sways a little, without end.</summary>
    public static Motion Sways(string name, float degrees = 3, float lift = 0.02f, float seconds = 2.4f) => new Motion(name, seconds)
        .Turn("body", Smooth((0, 0), (seconds / 4, degrees), (seconds * 3 / 4, -degrees), (seconds, 0)))
        .Move("body", null, Smooth((0, 0), (seconds / 2, lift), (seconds, 0)));

    /// <summary>A motion of a piece that flies after something: it turns round and round.</summary>
    public static Motion Whirls(string name) => new Motion(name, 0.4f).Turn("body", Curve.Line((0, 0), (0.4f, -360)));

    /// <summary>A motion that draws the player's eye: the piece swells and shrinks slowly.</summary>
    public static Motion Beckons(string name) => new Motion(name, 1.2f).Sized(Smooth((0, 1), (0.5f, 1.07f), (1.2f, 1)));

    /// <summary>A motion of a piece that is about to go off: it trembles and bulges.</summary>
    public static Motion Trembles(string name) => new Motion(name, 0.5f)
        .Sized(Smooth((0, 1), (0.25f, 1.07f), (0.5f, 1)))
        .Turn("body", Smooth((0, 0), (0.06f, 3), (0.18f, -3), (0.3f, 3), (0.44f, -3), (0.5f, 0)));

    /// <summary>The motions of a piece that hints at a swap: it leans towards the cell it should be swapped with, and back.</summary>
    public static IEnumerable<Motion> Hints(string prefix) =>
    [
        new Motion(prefix + "hint", 0.9f).Sized(Smooth((0, 1), (0.3f, 1.1f), (0.9f, 1)))
            .Turn("body", Smooth((0, 0), (0.2f, 9), (0.5f, -9), (0.75f, 0), (0.9f, 0))),
        .. sides.Select(side => new Motion(prefix + "hint" + side.Suffix, 0.9f)
            .Travel("place", side.Way, (0, 0), (0.3f, 0.14f), (0.42f, 0.11f), (0.7f, 0), (0.9f, 0))
            .Squash(side.Way, standing: false, (0, 1), (0.12f, 0.95f), (0.32f, 1.06f), (0.58f, 0.97f), (0.75f, 1), (0.9f, 1))),
    ];

    /// <summary>The motions of a piece that moves to the neighbour cell, and stays there until the board itself has moved it.</summary>
    public static IEnumerable<Motion> Travels(string name, float cells = 1) => ways.Select(to => new Motion(name + to.Suffix, GameConfig.SWAP_TIME)
        .Travel("place", to.Way * cells, (0, 0), (GameConfig.SWAP_TIME, 1))
        .Squash(to.Way, standing: false, (0, 1), (GameConfig.SWAP_TIME / 2, 1.06f), (GameConfig.SWAP_TIME, 1)));

    /// <summary>The motions of a piece that bumps against a wall and comes back.</summary>
    public static IEnumerable<Motion> Bumps(string name) => sides.Select(to => new Motion(name + to.Suffix, 0.25f)
        .Travel("place", to.Way, (0, 0), (0.07f, 0.1f), (0.17f, -0.02f), (0.25f, 0))
        .Squash(to.Way, standing: true, (0, 1), (0.07f, 0.84f), (0.15f, 1.05f), (0.25f, 1)));

    /// <summary>The motions of a piece that falls: it stretches a little, lands flat, wobbles and comes to rest.</summary>
    public static IEnumerable<Motion> Falling(string prefix) => sides.SelectMany(to => (Motion[])
    [
        new Motion(prefix + "falling" + to.Suffix, 0.08f).Squash(to.Way, standing: false, (0, 1), (0.08f, 1.05f)),
        new Motion(prefix + "dropped" + to.Suffix, 0.3f).Squash(to.Way, standing: true, (0, 1.05f), (0.08f, 0.88f), (0.18f, 1.04f), (0.3f, 1)),
    ]);

    /// <summary>A motion of a piece that bursts: it swells, then it is gone. The drops are an effect of their own.</summary>
    public static Motion Bursts(string name, float seconds = 0.33f, float from = 1) => new Motion(name, seconds)
        .Sized(Smooth((0, from), (0.07f, from * 1.12f), (seconds, 0)))
        .Fade("halo", Curve.Line((0, 1), (0.1f, 0)));

    /// <summary>A motion of a piece that is gone at once, because <see cref="Recipes.Shards"/> fly in its place.</summary>
    public static Motion Shatters(string name, float seconds) => new Motion(name, seconds).Sized(Curve.Line((0, 0)));

    /// <summary>A motion of a piece that was hit and is still there: it shakes twice and stands as before.</summary>
    public static Motion Shakes(string name, float seconds = 0.3f) => new Motion(name, seconds)
        .Move("body", Smooth((0, 0), (0.04f, 0.035f), (0.11f, -0.035f), (0.18f, 0.025f), (0.25f, -0.01f), (0.3f, 0)), null)
        .Sized(Smooth((0, 1), (0.05f, 0.94f), (0.16f, 1.04f), (0.3f, 1)));

    /// <summary>A motion of a piece that is about to burst: it grows larger and larger, and ever more restless.</summary>
    public static Motion Swells(string name, float seconds) => new Motion(name, seconds)
        .Sized(Smooth((0, 1), (seconds * 0.2f, 1.1f), (seconds * 0.4f, 1.04f), (seconds * 0.6f, 1.2f), (seconds * 0.75f, 1.12f), (seconds, Swollen)))
        .Turn("body", Smooth((0, 0), (seconds * 0.3f, 8), (seconds * 0.5f, -8), (seconds * 0.7f, 10), (seconds * 0.85f, -10), (seconds, 0)));

    /// <summary>A motion of a swollen piece that doesn't burst after all: it shrinks to its usual size.</summary>
    public static Motion Settles(string name, float seconds) => new Motion(name, seconds).Sized(Smooth((0, Swollen), (seconds, 1)));

    /// <summary>A motion of a piece that was touched: a short nod.</summary>
    public static Motion Nods(string name) => new Motion(name, 0.4f)
        .Squash(new(0, -1), standing: true, (0, 1), (0.08f, 0.9f), (0.2f, 1.06f), (0.31f, 0.98f), (0.4f, 1))
        .Turn("body", Smooth((0, 0), (0.12f, 5), (0.26f, -4), (0.4f, 0)));

    /// <summary>A motion of a piece that is lifted off the board, ready to fly to its target.</summary>
    public static Motion Lifts(string name, float seconds = 0.4f, float from = 1) =>
        new Motion(name, seconds).Sized(Smooth((0, from), (seconds / 2, 1.2f), (seconds, 1.1f)));

    /// <summary>A motion of a piece that shakes under a hit, and shows the picture of its next state from then on.</summary>
    public static Motion Breaks(string name, string next) => Shakes(name).Show("body", 0.05f, next);

    /// <summary>A motion of a piece that was hit for the last time: it shakes, then it is gone.</summary>
    public static Motion FallsApart(string name, float seconds = 0.5f) => new Motion(name, seconds)
        .Turn("body", Smooth((0, 0), (0.05f, 5), (0.13f, -6), (0.22f, 3), (seconds * 0.6f, 0)))
        .Sized(Smooth((0, 1), (0.05f, 0.94f), (seconds * 0.55f, 1.12f), (seconds, 0)));

    /// <summary>A motion of a piece that slips over the edge to one side and falls out of sight.</summary>
    public static Motion FallsOff(string name, int side) => new Motion(name, 0.7f)
        .Move("place", Smooth((0, 0), (0.2f, 0.12f * side), (0.7f, 0.5f * side)), Smooth((0, 0), (0.15f, 0.12f), (0.7f, -2.2f)))
        .Turn("body", Smooth((0, 0), (0.2f, -12 * side), (0.7f, -160 * side))).Fade("body", Curve.Line((0, 1), (0.5f, 1), (0.7f, 0)));

    /// <summary>A motion of a piece at rest that puts on a picture of its own: for states that all wear the same skin.</summary>
    public static Motion Shown(string name, string picture) => Still(name).Show("body", 0, picture);

    /// <summary>The same motion under several names.</summary>
    public static IEnumerable<Motion> Each(Func<string, Motion> motion, params IEnumerable<string> names) => names.Select(motion);

    /// <summary>A motion of a piece that throws something out on one side: it draws back, then jerks forward.</summary>
    public static Motion Throws(string name, Vector2 way) => new Motion(name, 0.6f)
        .Travel("body", way, (0, 0), (0.2f, -0.07f), (0.32f, 0.1f), (0.6f, 0))
        .Squash(way, standing: false, (0, 1), (0.2f, 0.88f), (0.32f, 1.14f), (0.45f, 0.97f), (0.6f, 1));

    /// <summary>The motions of a piece that throws something out to each side; a motion's name ends with the side's letter.</summary>
    public static IEnumerable<Motion> ThrowsToAllSides(string name) => sides.Select(to => Throws(name + to.Suffix, to.Way));

    /// <summary>
    /// The motions of a piece that fills up: it nods under a hit and shows how full it is, from state 0 to <paramref name="most"/>.
    /// </summary>
    public static IEnumerable<Motion> Fills(string name, string picture, int most) =>
        Enumerable.Range(0, most + 1).Select(full => Nods($"{name}_{full}").Show("body", 0, string.Format(picture, full)));

    /// <summary>A motion of a piece that has not much time left: it trembles now and then.</summary>
    public static Motion Worries(string name) =>
        new Motion(name, 1.6f).Turn("body", Smooth((0, 0), (0.06f, 5), (0.18f, -5), (0.3f, 5), (0.42f, -5), (0.5f, 0), (1.6f, 0)));

    /// <summary>A motion of a piece that rings twice and pauses: each time it shakes hard, and a wave runs out from it.</summary>
    public static Motion Rings(string name, string wave)
    {
        const float second = 0.55f, round = 1.8f;
        return new Motion(name, round).Turn("body", Smooth([.. Shaking(0), .. Shaking(second), (round, 0)])).Show("halo", 0, wave)
            .Scale("halo", Twice(0.6f, 1.4f), Twice(0.6f, 1.4f)).Fade("halo", Twice(1, 0));

        static (float, float)[] Shaking(float at) =>
            [(at, 0), (at + 0.04f, 11), (at + 0.12f, -11), (at + 0.2f, 11), (at + 0.28f, -11), (at + 0.36f, 11), (at + 0.44f, 0)];
        static Curve Twice(float from, float to) => Curve.Line((0, from), (second, to), (second, from), (2 * second, to), (round, to));
    }

    /// <summary>A motion of somebody who walks, one foot after the other.</summary>
    public static Motion Walks(string name) => new Motion(name, 0.5f)
        .Turn("body", Smooth((0, -5), (0.25f, 5), (0.5f, -5))).Move("body", null, Smooth((0, 0), (0.125f, 0.05f), (0.25f, 0), (0.375f, 0.05f), (0.5f, 0)));

    /// <summary>A motion of somebody who jumps for joy.</summary>
    public static Motion Jumps(string name) => new Motion(name, 1)
        .Move("body", null, Smooth((0, 0), (0.12f, -0.04f), (0.3f, 0.2f), (0.48f, 0), (0.58f, -0.03f), (0.74f, 0.14f), (0.9f, 0), (1, 0)))
        .Scale(
            "body", Smooth((0, 1), (0.12f, 1.1f), (0.3f, 0.95f), (0.5f, 1.08f), (0.74f, 0.96f), (1, 1)),
            Smooth((0, 1), (0.12f, 0.9f), (0.3f, 1.05f), (0.5f, 0.92f), (0.74f, 1.04f), (1, 1)));

    /// <summary>A motion of a piece that turns into something else: round once, thin in the middle.</summary>
    public static Motion Turns(string name) => new Motion(name, 0.4f)
        .Scale("body", Smooth((0, 1), (0.14f, 0.05f), (0.28f, 1.1f), (0.4f, 1)), Smooth((0, 1), (0.14f, 1.12f), (0.28f, 0.94f), (0.4f, 1)));

    /// <summary>
    /// The first half of <see cref="Turns"/>, for the piece that gives way; <see cref="TurnsUp"/> is the second half, for the one that takes its
    /// place.
    /// </summary>
    public static Motion TurnsAway(string name) =>
        new Motion(name, 0.2f).Scale("body", Smooth((0, 1), (0.14f, 0.05f), (0.15f, 0)), Smooth((0, 1), (0.14f, 1.12f)));
    public static Motion TurnsUp(string name) => new Motion(name, 0.4f)
        .Scale("body", Smooth((0, 0), (0.13f, 0), (0.14f, 0.05f), (0.28f, 1.1f), (0.4f, 1)), Smooth((0, 1.12f), (0.14f, 1.12f), (0.28f, 0.94f), (0.4f, 1)));

    /// <summary>A motion of what spreads over a cell from its middle, after some seconds in which nothing is seen.</summary>
    public static Motion Spreads(string name, float after = 0) => new Motion(name, after + 0.5f)
        .Sized(Smooth((after, 0), (after + 0.35f, 1.05f), (after + 0.5f, 1)));

    /// <summary>The motions of balloons: they hang, rise a cell, come and fly away.</summary>
    public static IEnumerable<Motion> Floating(string prefix) =>
    [
        Sways(prefix + "still", 4, 0.04f), Nods(prefix + "click"), Bursts(prefix + "eliminate"), Lifts(prefix + "show"), Sways(prefix + "flying", 8, 0.03f, 1),
        new Motion(prefix + "fly_up", 0.5f).Travel("place", Vector2.UnitY, (0, 0), (0.5f, 1)).Turn("body", Smooth((0, 0), (0.15f, 6), (0.36f, -5), (0.5f, 0))),
        new Motion(prefix + "generate", 0.5f).Travel("place", Vector2.UnitY, (0, -0.4f), (0.5f, 0)).Sized(Smooth((0, 0), (0.35f, 1.1f), (0.5f, 1))),
        new Motion(prefix + "away", 0.8f).Travel("place", Vector2.UnitY, (0, 0), (0.2f, -0.08f), (0.8f, 1.6f))
            .Fade("body", Curve.Line((0, 1), (0.4f, 1), (0.8f, 0))),
    ];

    public static Motion Glowing(string name)
    {
        const float breath = 1.6f, turn = 8;
        var breaths = Enumerable.Range(0, (int)(turn / breath) * 2 + 1);
        return new Motion(name, turn)
            .Fade("halo", Smooth([.. breaths.Select(half => (half * breath / 2, half % 2 == 0 ? 1 : 0.6f))]))
            .Scale(
                "halo", Smooth([.. breaths.Select(half => (half * breath / 2, half % 2 == 0 ? 1.04f : 0.94f))]),
                Smooth([.. breaths.Select(half => (half * breath / 2, half % 2 == 0 ? 1.04f : 0.94f))]))
            .Turn("wheel", Curve.Line((0, 0), (turn, -360)));
    }

    /// <summary>A curve without corners through these points: it rests at both ends and never swings beyond a point.</summary>
    public static Curve Smooth(params (float Time, float Value)[] points)
    {
        var keys = new CurveKey[points.Length];
        for (var i = 0; i < points.Length; i++)
        {
            var slope = i > 0 && i < points.Length - 1 ? Slope(points[i - 1], points[i], points[i + 1]) : 0;
            keys[i] = new(points[i].Time, points[i].Value, slope, slope);
        }
        return new(keys);

        static float Slope((float Time, float Value) before, (float Time, float Value) at, (float Time, float Value) after)
        {
            var (arriving, leaving) = ((at.Value - before.Value) / (at.Time - before.Time), (after.Value - at.Value) / (after.Time - at.Time));
            return arriving * leaving <= 0 ? 0 : 2 * arriving * leaving / (arriving + leaving);
        }
    }

    static Motion Sized(this Motion motion, Curve size) => motion.Scale("body", size, size);

    static Motion Travel(this Motion motion, string bone, Vector2 way, params (float Time, float Share)[] points) =>
        motion.Move(bone, way.X == 0 ? null : Smooth(Times(points, way.X)), way.Y == 0 ? null : Smooth(Times(points, way.Y)));

    /// <summary>
    /// Makes a piece longer or shorter in the direction of <paramref name="way"/>, and thinner or thicker across. A standing piece keeps its edge on
    /// that side where it is.
    /// </summary>
    static Motion Squash(this Motion motion, Vector2 way, bool standing, params (float Time, float Length)[] points)
    {
        if (way.X != 0 && way.Y != 0) return motion;
        var along = Smooth(points);
        var across = Smooth([.. points.Select(point => (point.Time, 2 - point.Length))]);
        if (standing) motion.Travel("body", way * Floor, [.. points.Select(point => (point.Time, 1 - point.Length))]);
        return way.X == 0 ? motion.Scale("body", across, along) : motion.Scale("body", along, across);
    }

    static (float, float)[] Times((float Time, float Value)[] points, float by) => [.. points.Select(point => (point.Time, point.Value * by))];
}
