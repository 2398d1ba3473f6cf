using System.Numerics;

namespace Tolmira;

/// <summary>One step of a piece's shake: how far it moves from where the last step left it, and in how many seconds.</summary>
public readonly record struct ElementShakeInfo(Vector2 direction, float time);
