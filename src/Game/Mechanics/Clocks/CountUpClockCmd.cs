using System.Numerics;

namespace Tolmira;

/// <summary>Granted moves are granted to the alarm clocks too: their numbers run up, and those that rang calm down.</summary>
public class CountUpClockCmd(CellModel[] clockCells, int value) : BaseCommand
{
    const float FIRST_DELAY = 1.4f, DELAY_AFTER_ANIM = 0.5f;

    /// <summary>Five steps whatever was granted.</summary>
    static readonly float[] delays = [0.06f, 0.06f, 0.06f, 0.1f, 0.1f];

    protected override IEnumerator<float> Play()
    {
        List<ElementModel> clocks = [.. clockCells.Select(static cell => cell.element).OfType<ElementModel>()];
        var rang = clocks.FindAll(static clock => clock.subType <= 0);
        foreach (var clock in clocks)
            clock.subType += value;
        yield return FIRST_DELAY;

        rang.ForEach(Calm);
        yield return DELAY_AFTER_ANIM;

        for (var step = 1; step <= delays.Length; step++)
        {
            foreach (var clock in clocks)
                ViewOf(clock)?.ClockNumber?.SetNumber(clock.subType - value * (delays.Length - step) / delays.Length);
            SoundManager.Instance?.PlayClockSound(SoundManager.ClockSoundType.ExtraMoves);
            yield return delays[step - 1];
        }
        foreach (var clock in clocks)
            ViewOf(clock)?.ShowStillAnim();         // those that hurried may have time again
    }

    static void Calm(ElementModel clock)
    {
        if (ViewOf(clock) is not { } view)
            return;
        view.ShowAnim("Over_+5", false, 0, true);
        view.Object.Child(0).LocalPosition = Vector3.Zero;
    }
}
