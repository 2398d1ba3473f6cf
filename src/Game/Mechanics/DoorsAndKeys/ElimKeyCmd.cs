namespace Tolmira;

/// <summary>
/// An eliminated key flies to the door that waits for one and takes a padlock off it. The door is hit when the flight's time is
/// over, also when nobody sees it.
/// </summary>
public class ElimKeyCmd(ElementModel key) : BaseCommand
{
    const float BetweenKeys = 0.2f, TurnsInTheLock = 0.1f, Rest = 0.9f;

    protected override IEnumerator<float> Play()
    {
        SoundManager.Instance?.PlaySoundDoorAndKey(SoundManager.DoorAndKeySoundType.ClearKey, 0);
        var view = ViewOf(key) as ElementKey;
        if (Engine.grid.GetDoor() is not { } door)
        {
            view?.Vanish();
            yield break;
        }
        var flight = Engine.CorrectFlyTime(door, FlyTime(key, door), BetweenKeys);
        view?.Fly(new(door.col - key.col + 0.5f, door.row - key.row + 0.2f), flight);
        yield return flight + TurnsInTheLock;

        if (Engine.grid.GetCellAt(door.position) is { } cell && cell.element == door)
            Engine.Hit(cell, ElimSource.None);
        yield return Rest;
    }
}
