namespace Tolmira;

/// <summary>After each swap all alarm clocks but chained ones count down together. One that reaches 0 rings, and the level is lost.</summary>
public class CountDownClockCmd(CellModel[] clockCells, int value) : BaseCommand
{
    const float ANIM_DELAY = 0.1f, ANIM_DELAY2 = 0.7f, DONE_DELAY = 1, Counted = 0.3f;

    protected override IEnumerator<float> Play()
    {
        foreach (var cell in clockCells)
            ViewOf(cell.element)?.ShowAnim("change");
        yield return ANIM_DELAY;

        List<ElementModel> ringing = [.. clockCells.Select(static cell => cell.element).OfType<ElementModel>().Where(ReduceMove)];
        if (ringing.Count == 0)
        {
            SoundManager.Instance?.PlayClockSound(SoundManager.ClockSoundType.Countdown);
            yield return Counted;
            yield break;
        }
        yield return ANIM_DELAY2;

        ringing.ForEach(Ring);
        SoundManager.Instance?.PlayClockSound(SoundManager.ClockSoundType.TimeUp);
        yield return DONE_DELAY;
        LevelController.Current?.LevelFailState = LevelFailReason.ClockTimeUp;
    }

    /// <summary>Counts one clock down, and answers whether its time is up.</summary>
    bool ReduceMove(ElementModel clock)
    {
        var (before, after) = (clock.subType, clock.subType + value);
        if (clock.type != ElementType.Clock || (after <= 0 && LevelRobot.IsSimulating()))
            return false;
        clock.subType = after;
        ViewOf(clock)?.ClockNumber?.PlayCountDownAnim(before, Math.Max(after, 0));
        return after <= 0;
    }

    /// <summary>Lets a clock ring in front of everything else on the board.</summary>
    static void Ring(ElementModel clock)
    {
        if (ViewOf(clock) is not { } view)
            return;
        Shown!.SetBetweenItemTopAndEffect(view.Object.Child(0));
        view.ShowAnim("Over_show");
        view.AddAnim("Over_still", true, 0);
    }
}
