using System.Numerics;

namespace Tolmira.Stage;

/// <summary>How one figure stands: what its motions and callers have written, and the places that follow from it.</summary>
sealed class Pose
{
    struct BoneState { public Vector2 At, Scale; public float Angle; }
    struct SlotState { public string? Piece; public float Alpha; public SkinPiece? Shown; public Sprite? Sprite; public bool Known; }

    readonly FigureData data;
    readonly BoneState[] bones;
    readonly SlotState[] slots;
    readonly Matrix3x2[] places;
    bool placed;

    public Pose(FigureData data)
    {
        this.data = data;
        bones = new BoneState[data.Bones.Length];
        places = new Matrix3x2[bones.Length];
        slots = new SlotState[data.Slots.Count];
        Rest(slotsOnly: false);
    }

    public void Rest(bool slotsOnly)
    {
        for (var i = 0; i < slots.Length; i++)
        {
            Show(i, data.Slots[i].Shows);
            slots[i].Alpha = 1;
        }
        if (slotsOnly) return;
        placed = false;
        for (var i = 0; i < bones.Length; i++)
            bones[i] = new() { At = data.Bones[i].At, Angle = data.Bones[i].Angle, Scale = data.Bones[i].Scale };
    }

    /// <summary>Moves what the motion keys to where it stands at that time; a strength below 1 goes only that share of the way there.</summary>
    public void Apply(PlayableMotion motion, float time, float strength = 1)
    {
        placed = false;
        foreach (var (target, value, curve) in motion.Channels)
        {
            var now = curve.At(time);
            if (strength < 1)
            {
                var rest = value is MotionValue.ScaleX or MotionValue.ScaleY or MotionValue.Alpha ? 1 : 0;
                now = rest + (now - rest) * strength;
            }
            switch (value)
            {
                case MotionValue.X: bones[target].At.X = data.Bones[target].At.X + now; break;
                case MotionValue.Y: bones[target].At.Y = data.Bones[target].At.Y + now; break;
                case MotionValue.Angle: bones[target].Angle = data.Bones[target].Angle + now; break;
                case MotionValue.ScaleX: bones[target].Scale.X = data.Bones[target].Scale.X * now; break;
                case MotionValue.ScaleY: bones[target].Scale.Y = data.Bones[target].Scale.Y * now; break;
                case MotionValue.Alpha: slots[target].Alpha = now; break;
            }
        }
        foreach (var change in motion.Pieces)
        {
            if (time >= change.From && time < change.To) Show(change.Slot, strength > 0 ? change.Piece : data.Slots[change.Slot].Shows);
        }
    }

    public void Show(int slot, string? piece)
    {
        if (slots[slot].Piece == piece) return;
        slots[slot].Piece = piece;
        slots[slot].Known = false;
    }

    /// <summary>Lets every slot look its piece up again, because another skin is on.</summary>
    public void ForgetPieces()
    {
        for (var i = 0; i < slots.Length; i++) slots[i].Known = false;
    }

    public Vector2 ScaleOf(int bone) => bones[bone].Scale;

    public Matrix3x2 PlaceOf(int bone)
    {
        if (!placed) PlaceBones();
        return places[bone];
    }

    public void Draw(Brush brush, in Matrix3x2 axes, string skin, Color tint)
    {
        if (!placed) PlaceBones();
        for (var i = 0; i < slots.Length; i++)
        {
            ref var slot = ref slots[i];
            if (!slot.Known) LookUp(ref slot, i, skin);
            if (slot.Sprite == null || slot.Alpha <= 0) continue;
            brush.Draw(slot.Sprite, slot.Shown!.Place * places[data.SlotBones[i]] * axes, tint with { A = tint.A * slot.Alpha }, data.Slots[i].Blend);
        }
    }

    public Rect BoundsIn(in Matrix3x2 axes, string skin)
    {
        if (!placed) PlaceBones();
        Rect? bounds = null;
        for (var i = 0; i < slots.Length; i++)
        {
            if (!slots[i].Known) LookUp(ref slots[i], i, skin);
            if (slots[i].Sprite is { } sprite) bounds = Rect.Round(bounds, sprite.Frame.In(slots[i].Shown!.Place * places[data.SlotBones[i]] * axes));
        }
        return bounds ?? new(axes.M31, axes.M32, 0, 0);
    }

    /// <summary>Whether something solid of the figure is seen at this point.</summary>
    public bool Covers(Vector2 point, in Matrix3x2 axes, string skin)
    {
        if (!placed) PlaceBones();
        for (var i = 0; i < slots.Length; i++)
        {
            if (!slots[i].Known) LookUp(ref slots[i], i, skin);
            if (slots[i] is { Sprite: { } sprite, Alpha: > 0 } slot && Matrix3x2.Invert(slot.Shown!.Place * places[data.SlotBones[i]] * axes, out var inside)
                && sprite.Covers(Vector2.Transform(point, inside))) return true;
        }
        return false;
    }

    void LookUp(ref SlotState slot, int index, string skin)
    {
        slot.Known = true;
        slot.Shown = slot.Piece == null ? null : Find(skin, index, slot.Piece) ?? Find("default", index, slot.Piece);
        slot.Sprite = slot.Shown == null ? null : Assets.Sprite(slot.Shown.Sprite);
    }

    SkinPiece? Find(string skin, int slot, string piece) => data.Skin(skin)?.Pieces.GetValueOrDefault((data.Slots[slot].Name, piece));

    void PlaceBones()
    {
        placed = true;
        for (var i = 0; i < bones.Length; i++)
        {
            ref var bone = ref bones[i];
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(bone.Angle));
            var own = new Matrix3x2(cos * bone.Scale.X, sin * bone.Scale.X, -sin * bone.Scale.Y, cos * bone.Scale.Y, bone.At.X, bone.At.Y);
            places[i] = data.Parents[i] < 0 ? own : own * places[data.Parents[i]];
        }
    }
}
