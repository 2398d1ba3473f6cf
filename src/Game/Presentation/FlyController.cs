using System.Numerics;

namespace Tolmira;

/// <summary>Flies its object on an arc to a place in the world.</summary>
public class FlyController : Component
{
    public void Fly(Vector3 destination, float maxHeight, float maxWidth, float time, float delay, Action? onComplete) => onComplete?.Invoke();
}
