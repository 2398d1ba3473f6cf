using System.Numerics;

namespace Tolmira;

/// <summary>Gives the alarm clocks as many swaps as the player was granted moves: their numbers run up, and clocks that rang calm down.</summary>
public class CountUpClockCmd(CellModel[] clockCells, int value) : BaseCommand
{
    const float FIRST_DELAY = 1.4f, DELAY_AFTER_ANIM = 0.5f;

    /// <summary>The seconds after each of the five steps in which the numbers run up, however many moves were granted.</summary>
    static readonly float[] delays = [0.06f, 0.06f, 0.06f, 0.1f, 0.1f];

    protected override IEnumerator<float> Play()
    {
        List<(ElementModel clock, int given)> clocks = [.. clockCells.Select(static cell => cell.element).OfType<ElementModel>()
            .Select(clock => (clock, Math.Min(value, AlarmClock.Most - clock.subType)))];
        var rang = clocks.FindAll(static one => one.clock.subType <= 0);
        foreach (var (clock, given) in clocks)
            clock.subType += given;
        yield return FIRST_DELAY;

        rang.ForEach(static one => Calm(one.clock));
        yield return DELAY_AFTER_ANIM;

        for (var step = 1; step <= delays.Length; step++)
        {
            foreach (var (clock, given) in clocks)
                ViewOf(clock)?.ClockNumber?.SetNumber(clock.subType - given * (delays.Length - step) / delays.Length);
            SoundManager.Instance?.PlayClockSound(SoundManager.ClockSoundType.ExtraMoves);
            yield return delays[step - 1];
        }
        foreach (var (clock, _) in clocks)
            ViewOf(clock)?.ShowStillAnim();         // those that hurried may have time again
    }

    static void Calm(ElementModel clock)
    {
        if (ViewOf(clock) is not { } view)
            return;
        view.ShowAnim("Over_+5");
        view.Object.Child(0).LocalPosition = Vector3.Zero;
    }
}
