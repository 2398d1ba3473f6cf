using System.Numerics;

namespace Tolmira;

/// <summary>
/// The figures of the furniture. "Show" is the makeover itself: the old piece shivers and ducks, the new one drops out of its dust and
/// wobbles. "End" is how it stands from then on, "Click" how it answers a tap, "Live" how it moves now and then.
/// </summary>
public static class PieceFigure
{
    /// <summary>When the old piece has gone and the new one lands, in seconds of "Show".</summary>
    public const float Ducked = 0.5f, Landed = 0.62f;

    const float Length = 1.3f;
    const string Whole = "whole", Old = "old", Foot = "foot", Stand = "stand-of-it";

    public static SceneObject Coming(Piece piece, string path, bool hasBefore, int order)
    {
        var figure = Build(piece, path + "-after", hasBefore ? path + "-before" : null);
        return Made(figure, piece, order);
    }

    /// <summary>Nothing takes its place.</summary>
    public static SceneObject Going(Piece piece, string path, int order) => Made(Build(piece, path, null, leaves: true), piece, order);

    /// <summary>What no task changes.</summary>
    public static SceneObject Living(Piece piece, string path, int order) => Made(Build(piece, path, null), piece, order);

    static SceneObject Made(FigureData data, Piece piece, int order)
    {
        var figure = new Figure { Data = data, Order = order };
        if (piece.IsRestless)
            figure.Play("Live", loops: true, track: 1);
        return new(piece.Name) { figure };
    }

    static FigureData Build(Piece piece, string path, string? before, bool leaves = false)
    {
        var parts = piece.Parts.Length > 0 ? piece.Parts : [Whole];
        var whole = Assets.Sprite(path);
        var bones = new List<Bone> { new(Foot), new(Stand, Foot) };
        var slots = new List<Slot> { new(Old, Old) };
        var skin = new Skin("default");
        bones.Add(new(Old));
        if (before is not null)
            skin.Put(Old, Old, before);
        foreach (var part in parts)
        {
            var picture = part.Name == Whole ? path : $"{path}/{part.Name}";
            var hub = HubOf(picture, whole);
            bones.Add(new(part.Name, part.On ?? Stand, part.On is null ? hub : hub - HubOf($"{path}/{part.On}", whole)));
            slots.Add(new(part.Name, part.Name, part.Name));
            skin.Put(part.Name, part.Name, picture);
        }
        var names = parts.Select(part => part.Name).ToArray();
        return new(bones, slots, [skin], [leaves ? Leaves(names) : Arrives(names, before is not null), new Motion("End", 0.1f).Fade(Old, Curve.Line((0, 0))), Wobbles(), Lives(piece, parts)]);
    }

    /// <summary>Where a part turns, seen from where the whole piece stands.</summary>
    static Vector2 HubOf(string part, Sprite? whole) =>
        whole is not null && Assets.Sprite(part) is { } sprite ? (sprite.Pivot - whole.Pivot) * new Vector2(whole.Pixels.Width, whole.Pixels.Height) / whole.PixelsPerUnit : default;

    static Motion Arrives(string[] parts, bool hasBefore)
    {
        var motion = new Motion("Show", Length)
            .Move(Foot, null, Curve.Line((0, 1.3f), (Ducked, 1.3f), (0.56f, 0.7f), (Landed, 0)))
            .Scale(Foot, Motions.Smooth((0, 0.94f), (Ducked, 0.94f), (Landed - 0.02f, 0.97f), (Landed + 0.08f, 1.12f), (0.84f, 0.95f), (1, 1.03f), (1.14f, 0.99f), (Length, 1)),
                Motions.Smooth((0, 1.06f), (Ducked, 1.06f), (Landed - 0.02f, 1.04f), (Landed + 0.08f, 0.88f), (0.84f, 1.06f), (1, 0.97f), (1.14f, 1.01f), (Length, 1)));
        foreach (var part in parts)
            motion.Fade(part, Curve.Line((0, 0), (Ducked - 0.02f, 0), (Ducked + 0.04f, 1)));
        return hasBefore ? Ducks(motion, Old).Show(Old, 0, Old).Show(Old, Ducked, null) : motion;
    }

    static Motion Leaves(string[] parts)
    {
        var motion = Ducks(new Motion("Show", Ducked), Foot);
        foreach (var part in parts)
            motion.Fade(part, Curve.Line((0, 1), (0.4f, 1), (Ducked, 0))).Show(part, Ducked, null);
        return motion;
    }

    /// <summary>It knows what is coming.</summary>
    static Motion Ducks(Motion motion, string bone) => motion
        .Turn(bone, Curve.Line((0, 0), (0.04f, 1.6f), (0.1f, -1.6f), (0.16f, 1.6f), (0.22f, -1.6f), (0.28f, 0)))
        .Scale(bone, Motions.Smooth((0, 1), (0.24f, 0.98f), (0.34f, 0.96f), (Ducked, 1.14f)), Motions.Smooth((0, 1), (0.24f, 1.02f), (0.34f, 1.06f), (Ducked, 0.35f)));

    static Motion Wobbles() => new Motion("Click", 0.5f)
        .Scale(Foot, Motions.Smooth((0, 1), (0.08f, 1.07f), (0.2f, 0.96f), (0.34f, 1.02f), (0.5f, 1)), Motions.Smooth((0, 1), (0.08f, 0.93f), (0.2f, 1.05f), (0.34f, 0.98f), (0.5f, 1)));

    static Motion Lives(Piece piece, Part[] parts)
    {
        var motion = new Motion("Live", Tolmira.Lives.Round);
        piece.Moves?.Invoke(motion, Stand);
        foreach (var part in parts)
            part.Moves?.Invoke(motion, part.Name);
        return motion;
    }
}
