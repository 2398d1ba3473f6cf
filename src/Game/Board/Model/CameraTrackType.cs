namespace Tolmira;

/// <summary>How the board camera was meant to move on; kept with the board.</summary>
public enum CameraTrackType
{
    None,
    First,
    Last,
    TargetCompelete,
}
