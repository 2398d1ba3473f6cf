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
    const string Whole = "whole", Old = "old", Upright = "upright";

    /// <summary>The bone where a piece stands, and with which all of it moves.</summary>
    public const string Ground = "ground";

    /// <summary>The figure of a piece that comes when its task is done, over the old one if there was any.</summary>
    public static SceneObject Coming(Piece piece, string path, bool hasBefore, int order) =>
        Make(piece, order, path + "-after", (parts, height) => Arrives(parts, height, hasBefore), hasBefore ? path + "-before" : null);

    /// <summary>The figure of a piece that goes when its task is done; nothing takes its place.</summary>
    public static SceneObject Going(Piece piece, string path, int order) => Make(piece, order, path, static (parts, _) => Leaves(parts));

    /// <summary>The figure of a piece that no task changes; one that never rests moves from the beginning.</summary>
    public static SceneObject Living(Piece piece, string path, int order)
    {
        var made = Make(piece, order, path, static (parts, height) => Arrives(parts, height, hasBefore: false));
        if (piece.IsRestless)
            made.Get<Figure>()!.Play("Live", loops: true, track: 1);
        return made;
    }

    static SceneObject Make(Piece piece, int order, string path, Func<Part[], float, Motion> shows, string? before = null)
    {
        Part[] parts = piece.Parts.Length > 0 ? piece.Parts : [Whole];
        var whole = Assets.Sprite(path);
        var skin = new Skin("default");
        if (before is not null)
            skin.Put(Old, Old, before);
        foreach (var part in parts)
            skin.Put(part.Name, part.Name, PictureOf(part), scale: part.Size);
        return new(piece.Name)
        {
            new Figure
            {
                Data = new(
                    [
                        new(Ground), new(Upright, Ground), new(Old),
                        .. parts.Select(part => new Bone(part.Name, part.On ?? Upright, part.Picture is null ? HubOf(PictureOf(part), whole) : part.At)),
                    ],
                    [new(Old, Old), .. parts.Select(part => new Slot(part.Name, part.Name, part.IsFleeting ? null : part.Name))],
                    [skin, .. piece.Skins.Select(Dressed)],
                    [
                        shows(parts, piece.IsOnWall || whole is null ? 0 : whole.Pixels.Height / whole.PixelsPerUnit),
                        new("End", 0.1f), Wobbles(), Lives(piece, parts), .. piece.Plays,
                    ]),
                Order = order,
            },
        };

        Skin Dressed(string name)
        {
            var skin = new Skin(name);
            foreach (var part in parts)
                if ($"{path}-{name}/{part.Name}" is var picture && Assets.Sprite(picture) is not null)
                    skin.Put(part.Name, part.Name, picture, scale: part.Size);
            return skin;
        }

        string PictureOf(Part part) => part.Picture ?? (part.Name == Whole ? path : $"{path}/{part.Name}");
    }

    /// <summary>Where a part turns, seen from where the whole piece stands.</summary>
    static Vector2 HubOf(string part, Sprite? whole) =>
        whole is not null && Assets.Sprite(part) is { } sprite
            ? (sprite.Pivot - whole.Pivot) * new Vector2(whole.Pixels.Width, whole.Pixels.Height) / whole.PixelsPerUnit
            : default;

    /// <summary>Lets the new piece drop from within the cloud of dust, however low the piece is.</summary>
    static Motion Arrives(Part[] parts, float height, bool hasBefore)
    {
        var above = Math.Min(1.3f, height * 0.4f);
        var motion = new Motion("Show", Length)
            .Move(Ground, null, Curve.Line((0, above), (Ducked, above), (0.56f, above * 0.55f), (Landed, 0)))
            .Scale(Ground,
                Motions.Smooth((0, 0.94f), (Ducked, 0.94f), (Landed - 0.02f, 0.97f), (Landed + 0.08f, 1.12f),
                    (0.84f, 0.95f), (1, 1.03f), (1.14f, 0.99f), (Length, 1)),
                Motions.Smooth((0, 1.06f), (Ducked, 1.06f), (Landed - 0.02f, 1.04f), (Landed + 0.08f, 0.88f),
                    (0.84f, 1.06f), (1, 0.97f), (1.14f, 1.01f), (Length, 1)));
        foreach (var part in parts)
            motion.Fade(part.Name, Curve.Line((0, 0), (Ducked - 0.02f, 0), (Ducked + 0.04f, 1)));
        return hasBefore ? Ducks(motion, Old).Show(Old, 0, Old).Show(Old, Ducked, null) : motion;
    }

    static Motion Leaves(Part[] parts)
    {
        var motion = Ducks(new Motion("Show", Ducked), Ground);
        foreach (var part in parts)
            motion.Fade(part.Name, Curve.Line((0, 1), (0.4f, 1), (Ducked, 0))).Show(part.Name, Ducked, null);
        return motion;
    }

    /// <summary>Lets the old piece shiver and duck before it goes.</summary>
    static Motion Ducks(Motion motion, string bone) => motion
        .Turn(bone, Curve.Line((0, 0), (0.04f, 1.6f), (0.1f, -1.6f), (0.16f, 1.6f), (0.22f, -1.6f), (0.28f, 0)))
        .Scale(bone,
            Motions.Smooth((0, 1), (0.24f, 0.98f), (0.34f, 0.96f), (Ducked, 1.14f)),
            Motions.Smooth((0, 1), (0.24f, 1.02f), (0.34f, 1.06f), (Ducked, 0.35f)));

    static Motion Wobbles() => new Motion("Click", 0.5f)
        .Scale(Ground,
            Motions.Smooth((0, 1), (0.08f, 1.07f), (0.2f, 0.96f), (0.34f, 1.02f), (0.5f, 1)),
            Motions.Smooth((0, 1), (0.08f, 0.93f), (0.2f, 1.05f), (0.34f, 0.98f), (0.5f, 1)));

    static Motion Lives(Piece piece, Part[] parts)
    {
        var motion = new Motion("Live", Tolmira.Lives.Round);
        piece.Moves?.Invoke(motion, Upright);
        foreach (var part in parts)
        {
            part.Moves?.Invoke(motion, part.Name);
            if (part.IsFleeting)
                motion.Show(part.Name, 0, part.Name);
        }
        return motion;
    }
}
