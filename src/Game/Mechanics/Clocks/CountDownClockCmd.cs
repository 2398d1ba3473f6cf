namespace Tolmira;

/// <summary>After each swap all alarm clocks count down together. One that reaches 0 rings, and the level is lost.</summary>
public class CountDownClockCmd(CellModel[] clockCells, int value) : BaseCommand
{
    const float ANIM_DELAY = 0.1f, ANIM_DELAY2 = 0.7f, DONE_DELAY = 1;

    readonly Grid? _board = Engine.Instance.currGridView.Living;
    readonly List<Element> _endViews = [];
    float _delay = ANIM_DELAY;
    int _step = 1;
    bool _willGameover;

    public override void Start()
    {
        foreach (var cell in clockCells)
            ViewOf(cell)?.ShowAnim("change", false, 0, true);
    }

    public override void Update(float deltaTime)
    {
        _delay -= deltaTime;
        if (isDone || _delay > 0)
            return;
        switch (_step++)
        {
            case 1:
                ReduceMove();
                _delay = ANIM_DELAY2;
                break;
            case 2 when _willGameover:
                PlayOverAnim();
                _delay = DONE_DELAY;
                break;
            case 3:
                Done();
                break;
        }
    }

    public override void Done()
    {
        base.Done();
        if (_willGameover && LevelController.Current.Living is { } play)
            play.LevelFailState = LevelFailReason.ClockTimeUp;
    }

    void ReduceMove()
    {
        foreach (var cell in clockCells)
        {
            if (cell.element is not { type: ElementType.Clock } clock)
                continue;
            var (before, after) = (clock.subType, clock.subType + value);
            if (after <= 0 && LevelRobot.IsSimulating())
                continue;
            clock.subType = after;
            var view = ViewOf(cell);
            view?.ClockNumber?.PlayCountDownAnim(before, Math.Max(after, 0));
            if (after > 0)
                continue;
            _willGameover = true;
            if (view is not null)
                _endViews.Add(view);
        }
    }

    /// <summary>They ring in front of everything on the board.</summary>
    void PlayOverAnim()
    {
        foreach (var view in _endViews)
        {
            if (!view.Exists || !_board.Exists)
                continue;
            _board.SetBetweenItemTopAndEffect(view.Object.Child(0));
            view.ShowAnim("Over_show", false, 0, true);
            view.AddAnim("Over_still", true, 0);
        }
        SoundManager.Instance?.PlayClockSound(SoundManager.ClockSoundType.TimeUp);
    }

    Element? ViewOf(CellModel cell) => _board.Living?.GetElement(cell.element).Living;
}
