namespace Tolmira;

/// <summary>Tells when a new day has begun in a game that was left open. Nights belong to the day before: whoever plays late is not cut short.</summary>
public sealed class TimeManager : Component, IEveryFrame
{
    public const string LocalCrossDay = "TimeManagerLocalCrossDayEvent";
    const float LookEvery = 5;
    const int NightEnds = 3;                    // o'clock

    float counted;
    DateTime day;

    static DateTime Today => Clock.Local.AddHours(-NightEnds).Date;

    protected override void WhenCreated() => day = Today;

    public void EveryFrame()
    {
        counted += Clock.Delta;
        if (counted < LookEvery)
            return;
        counted = 0;
        if (day == Today)
            return;
        day = Today;
        EventManager.ExecuteEvent(LocalCrossDay);
    }
}
