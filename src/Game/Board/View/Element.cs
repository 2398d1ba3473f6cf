using System.Numerics;

namespace Tolmira;

/// <summary>
/// The view of one piece. Its skin says what the piece is and how worn it is, its motion what it is doing; both by tables
/// of the kinds, in this class's other files.
/// </summary>
public partial class Element : ItemView
{
    bool _onHpChangeLater, _isJumping, _isElementShaking;

    public ElementModel? element => model as ElementModel;

    public bool isElementShaking => _isElementShaking;

    /// <summary>The digits of a clock.</summary>
    public AlarmClockNumber? ClockNumber => Object.GetBelow<AlarmClockNumber>(inactive: true);

    public override void InitView()
    {
        base.InitView();
        _onHpChangeLater = _isJumping = _isElementShaking = false;
        zOffset = element?.Kind?.Depth ?? 0;
    }

    public override void UpdateHolder(Grid grid)
    {
        base.UpdateHolder(grid);
        grid.GetHolder(element is { isElementLock: true } ? GridHolderType.Locks : GridHolderType.Elements).Add(Object);
        AdjustZOrder(grid);
    }

    public override void UpdateAnimSkin(string? animName, bool loop, float startTime)
    {
        if (element is { } piece)
            SetAnimSkin(SkinOf(piece, Cell), animName, loop, startTime);
    }

    public override void UpdateView()
    {
        base.UpdateView();
        ShowStillAnim();
    }

    public override void OnAnimCompleteDelegate(Track track)
    {
        if (element?.Kind is { } kind && (track.Name.EndsWith("click") || (track.Name.Contains("dropped") && kind.Still(element, Cell) is { Loops: true })))
            ShowStillAnim();
    }
}
