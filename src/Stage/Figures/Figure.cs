using System.Numerics;

namespace Tolmira.Stage;

/// <summary>
/// A picture made of pieces on bones, moved by the motions of its <see cref="FigureData"/>. Pieces of the board and characters alike.
/// Every posing applies the current motions, so they always have the last word over what was set by hand.
/// </summary>
public sealed class Figure : Renderer, IEveryFrame, IPosed
{
    static readonly Matrix3x2 mirror = Matrix3x2.CreateScale(-1, 1);

    readonly List<TrackLine> lines = [new()];
    readonly Action<Track> completed;
    FigureData? data;
    Pose? pose;
    string skin = "default", firstSkin = "default";
    bool moved;

    public Figure() => completed = track => Completed?.Invoke(track);

    /// <summary>Raised when a motion that doesn't loop has ended by itself.</summary>
    public event Action<Track>? Completed;

    public FigureData? Data
    {
        get => data;
        set
        {
            if (data == value) return;
            data = value;
            pose = value == null ? null : new Pose(value);
            Clear();
            Moved();
        }
    }

    /// <summary>The skin that the figure came with. Setting it also puts that skin on; an unknown one changes nothing.</summary>
    public string FirstSkin
    {
        get => firstSkin;
        set
        {
            if (!Knows(value)) return;
            firstSkin = value;
            Skin = value;
        }
    }

    public string Skin
    {
        get => skin;
        set
        {
            if (skin == value || !Knows(value)) return;
            skin = value;
            pose?.ForgetPieces();
        }
    }

    public bool Mirrored { get; set; }

    protected internal override int CallOrder => -1000;

    public bool Has(string motion) => data?.Motion(motion) != null;
    public float LengthOf(string motion) => data?.Motion(motion)?.Motion.Length ?? 0;

    /// <summary>
    /// Whether the figure has a motion that the caller is about to play. A missing one is a slip: it is logged, and in a strict stage it throws.
    /// </summary>
    public bool CanPlay(string motion) => Find(motion) != null;

    PlayableMotion? Find(string motion)
    {
        if (data?.Motion(motion) is { } known) return known;
        if (data == null) return null;
        var slip = $"The figure \"{Object.Name}\" has no motion \"{motion}\".";
        if (Object.Stage.Options.Strict) throw new ArgumentException(slip);
        Log.Write(LogKind.Warning, slip);
        return null;
    }

    /// <summary>Plays a motion from its beginning, in place of what plays on that track. Null, and no change, when there is no such motion.</summary>
    public Track? Play(string motion, bool loops = false, int track = 0)
    {
        if (Find(motion) is not { } known) return null;
        var playing = new Track(this, known, loops, track);
        Line(track).Play(playing);
        Moved();
        return playing;
    }

    /// <summary>Plays a motion after what plays on that track; with a delay, so many seconds from now, cutting short what still plays.</summary>
    public Track? Queue(string motion, bool loops = false, float delay = 0, int track = 0)
    {
        if (Find(motion) is not { } known) return null;
        var queued = new Track(this, known, loops, track, delay > 0 ? delay : null);
        Line(track).Queue(queued);
        Moved();
        return queued;
    }

    /// <summary>What plays on a track, or has ended there and still holds its last pose.</summary>
    public Track? Current(int track = 0) => track < lines.Count ? lines[track].Current : null;

    public void Clear()
    {
        foreach (var line in lines) line.Clear();
    }

    public void Clear(int track)
    {
        if (track < lines.Count) lines[track].Clear();
    }

    /// <summary>Ends all motions little by little, until the figure stands as it was set up. What waits for its turn never plays.</summary>
    public void FadeOut(float seconds)
    {
        foreach (var line in lines) line.FadeOut(seconds);
    }

    /// <summary>Puts the figure back into its set-up pose, but for what current motions move.</summary>
    public void Rest(bool slotsOnly = false)
    {
        pose?.Rest(slotsOnly);
        Moved();
    }

    public void Advance(float seconds) => Advance(seconds, frame: -1);

    void IEveryFrame.EveryFrame() => Advance(Clock.Delta, Clock.Frame);

    void Advance(float seconds, int frame)
    {
        for (var i = 0; i < lines.Count; i++) lines[i].Advance(seconds, frame, completed);
    }

    /// <summary>Poses the figure at once, for callers that can't wait for the end of the frame.</summary>
    public void Refresh()
    {
        moved = false;
        if (pose == null) return;
        foreach (var line in lines)
        {
            if (line.Current is not { } track) continue;
            pose.Apply(track.Motion, track.Time, track.Strength);
            if (track.Strength == 0) line.Clear();
        }
    }

    /// <summary>Stops all motions and shows the figure as the given motion has it at the given time.</summary>
    public void Pose(string motion, float time)
    {
        Clear();
        if (pose == null || data?.Motion(motion) is not { } known) return;
        pose.Rest(slotsOnly: false);
        pose.Apply(known, time);
    }

    /// <summary>Shows a piece of the skin in a slot, or nothing for null, until <see cref="Rest"/> or a motion says otherwise.</summary>
    public void Show(string slot, string? piece)
    {
        if (data?.SlotIndex(slot) is >= 0 and var index) pose!.Show(index, piece);
    }

    public Vector2 BoneScale(string bone) => data?.BoneIndex(bone) is >= 0 and var index ? pose!.ScaleOf(index) : Vector2.One;

    /// <summary>A bone's place in the axes of this figure's object.</summary>
    internal Matrix3x2? BonePlace(string bone)
    {
        if (data?.BoneIndex(bone) is not (>= 0 and var index)) return null;
        var place = pose!.PlaceOf(index);
        return Mirrored ? place * mirror : place;
    }

    /// <summary>Called when something has changed that the next posing has to show.</summary>
    internal void Moved() => moved = true;

    void IPosed.Pose()
    {
        if (moved) Refresh();
    }

    internal override bool Shows => pose != null && Tint.A > 0;

    internal override void Draw(Brush brush)
    {
        if (moved) Refresh();
        pose?.Draw(brush, Mirrored ? mirror * brush.Axes : brush.Axes, skin, Tint);
    }

    internal override Rect BoundsIn(Matrix3x2 axes)
    {
        if (moved) Refresh();
        return pose?.BoundsIn(Mirrored ? mirror * axes : axes, skin) ?? default;
    }

    /// <summary>Whether a finger at a point of the world touches the figure: by its outline, not its frame.</summary>
    public bool Covers(Vector2 world)
    {
        if (moved) Refresh();
        return pose?.Covers(world, Mirrored ? mirror * Object.Axes : Object.Axes, skin) ?? false;
    }

    bool Knows(string name) => name == "default" || data == null || data.Skin(name) != null;

    TrackLine Line(int track)
    {
        while (lines.Count <= track) lines.Add(new());
        return lines[track];
    }
}

/// <summary>Keeps its object on a bone: place and turn, not z and size.</summary>
public sealed class BoneFollower : Component, IFollowing
{
    public Figure? Figure { get; set; }
    public string Bone { get; set; } = "";

    void IFollowing.Follow()
    {
        if (!Enabled || !Figure.Exists || Figure.BonePlace(Bone) is not { } bone) return;
        var place = bone * Figure.Object.Axes;
        Object.Position = new(place.Translation, Object.Position.Z);
        Object.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(place.M12, place.M11));
    }
}
