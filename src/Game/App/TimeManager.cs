using System.Numerics;

namespace Tolmira;

/// <summary>
/// Tells when a new day has begun in a game that was left open. Nights belong to the day before: whoever plays late is not cut short.
/// What the day gives runs out, so it waits until somebody moves the mouse.
/// </summary>
public sealed class TimeManager : Component, IEveryFrame
{
    public const string LocalCrossDay = "TimeManagerLocalCrossDayEvent";
    const int NightEnds = 3;                    // o'clock

    Vector2 mouse;
    DateTime day;

    static DateTime Today => Clock.Local.AddHours(-NightEnds).Date;

    protected override void WhenCreated() => day = Today;

    public void EveryFrame()
    {
        if (Input.Mouse == mouse)
            return;
        mouse = Input.Mouse;
        if (day == Today)
            return;
        day = Today;
        EventManager.ExecuteEvent(LocalCrossDay);
    }
}
