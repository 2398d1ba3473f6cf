namespace TolmiraKit.Utils;

/// <summary>
/// Where the control point of a curved flight may lie: its angle from the direction of flight, in degrees (the upper bound
/// excluded), and its distance from the start as a share of the way. A negative share lies behind the start.
/// </summary>
public readonly record struct BesizeControlConfig(int MinAngle, int MaxAngle, float MinDistRatio, float MaxDistRatio);
