#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class Element : ItemView
{
    public const int OnHpChangeTag = 1024;
    public ElementModel? element { get; }
    public AlarmClockNumber? ClockNumber { get; }
    public bool CanShowFallingOrDroppedAnim { get; } = default!;
    public virtual void PlayAffectedAni() { }
    public virtual void ShowStillAnim() { }
    public virtual void ShowClickAnim() { }
    public virtual void ShowJump(bool toLeft, float heightScale) { }
    public void StopAnim() { }
    public void PrepareForMask() { }
    public void ShowHintAnim(Vector2 direction) { }
    public void ShowBorderBlockAnim(Vector2 direction) { }
    public void ShowFallingAnim(Vector2 direction) { }
    public void ShowDroppedAnim(Vector2 direction) { }
    public void ShowMoveAnim(bool active, Vector2 direction, float startTime) { }
    public void ShowBubbleMove(Vector2 direction, float startTime) { }
    public void ShowMouseMoveAnim(string suffix) { }
    public void ShowMoveToLawnmowerAnim(Direction direction) { }
    public void ShakeSlightly(ElementShakeInfo[] steps) { }
    public void ShowExplodeColor() { }
    public void ShowGroup() { }
    public void ShowSecondrySquare() { }
    public void ShowShakeAnim() { }
    public void ShowBombAnim() { }
}
