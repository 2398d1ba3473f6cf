using System.Numerics;

namespace Tolmira;

/// <summary>Flies its object to a point of the world, on an arc that is widest half-way.</summary>
public class FlyController : Component
{
    Routine? activeJumpCoroutine;

    /// <summary>How far the running flight has come: 0 at its start, just above 1 at its end.</summary>
    public float JumpProgress { get; private set; }

    /// <summary>Flies to a place in the world. A flight that still runs is broken off, and never arrives.</summary>
    public void Fly(Vector3 destination, float maxHeight, float maxWidth, float time, float delay, Action? onComplete)
    {
        activeJumpCoroutine?.Stop();
        JumpProgress = 0;
        activeJumpCoroutine = StartRoutine(Jump(destination, new(maxWidth, maxHeight, 0), time, delay, onComplete));
    }

    IEnumerator<Wait> Jump(Vector3 destination, Vector3 bulge, float time, float delay, Action? onComplete)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        var start = Object.Position;
        while (JumpProgress <= 1)
        {
            JumpProgress += time > 0 ? Clock.Delta / time : 2;
            var aside = MathF.Sin(JumpProgress * MathF.PI) * bulge;
            Object.Position = Vector3.Lerp(start, destination, Math.Min(JumpProgress, 1)) + Vector3.Max(aside, Vector3.Zero);
            yield return Wait.Frame;
        }
        onComplete?.Invoke();
        Object.Position = destination;
    }
}
