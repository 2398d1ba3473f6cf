using System.Numerics;

namespace Tolmira;

/// <summary>
/// Tells when a new day has begun in a game that was left open. A day begins at three in the morning: midnight interrupts nobody who plays late.
/// It is told only when somebody moves the mouse, because some of the day's gifts last only minutes.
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
