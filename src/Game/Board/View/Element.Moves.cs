using System.Numerics;

namespace Tolmira;

/// <summary>What a piece is seen doing: standing, being hinted at, moving, falling, landing, being tapped and jumping.</summary>
public partial class Element
{
    const float JumpStep = 1 / 7f;

    static readonly Dictionary<Direction, string> WaysIntoLawnmower = new()
    {
        [Direction.Up] = "Cart_suck_x",
        [Direction.Down] = "Cart_suck_s",
        [Direction.Left] = "Cart_suck_y",
        [Direction.Right] = "Cart_suck_z",
    };

    public bool CanShowFallingOrDroppedAnim => element is { isElimLocked: false };

    public virtual void ShowStillAnim()
    {
        ResetAnim();
        if (element is { } piece && piece.Kind.Still(piece, Cell) is { } stance)
            ShowAnim(stance.Motion, loop: stance.Loops, startTime: stance.Together ? LevelController.Current?.TimeCount ?? 0 : 0);
    }

    /// <summary>Stops the motion; the figure keeps its pose.</summary>
    public void StopAnim() => anim?.Clear();

    public void ShowHintAnim(Vector2 direction) => ShowAnim("hint" + GetDirectionalName(direction, false), loop: true);

    /// <summary>Shows a step to a neighbouring cell: the motion carries the figure, and the piece's place changes when that has ended.</summary>
    public virtual void ShowMoveAnim(bool active, Vector2 direction, float startTime) =>
        ShowAnim("move1" + GetDirectionalName(direction, true), startTime: startTime);

    public void ShowBubbleMove(float startTime) => ShowAnim("Balloon_fly_up", startTime: startTime);

    public void ShowBorderBlockAnim(Vector2 direction) => ShowAnim("move3" + GetDirectionalName(direction, false));

    public virtual void ShowFallingAnim(Vector2 direction) => ShowAnim("falling" + GetDirectionalName(direction, false));

    public void ShowDroppedAnim(Vector2 direction) => ShowAnim("dropped" + GetDirectionalName(direction, false));

    public void ShowExplodeColor() => ShowAnim("explode_color", loop: true);
    public void ShowGroup() => ShowAnim("group");
    public void ShowSecondrySquare() => ShowAnim("explode_square_2", loop: true);
    public void ShowShakeAnim() => ShowAnim("shake", loop: true);

    public void ShowBombAnim()
    {
        ShowAnim("bomb");
        if (element is { isBomb: true })
            AddAnim("still", true, 0);
    }

    public void ShowMouseMoveAnim(string suffix)
    {
        CancelHitLater();
        ShowAnim("MiceBox_move" + suffix);
    }

    public void ShowMoveToLawnmowerAnim(Direction direction)
    {
        if (element is { isSupportMoveToLawnmower: true } && WaysIntoLawnmower.TryGetValue(direction, out var way))
            ShowAnim(way);
    }

    /// <summary>Shows that the piece was shaken by something that did not eliminate it; most kinds have no motion for that.</summary>
    public virtual void PlayAffectedAni()
    {
        if (anim is { Enabled: true } figure && figure.Has("affected"))
            ShowAnim("affected", setUpPose: false);
    }

    /// <summary>Answers a tap, unless the piece moves or still shows a hit.</summary>
    public void OnTap()
    {
        if (element is { isMoving: false, isElimLocked: false } && !onHpChangeLater)
            ShowClickAnim();
    }

    public virtual void ShowClickAnim()
    {
        if (element is { Kind.Click: { } click } piece && click(piece, Cell) is { } motion)
            ShowAnim(motion);
    }

    /// <summary>Makes the piece hop, while a carpet rolls in below.</summary>
    public virtual void ShowJump(bool toLeft, float heightScale)
    {
        Log.Write(LogKind.Info, "********ShowJump*********");
        if (!childNode.Exists || isJumping)
            return;
        isJumping = true;
        childNode.RunActions([.. Hop(0.16f * heightScale, 1.1f), new TolmiraCallFunc(() => isJumping = false)]);
    }

    /// <summary>A routine that plays a motion after <paramref name="delay"/> seconds.</summary>
    public IEnumerator<Wait> DelayShowAnim(float delay, string name)
    {
        yield return Wait.Seconds(delay);
        ShowAnim(name);
    }

    /// <summary>Poses the figure at once, for the frame in which the piece is first cut off.</summary>
    public virtual void PrepareForMask() => anim?.Refresh();

    /// <summary>The actions of a hop: up and larger, then back.</summary>
    internal static TolmiraFiniteTimeAction[] Hop(float height, float growth) =>
    [
        new TolmiraSpawn(new TolmiraMoveBy(JumpStep, new(0, height, 0)), new TolmiraScaleBy(JumpStep, growth)),
        new TolmiraSpawn(new TolmiraMoveBy(JumpStep, new(0, -height, 0)), new TolmiraScaleBy(JumpStep, 1 / growth)),
    ];
}
