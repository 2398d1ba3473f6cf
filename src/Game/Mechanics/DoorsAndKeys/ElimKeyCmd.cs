namespace Tolmira;

/// <summary>
/// An eliminated key flies to the door that waits for one and takes a padlock off it. The door is hit when the flight's time is
/// over, also when nobody sees it.
/// </summary>
public class ElimKeyCmd(ElementModel element) : ElimElementCmd(element)
{
    const float NearestFlight = 1, FarthestFlight = 1.8f;
    const float Nearest = 1, Farthest = 120;            // squared, in cells
    const float TurnsInTheLock = 0.1f, Rest = 0.9f;

    ElementModel? _door;
    float _timeLeft;

    public override void Start()
    {
        base.Start();
        SoundManager.Instance?.PlaySoundDoorAndKey(SoundManager.DoorAndKeySoundType.ClearKey, 0);
        _door = Engine.Instance.grid.GetDoor();
        var key = _view as ElementKey;
        if (_door is null)
        {
            key.Living?.Vanish();
            return;
        }
        int rows = _door.row - _element.row, cols = _door.col - _element.col;
        var share = Math.Clamp((rows * rows + cols * cols - Nearest) / (Farthest - Nearest), 0, 1);
        var flight = NearestFlight + (FarthestFlight - NearestFlight) * share;
        if (Engine.Instance.currGridView.Living?.GetElement(_door) is ElementDoor door)
            flight = door.CorrectFlyTime(flight);
        key.Living?.Fly(_door, flight);
        _timeLeft = flight + TurnsInTheLock;
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        _timeLeft -= deltaTime;
        if (_door is not null && _timeLeft <= 0)
        {
            if (Engine.Instance.grid.GetCellAt(_door.position) is { } cell && cell.element == _door)
                Engine.Instance.EliminateCell(cell, ElimSource.None, false, null, null);
            _door = null;
            _timeLeft = Rest;
        }
        if (_door is null && _timeLeft <= 0)
            Done();
    }
}
