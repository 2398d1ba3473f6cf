using System.Numerics;

namespace Tolmira.Stage;

/// <summary>A joint: where it stands in its parent's axes when nothing moves it. Degrees, counter-clockwise.</summary>
public sealed record Bone(string Name, string? Parent = null, Vector2 At = default, float Angle = 0)
{
    public Vector2 Scale { get; init; } = Vector2.One;
}

/// <summary>A place on a bone that shows one piece at a time. Slots draw in list order, later ones in front.</summary>
public sealed record Slot(string Name, string Bone, string? Shows = null)
{
    public Blend Blend { get; init; }
}

/// <summary>Which picture each piece of each slot has.</summary>
public sealed class Skin(string name)
{
    readonly Dictionary<(string Slot, string Piece), SkinPiece> pieces = [];

    public string Name { get; } = name;

    internal IReadOnlyDictionary<(string Slot, string Piece), SkinPiece> Pieces => pieces;

    public Skin Put(string slot, string piece, string sprite, Vector2 at = default, float angle = 0, float scale = 1)
    {
        pieces[(slot, piece)] = new(sprite,
            Matrix3x2.CreateScale(scale) * Matrix3x2.CreateRotation(float.DegreesToRadians(angle)) * Matrix3x2.CreateTranslation(at));
        return this;
    }
}

/// <summary>A picture, and its place on the bone.</summary>
sealed record SkinPiece(string Sprite, Matrix3x2 Place);

/// <summary>
/// One animation. Places and angles add to the set-up ones, scales multiply them; what a motion doesn't key it leaves alone.
/// </summary>
public sealed class Motion(string name, float length)
{
    readonly List<MotionCurve> curves = [];
    readonly List<PieceKey> pieceKeys = [];

    public string Name { get; } = name;
    public float Length { get; } = length;

    internal IReadOnlyList<MotionCurve> Curves => curves;
    internal IReadOnlyList<PieceKey> PieceKeys => pieceKeys;

    public Motion Move(string bone, Curve? x, Curve? y) => Key(bone, MotionValue.X, x).Key(bone, MotionValue.Y, y);
    public Motion Turn(string bone, Curve degrees) => Key(bone, MotionValue.Angle, degrees);
    public Motion Scale(string bone, Curve? x, Curve? y) => Key(bone, MotionValue.ScaleX, x).Key(bone, MotionValue.ScaleY, y);
    public Motion Fade(string slot, Curve alpha) => Key(slot, MotionValue.Alpha, alpha);

    /// <summary>Lets a slot show a piece from the given time on; null empties the slot.</summary>
    public Motion Show(string slot, float time, string? piece)
    {
        var after = pieceKeys.FindLastIndex(key => key.Time <= time);
        pieceKeys.Insert(after + 1, new(slot, time, piece));
        return this;
    }

    Motion Key(string target, MotionValue value, Curve? curve)
    {
        if (curve != null) curves.Add(new(target, value, curve));
        return this;
    }
}

enum MotionValue { X, Y, Angle, ScaleX, ScaleY, Alpha }
readonly record struct MotionCurve(string Target, MotionValue Value, Curve Curve);
readonly record struct PieceKey(string Slot, float Time, string? Piece);

/// <summary>What a kind of figure is made of. Shared by all figures of that kind, on every stage, and never changed.</summary>
public sealed class FigureData
{
    readonly Dictionary<string, int> boneIndex = [];
    readonly Dictionary<string, int> slotIndex = [];
    readonly Dictionary<string, Skin> skinsByName = [];
    readonly Dictionary<string, PlayableMotion> playable = [];

    public FigureData(IReadOnlyList<Bone> bones, IReadOnlyList<Slot> slots, IReadOnlyList<Skin> skins, IReadOnlyList<Motion> motions)
    {
        Bones = ParentsFirst(bones);
        Slots = slots;
        Skins = skins;
        Motions = motions;
        for (var i = 0; i < Bones.Length; i++) boneIndex.Add(Bones[i].Name, i);
        for (var i = 0; i < slots.Count; i++) slotIndex.Add(slots[i].Name, i);
        Parents = [.. Bones.Select(bone => bone.Parent == null ? -1 : boneIndex[bone.Parent])];
        SlotBones = [.. slots.Select(slot => IndexOf(boneIndex, slot.Bone, "bone", slot.Name))];
        foreach (var skin in skins)
        {
            skinsByName.Add(skin.Name, skin);
            foreach (var (slot, _) in skin.Pieces.Keys) IndexOf(slotIndex, slot, "slot", skin.Name);
        }
        foreach (var motion in motions) playable.Add(motion.Name, Compile(motion));
    }

    public IReadOnlyList<Skin> Skins { get; }
    public IReadOnlyList<Motion> Motions { get; }

    internal Bone[] Bones { get; }
    internal int[] Parents { get; }
    internal IReadOnlyList<Slot> Slots { get; }
    internal int[] SlotBones { get; }

    internal int BoneIndex(string name) => boneIndex.GetValueOrDefault(name, -1);
    internal int SlotIndex(string name) => slotIndex.GetValueOrDefault(name, -1);
    internal Skin? Skin(string name) => skinsByName.GetValueOrDefault(name);
    internal PlayableMotion? Motion(string name) => playable.GetValueOrDefault(name);

    PlayableMotion Compile(Motion motion) => new(motion,
        [.. motion.Curves.Select(key => new Channel(key.Value == MotionValue.Alpha
            ? IndexOf(slotIndex, key.Target, "slot", motion.Name)
            : IndexOf(boneIndex, key.Target, "bone", motion.Name), key.Value, key.Curve))],
        [.. motion.PieceKeys.Select((key, index) => new PieceChange(IndexOf(slotIndex, key.Slot, "slot", motion.Name), key.Time,
            motion.PieceKeys.Skip(index + 1).Where(next => next.Slot == key.Slot).Select(next => next.Time).FirstOrDefault(float.PositiveInfinity),
            key.Piece))]);

    // A wrong name in a figure is a fault of whoever wrote it, and must not wait to be noticed on the screen.
    static int IndexOf(Dictionary<string, int> indices, string name, string kind, string user) =>
        indices.TryGetValue(name, out var index)
            ? index
            : throw new ArgumentException($"\"{user}\" names the {kind} \"{name}\", which the figure doesn't have.");

    static Bone[] ParentsFirst(IReadOnlyList<Bone> bones)
    {
        var sorted = new List<Bone>(bones.Count);
        var placed = new HashSet<string>();
        while (sorted.Count < bones.Count)
        {
            var before = sorted.Count;
            foreach (var bone in bones)
                if (!placed.Contains(bone.Name) && (bone.Parent == null || placed.Contains(bone.Parent)))
                {
                    sorted.Add(bone);
                    placed.Add(bone.Name);
                }
            if (sorted.Count == before)
            {
                var lost = string.Join(", ", bones.Except(sorted).Select(bone => bone.Name));
                throw new ArgumentException($"These bones have no way up to a root, or a name twice: {lost}.");
            }
        }
        return [.. sorted];
    }
}

/// <summary>A motion with its names looked up.</summary>
sealed record PlayableMotion(Motion Motion, Channel[] Channels, PieceChange[] Pieces);
readonly record struct Channel(int Target, MotionValue Value, Curve Curve);
readonly record struct PieceChange(int Slot, float From, float To, string? Piece);
