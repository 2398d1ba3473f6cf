using System.Numerics;

namespace Tolmira;

/// <summary>Takes the camera to the next part of the board; done when it has arrived.</summary>
public class CameraMoveCmd(GridCameraPointConfig[] neadToPassPoints) : BaseCommand
{
    public override void Start()
    {
        if (!GridCamera.Current.Exists)
        {
            Engine.grid.GoOnAt(neadToPassPoints[^1]);         // without a camera, play goes on at the last point at once
            Done();
            return;
        }
        GridCamera.Current.LookAtSequence(neadToPassPoints);
        GridCamera.Current.MoveCompleteEvent += CameraMoveComplete;
    }

    /// <summary>Does nothing: the camera tells when it has arrived.</summary>
    public override void Update(float deltaTime) { }

    void CameraMoveComplete(Vector3 position)
    {
        GridCamera.Current!.MoveCompleteEvent -= CameraMoveComplete;
        Done();
    }
}
