using System.Numerics;

namespace Tolmira;

/// <summary>
/// The view of one piece. Its skin says what the piece is and how worn it is, its motion what it is doing; both by tables
/// of the kinds, in this class's other files.
/// </summary>
public partial class Element : ItemView
{
    /// <summary>What a kind needs beyond its figure: what its motions' names begin with, and after which ones it goes back to standing.</summary>
    sealed record Habits(string? Prefix = null, bool StillAfterDrop = false, bool StillAfterClick = false, float Depth = 0);

    static readonly Habits Plain = new();

    static readonly Dictionary<ElementType, Habits> KindHabits = new()
    {
        [ElementType.MusicNote] = new(StillAfterDrop: true),
        [ElementType.Climber] = new("Balloon_", StillAfterDrop: true, StillAfterClick: true),
        [ElementType.EndlessWell] = new(StillAfterClick: true),
        [ElementType.Alternater] = new("safe_", StillAfterDrop: true, StillAfterClick: true),
        [ElementType.Lawnmower] = new(StillAfterClick: true),
    };

    Habits habits = Plain;
    AlarmClockNumber? _clockNumber;
    bool _onHpChangeLater, _isJumping, _isElementShaking;

    public ElementModel? element => model as ElementModel;

    public bool isElementShaking => _isElementShaking;

    /// <summary>The digits of a clock.</summary>
    public AlarmClockNumber? ClockNumber => _clockNumber.Exists ? _clockNumber : _clockNumber = Object.GetBelow<AlarmClockNumber>(inactive: true);

    public override void InitView()
    {
        base.InitView();
        _onHpChangeLater = _isJumping = _isElementShaking = false;
        if (element is not { } piece)
            return;
        habits = KindHabits.GetValueOrDefault(piece.type, Plain);
        AnimPrefix = habits.Prefix;
        zOffset = piece.Kind?.Depth ?? habits.Depth;
    }

    public override void UpdateHolder(Grid grid)
    {
        base.UpdateHolder(grid);
        grid.GetHolder(element is { isElementLock: true } ? GridHolderType.Locks : GridHolderType.Elements).Add(Object);
        AdjustZOrder(grid);
    }

    public override void UpdateAnimSkin(string? animName, bool loop, float startTime)
    {
        if (element is not { } piece)
            return;
        SetAnimSkin(SkinOf(piece, Cell), animName, loop, startTime);
        if (piece.type == ElementType.Clock)
            ClockNumber?.InitNumber(piece.subType);
    }

    public override void UpdateView()
    {
        base.UpdateView();
        ShowStillAnim();
    }

    public override void OnAnimCompleteDelegate(Track track)
    {
        if (element?.Kind is { } kind)
        {
            if (track.Name.EndsWith("click") || (track.Name.Contains("dropped") && kind.Still(element, Cell) is { Loops: true }))
                ShowStillAnim();
        }
        else if ((habits.StillAfterDrop && track.Name.Contains("dropped")) || (habits.StillAfterClick && track.Name.EndsWith("click")))
            ShowStillAnim();
    }
}
