namespace Tolmira;

/// <summary>A climber at the top of its path flies away, uncounted.</summary>
public class ExitClimberCmd(CellModel cell) : BaseCommand
{
    const float FlightTime = 0.95f, ReceiveDelay = 0.5f;

    readonly Grid? _board = Engine.Instance.currGridView.Living;
    Element? _view;
    float _timeLeft = FlightTime;

    public override void Start()
    {
        var climber = cell.element!;
        _view = _board?.GetElement(climber);
        _view.Living?.ShowAnim("Balloon_away", false, 0, true);
        SoundManager.Instance?.BalloonFlyAway();
        cell.element = null;
        climber.hp = 0;
        Engine.Instance.SetCellRecvDelayTime(cell, ReceiveDelay);
    }

    public override void Update(float deltaTime)
    {
        _timeLeft -= deltaTime;
        if (isDone || _timeLeft > 0)
            return;
        _board.Living?.DestroyItem(_view, true);
        Done();
    }
}
