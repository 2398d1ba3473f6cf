using System.Numerics;

namespace Tolmira.Stage;

/// <summary>Curves for the pace of a tween, from 0 to 1. Those with "Back" in their names swing beyond their ends.</summary>
public static class Ease
{
    const float Back = 1.70158f;            // swings a tenth too far

    public static float Linear(float t) => t;
    public static float OutQuad(float t) => t * (2 - t);
    public static float InBack(float t) => t * t * ((Back + 1) * t - Back);
    public static float OutBack(float t) => 1 - InBack(1 - t);
}

/// <summary>
/// Leads a value to another one, beginning in the frame after its start, and ends exactly there; then it calls what <see cref="Then"/> was given. It
/// goes on while its owner is inactive and stops silently when the owner is destroyed.
/// </summary>
public sealed class Tween
{
    enum Way { There, ThereAndBack, Forever }

    internal readonly SceneObject Owner;
    readonly float seconds;
    readonly Action<float> apply;
    readonly int startFrame;
    Func<float, float> ease = Ease.OutQuad;
    float delay;
    Way way;
    Action? done;
    double time;

    Tween(SceneObject owner, float seconds, Action<float> apply)
    {
        (Owner, this.seconds, this.apply) = (owner, seconds, apply);
        startFrame = owner.Stage.Clock.Frame;
    }

    internal bool Running { get; private set; } = true;

    /// <summary>Starts a tween that calls <paramref name="apply"/> in each frame with the eased progress, 0 to 1.</summary>
    public static Tween Run(SceneObject owner, float seconds, Action<float> apply)
    {
        var started = new Tween(owner, seconds, apply);
        owner.Stage.Tweens.Add(started);
        return started;
    }

    public static void StopAll(SceneObject owner)
    {
        foreach (var tween in owner.Stage.Tweens)
            if (tween.Owner == owner) tween.Stop();
    }

    public Tween With(Func<float, float> ease) { this.ease = ease; return this; }
    public Tween After(float seconds) { delay = seconds; return this; }
    /// <summary>Lets the tween go to its end and back again, once or forever. Each way takes the whole time.</summary>
    public Tween ThereAndBack(bool forever = false) { way = forever ? Way.Forever : Way.ThereAndBack; return this; }
    public Tween Then(Action done) { this.done += done; return this; }
    /// <summary>Ends the tween where it is, without calling what <see cref="Then"/> was given.</summary>
    public void Stop() => Running = false;

    /// <summary>Moves all tweens of a stage on, in the order in which they were started: of two on one value the later one writes last.</summary>
    internal static void AdvanceAll(RunningStage stage)
    {
        var all = stage.Tweens;
        for (int i = 0, count = all.Count; i < count; i++)
            if (all[i].Running)
                try { all[i].Advance(stage.Clock); }
                catch (Exception fault)
                {
                    all[i].Stop();
                    stage.Report(fault);
                }
        var kept = 0;
        for (var i = 0; i < all.Count; i++)
            if (all[i].Running) all[kept++] = all[i];
        all.RemoveRange(kept, all.Count - kept);
    }

    void Advance(ClockState clock)
    {
        if (Owner.Gone)
        {
            Stop();
            return;
        }
        if (clock.Frame == startFrame) return;
        time += clock.Delta;
        var run = time - delay;
        if (run < -ClockState.Grace) return;

        if (way != Way.Forever && run >= (way == Way.There ? seconds : 2 * seconds) - ClockState.Grace)
        {
            Stop();
            apply(way == Way.There ? 1 : 0);
            done?.Invoke();
            return;
        }
        var phase = seconds > 0 ? Math.Max(0, run / seconds) % 2 : 1;
        apply(ease((float)(phase <= 1 ? phase : 2 - phase)));
    }
}

/// <summary>The tweens that interface and home are made of. Each reads its start value when its delay is over.</summary>
public static class Tweens
{
    public static Tween ScaleTo(this SceneObject it, Vector3 to, float seconds) =>
        Lead(it, seconds, to, () => it.LocalScale, now => it.LocalScale = now, Vector3.Lerp);

    public static Tween MoveTo(this SceneObject it, Vector3 local, float seconds) =>
        Lead(it, seconds, local, () => it.LocalPosition, now => it.LocalPosition = now, Vector3.Lerp);

    public static Tween AnchorTo(this LayoutRect it, Vector2 to, float seconds) =>
        Lead(it.Object, seconds, to, () => it.Anchored, now => it.Anchored = now, Vector2.Lerp);

    public static Tween SizeTo(this LayoutRect it, Vector2 offset, float seconds) =>
        Lead(it.Object, seconds, offset, () => it.SizeOffset, now => it.SizeOffset = now, Vector2.Lerp);

    public static Tween FadeTo(this FadeGroup it, float alpha, float seconds) =>
        Lead(it.Object, seconds, alpha, () => it.Alpha, now => it.Alpha = now, float.Lerp);

    public static Tween FadeTo(this WorldImage it, float alpha, float seconds) =>
        Lead(it.Object, seconds, alpha, () => it.Color.A, now => it.Color = it.Color with { A = now }, float.Lerp);

    public static Tween FillTo(this Image it, float fill, float seconds) =>
        Lead(it.Object, seconds, fill, () => it.Fill, now => it.Fill = now, float.Lerp);

    static Tween Lead<T>(SceneObject owner, float seconds, T to, Func<T> read, Action<T> write, Func<T, T, float, T> between) where T : struct
    {
        T? from = null;
        return Tween.Run(owner, seconds, share => write(between(from ??= read(), to, share)));
    }
}
