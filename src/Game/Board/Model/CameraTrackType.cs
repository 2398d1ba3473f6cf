namespace Tolmira;

/// <summary>How the board camera should move on. Level files store it, and the game does nothing with it.</summary>
public enum CameraTrackType
{
    None,
    First,
    Last,
    TargetCompelete,
}
