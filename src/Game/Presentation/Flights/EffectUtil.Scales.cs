namespace TolmiraKit.Utils;

/// <summary>Actions that make things wobble. The size that the target has when an action is made is taken for its usual one.</summary>
public static partial class EffectUtil
{
    /// <summary>An action in which the target pops up out of nothing. The target is hidden from now on, until the delay is over.</summary>
    /// <param name="endCall">The action that follows at the end.</param>
    public static TolmiraSequence CreateJellyPopAction(SceneObject target, float delay, TolmiraFiniteTimeAction? endCall = null)
    {
        var (x, y) = (target.LocalScale.X, target.LocalScale.Y);
        target.LocalScale = default;
        return Wobble(delay, 1, x, y, [(1.1f, 1.05f), (0.95f, 0.85f), (1, 1.05f), (0.95f, 0.95f)], endCall);
    }

    /// <summary>An action in which the target wobbles where it stands.</summary>
    /// <param name="endCall">The action that follows at the end.</param>
    public static TolmiraSequence CreateJellyAction(SceneObject target, float delay, float timeScale, TolmiraFiniteTimeAction? endCall = null) =>
        Wobble(delay, timeScale, target.LocalScale.X, target.LocalScale.Y, [(1.03f, 1), (0.97f, 0.87f), (1, 1.03f), (0.97f, 0.97f)], endCall);

    static TolmiraSequence Wobble(
        float delay, float timeScale, float x, float y, ReadOnlySpan<(float X, float Y)> sizes, TolmiraFiniteTimeAction? endCall)
    {
        ReadOnlySpan<float> seconds = [0.2f, 0.0833f, 0.0833f, 0.125f, 0.167f];
        List<TolmiraFiniteTimeAction> steps = [new TolmiraDelayTime(delay)];
        for (var i = 0; i < seconds.Length; i++)
        {
            var (wide, high) = i < sizes.Length ? sizes[i] : (1, 1);
            steps.Add(new TolmiraEaseIn(new TolmiraScaleTo(seconds[i] * timeScale, wide * x, high * y, 1), 1));
        }
        if (endCall is not null)
            steps.Add(endCall);
        return new([.. steps]);
    }

    public static TolmiraSequence CreateJellyPopOutAction(float delay) => PopOut(delay, 0.1f);
    public static TolmiraSequence CreateJellySlowPopOutAction(float delay) => PopOut(delay, 0.3f);

    static TolmiraSequence PopOut(float delay, float seconds) => new(new TolmiraDelayTime(delay), new TolmiraScaleTo(seconds, 0.1f, 0, 0));

    /// <summary>An action in which the target grows wide and high by turns, for ever.</summary>
    public static TolmiraRepeatForever CreateBreatheEffect(SceneObject target, float scale1, float scale2, float duration)
    {
        var scale = target.LocalScale;
        return new(To(scale1, scale2), To(scale2, scale1));

        TolmiraEaseIn To(float wide, float high) => new(new TolmiraScaleTo(duration, wide * scale.X, high * scale.Y, scale.Z), 1);
    }

    /// <summary>An action for a button or icon that has news: it swells twice, then hops, for ever.</summary>
    public static TolmiraRepeatForever CreateNoticeAction(SceneObject target)
    {
        var (x, y) = (target.LocalScale.X, target.LocalScale.Y);
        return new(
            To(11 / 30f, 1.0449501f, 0.95163697f), To(11 / 30f, 1, 1), To(0.4f, 1.0449501f, 0.95163697f), To(11 / 30f, 1, 1),
            To(0.2f, 1.0910101f, 0.88392866f), To(7 / 30f, 0.8890122f, 1.0892857f), To(5 / 30f, 1.1764706f, 0.79985124f),
            To(5 / 30f, 0.92119867f, 1.0721728f), To(0.2f, 1.0443951f, 0.93526787f), To(4 / 30f, 1, 1));

        TolmiraScaleTo To(float seconds, float wide, float high) => new(seconds, wide * x, high * y, 1);
    }
}
