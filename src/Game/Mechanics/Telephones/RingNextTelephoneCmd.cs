namespace Tolmira;

/// <summary>The telephone that rings falls silent, and the next one begins.</summary>
public class RingNextTelephoneCmd : BaseCommand
{
    const float PassTime = 0.4f;

    static ElementTelephone? Ringing => ViewOf(Engine.grid.telephoneCurrent?.Value) as ElementTelephone;

    protected override IEnumerator<float> Play()
    {
        Ringing?.RingOff();
        Engine.grid.NextTelephone();
        Ringing?.BeginRing();
        yield return PassTime;
    }
}
