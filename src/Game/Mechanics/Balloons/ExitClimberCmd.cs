namespace Tolmira;

/// <summary>A balloon at the top of its path flies away, uncounted.</summary>
public class ExitClimberCmd(CellModel cell) : BaseCommand
{
    const float FlightTime = 0.95f, ReceiveDelay = 0.5f;

    protected override IEnumerator<float> Play()
    {
        var balloon = cell.element!;
        ViewOf(balloon)?.ShowAnim("Balloon_away");
        SoundManager.Instance?.BalloonFlyAway();
        cell.element = null;
        balloon.hp = 0;
        Engine.SetCellRecvDelayTime(cell, ReceiveDelay);
        yield return FlightTime;
        Shown?.DestroyItem(ViewOf(balloon));
    }
}
