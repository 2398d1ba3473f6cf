namespace Tolmira;

/// <summary>
/// The view of one piece. Its skin says what the piece is and how worn it is, its motion what it is doing; both as
/// the record of its kind says.
/// </summary>
public partial class Element : ItemView
{
    bool onHpChangeLater, isJumping;

    public ElementModel? element => model as ElementModel;

    /// <summary>The digits of a clock.</summary>
    public AlarmClockNumber? ClockNumber => Object.GetBelow<AlarmClockNumber>(inactive: true);

    public override void InitView()
    {
        zOffset = element?.Kind.Depth ?? 0;
        base.InitView();
        onHpChangeLater = isJumping = false;
        birth = null;
    }

    public override void UpdateHolder(Grid grid)
    {
        base.UpdateHolder(grid);
        grid.GetHolder(GridHolderType.Elements).Add(Object);
        AdjustZOrder(grid);
    }

    public override void UpdateAnimSkin(string? animName, bool loop, float startTime)
    {
        if (element is { } piece)
            SetAnimSkin(piece.Kind.Skin?.Invoke(piece, Cell), animName, loop, startTime);
    }

    public override void UpdateView()
    {
        base.UpdateView();
        ShowStillAnim();
    }

    public override void OnAnimCompleteDelegate(Track track)
    {
        if (element is not { } piece)
            return;
        var goesOn = (track.Name.Contains("dropped") || track.Name is "bubble_encase" or "change") && piece.Kind.Still(piece, Cell) is { Loops: true };
        if (goesOn || track.Name.EndsWith("click") || track.Name.StartsWith("move3"))
            ShowStillAnim();
    }
}
