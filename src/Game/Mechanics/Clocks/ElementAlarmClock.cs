namespace Tolmira;

/// <summary>The view of an alarm clock, with the number on its face. It flies to its target itself.</summary>
public class ElementAlarmClock : Element
{
    const float Forward = -0.01f, DigitsHide = 0.4f;

    public override void UpdateAnimSkin(string? animName, bool loop, float startTime)
    {
        base.UpdateAnimSkin(animName, loop, startTime);
        ClockNumber?.InitNumber(element!.subType);
    }

    public override void PrepareForMask()
    {
        base.PrepareForMask();
        ClockNumber?.PrepareForMask();
    }

    public override void ShowClockElimAnim(string name)
    {
        TransformUtil.AddPositionZ(Object, Forward);
        base.ShowClockElimAnim(name);
        ClockNumber?.Hide(DigitsHide);
    }

    protected override void Show(Hit hit)
    {
        base.Show(hit);
        ShowClockElimAnim(hit.Motion!);
    }

    protected override SceneObject? MakeFlyer(TargetModel target)
    {
        Object.Position += Displacement;        // sets out from where a shake has moved it
        OnRecycled();
        Board.Living?.RemoveFromMap(this);
        return Object;
    }
}
