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
            ShowAnim(stance.Motion, stance.Loops, stance.Together ? LevelController.Current?.TimeCount ?? 0 : 0, true);
    }

    /// <summary>Stands quite still, as it is.</summary>
    public void StopAnim() => anim?.Clear();

    public void ShowHintAnim(Vector2 direction) => ShowAnim("hint" + GetDirectionalName(direction, false), true, 0, true);

    /// <summary>A step to a neighbouring cell. The motion carries the piece there; its place changes when it ends.</summary>
    public virtual void ShowMoveAnim(bool active, Vector2 direction, float startTime) =>
        ShowAnim("move1" + GetDirectionalName(direction, true), false, startTime, true);

    public void ShowBubbleMove(float startTime) => ShowAnim("Balloon_fly_up", false, startTime, true);

    public void ShowBorderBlockAnim(Vector2 direction) => ShowAnim("move3" + GetDirectionalName(direction, false), false, 0, true);

    public virtual void ShowFallingAnim(Vector2 direction) => ShowAnim("falling" + GetDirectionalName(direction, false), false, 0, true);

    public void ShowDroppedAnim(Vector2 direction) => ShowAnim("dropped" + GetDirectionalName(direction, false), false, 0, true);

    public void ShowExplodeColor() => ShowAnim("explode_color", true, 0, true);
    public void ShowGroup() => ShowAnim("group", false, 0, true);
    public void ShowSecondrySquare() => ShowAnim("explode_square_2", true, 0, true);
    public void ShowShakeAnim() => ShowAnim("shake", true, 0, true);

    public void ShowBombAnim()
    {
        ShowAnim("bomb", false, 0, true);
        if (element is { isBomb: true })
            AddAnim("still", true, 0);
    }

    public void ShowMouseMoveAnim(string suffix)
    {
        CancelHitLater();
        ShowAnim("MiceBox_move" + suffix, false, 0, true);
    }

    public void ShowMoveToLawnmowerAnim(Direction direction)
    {
        if (element is { isSupportMoveToLawnmower: true } && WaysIntoLawnmower.TryGetValue(direction, out var way))
            ShowAnim(way, false, 0, true);
    }

    /// <summary>Most pieces take no notice.</summary>
    public virtual void PlayAffectedAni()
    {
        if (anim is { Enabled: true } figure && figure.Has("affected"))
            ShowAnim("affected", false, 0, false);
    }

    /// <summary>What moves, or still shows a hit, goes on with that.</summary>
    public void OnTap()
    {
        if (element is { isMoving: false, isElimLocked: false } && !_onHpChangeLater)
            ShowClickAnim();
    }

    public virtual void ShowClickAnim()
    {
        if (element is { Kind.Click: { } click } piece && click(piece, Cell) is { } motion)
            ShowAnim(motion, false, 0, true);
    }

    /// <summary>A carpet rolls in below.</summary>
    public virtual void ShowJump(bool toLeft, float heightScale)
    {
        if (!childNode.Exists || _isJumping)
            return;
        _isJumping = true;
        childNode.RunActions([.. Hop(0.16f * heightScale, 1.1f), new TolmiraCallFunc(() => _isJumping = false)]);
    }

    /// <summary>A routine for whoever wants a motion later.</summary>
    public IEnumerator<Wait> DelayShowAnim(float delay, string name)
    {
        yield return Wait.Seconds(delay);
        ShowAnim(name, false, 0, true);
    }

    /// <summary>The pose must be right in the frame in which the piece is first cut off.</summary>
    public virtual void PrepareForMask() => anim?.Refresh();

    /// <summary>Up and larger, then back.</summary>
    internal static TolmiraFiniteTimeAction[] Hop(float height, float growth) =>
    [
        new TolmiraSpawn(new TolmiraMoveBy(JumpStep, new(0, height, 0)), new TolmiraScaleBy(JumpStep, growth)),
        new TolmiraSpawn(new TolmiraMoveBy(JumpStep, new(0, -height, 0)), new TolmiraScaleBy(JumpStep, 1 / growth)),
    ];
}
