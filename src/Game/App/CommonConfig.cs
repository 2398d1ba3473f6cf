namespace Tolmira;

/// <summary>Settings of the whole game that a table could change; without one they keep these values.</summary>
public static partial class CommonConfig
{
    static readonly StageLocal<float> CameraWait = new();

    /// <summary>How long the board camera rests at a stop before it goes on, in seconds.</summary>
    public static float cameraWaitTime { get => CameraWait.Value; set => CameraWait.Value = value; }
}
