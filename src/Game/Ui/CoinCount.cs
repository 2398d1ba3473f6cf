namespace Tolmira;

/// <summary>How a coin counter runs up or down to its new number.</summary>
public static class CoinCount
{
    const int Steps = 10;
    const float StepSeconds = 0.02f;

    public static IEnumerator<Wait> Run(int shown, int amount, Particles sparkles, Action<int> show)
    {
        if (amount > 0)
        {
            sparkles.Object.Active = true;
            sparkles.Play();
        }
        var steps = Math.Min(Math.Abs(amount), Steps);
        for (var step = 1; step <= steps; step++)
        {
            yield return Wait.Seconds(StepSeconds);
            show(step == steps ? shown + amount : shown + amount / steps * step);
        }
    }
}
