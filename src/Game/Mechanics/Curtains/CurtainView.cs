using System.Numerics;

namespace Tolmira;

/// <summary>The cloth over nine cells. It shows whether the curtain is open, how it opens and closes, and that something was hit behind it.</summary>
public class CurtainView : ItemView
{
    const string ANIM_NAME_CLOSED = "still_1", ANIM_NAME_OPENED = "still_2", ANIM_NAME_CLOSING = "close", ANIM_NAME_OPENING = "open";
    const string ANIM_AFFECTED_CLOSED = "shank_1", ANIM_AFFECTED_OPENED = "shank_2";
    const float MIN_TIME_BETWEEN_SHAKE = 0.2f;

    static readonly (string Name, string Picture, Vector2 At)[] halves =
    [
        ("left shadow", "board/curtain/shadow", new(-1.42f, -0.09f)), ("right shadow", "board/curtain/shadow", new(1.58f, -0.09f)),
        ("left", "board/curtain/fit", new(-1.5f, 0)), ("right", "board/curtain/fit", new(1.5f, 0)),
    ];

    float lastShakeTimePoint = float.NegativeInfinity;

    bool IsOpen => ((CurtainModel)model).isOpen;

    public override void InitView()
    {
        base.InitView();
        ShowStill();
    }

    /// <summary>Shows how the curtain opens or closes, once its model has changed.</summary>
    public void ShowSwitch()
    {
        ShowAnim(IsOpen ? ANIM_NAME_OPENING : ANIM_NAME_CLOSING);
        SoundManager.Instance?.PlaySoundCurtains();
    }

    /// <param name="onlyWhenClosed">True for the middle column, which an open curtain leaves free.</param>
    public void Shake(bool onlyWhenClosed)
    {
        if (Clock.RealNow - lastShakeTimePoint < MIN_TIME_BETWEEN_SHAKE)
            return;
        lastShakeTimePoint = Clock.RealNow;
        if (IsPlaying(ANIM_NAME_OPENING) || IsPlaying(ANIM_NAME_CLOSING) || IsOpen && onlyWhenClosed)
            return;
        ShowAnim(IsOpen ? ANIM_AFFECTED_OPENED : ANIM_AFFECTED_CLOSED);
    }

    public override void OnAnimCompleteDelegate(Track track)
    {
        base.OnAnimCompleteDelegate(track);
        if (track.Name is ANIM_NAME_OPENING or ANIM_NAME_CLOSING)
            ShowStill();
    }

    void ShowStill() => ShowAnim(IsOpen ? ANIM_NAME_OPENED : ANIM_NAME_CLOSED);

    internal static FigureKind Figure() => new()
    {
        ShownAt = 1,
        Cells = new(3, 3),
        Looks = [new("default", [.. halves.Select(static half => (half.Name, half.Picture)), ("rail", "board/curtain-rail")])],
        Bones =
        [
            .. halves.Select(static half => new Bone(half.Name, "body", half.At) { Scale = new(-MathF.Sign(half.At.X), 1) }),
            new("rail", "body", new(0, 1.45f)),
            .. halves.Select(static half => new Bone("hangs " + half.Name, half.Name, new(0.77f, -0.12f)) { Scale = new(1, 1.085f) }),
        ],
        Slots = [.. halves.Select(static half => new Slot(half.Name, "hangs " + half.Name, half.Name)), new("rail", "rail", "rail")],
        Moves =
        [[
            Draped("still_1", 0.01f, (0, 1)), Draped("still_2", 0.01f, (0, 0.2f)),
            Draped("open", 0.5f, (0, 1), (0.1f, 1.03f), (0.4f, 0.17f), (0.5f, 0.2f)), Draped("close", 0.5f, (0, 0.2f), (0.1f, 0.17f), (0.4f, 1.03f), (0.5f, 1)),
            Draped("shank_1", 0.5f, (0, 1), (0.1f, 0.95f), (0.25f, 1.02f), (0.38f, 0.99f), (0.5f, 1)),
            Draped("shank_2", 0.5f, (0, 0.2f), (0.12f, 0.24f), (0.3f, 0.18f), (0.5f, 0.2f)),
        ]],
    };

    /// <summary>A motion that draws both halves to these widths, each from its own side, with its shadow.</summary>
    static Motion Draped(string name, float length, params (float, float)[] width) =>
        halves.Aggregate(new Motion(name, length), (motion, half) => motion.Scale(half.Name, Motions.Smooth(width), null));
}
