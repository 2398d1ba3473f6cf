namespace Tolmira;

/// <summary>The telephone that rings falls silent, and the next one begins.</summary>
public class RingNextTelephoneCmd : TimedCmd
{
    const float PassTime = 0.4f;

    static ElementTelephone? Ringing => ViewOf(Engine.Instance.grid.telephoneCurrent?.Value) as ElementTelephone;

    protected override IEnumerator<float> Play()
    {
        Ringing?.RingOff();
        Engine.Instance.grid.NextTelephone();
        Ringing?.BeginRing();
        yield return PassTime;
    }
}
