using System.Numerics;

namespace Tolmira;

/// <summary>Takes the camera to the next part of the board; done when it has arrived.</summary>
public class CameraMoveCmd(GridCameraPointConfig[] neadToPassPoints) : BaseCommand
{
    readonly GridCameraPointConfig[] neadToPassedPoints = neadToPassPoints;

    public override void Start()
    {
        base.Start();
        if (!GridCamera.Current.Exists)
        {
            Done();         // a board without a scene has nothing to look at
            return;
        }
        GridCamera.Current.LookAtSequence(neadToPassedPoints);
        GridCamera.Current.MoveCompleteEvent += CameraMoveComplete;
    }

    void CameraMoveComplete(Vector3 position)
    {
        GridCamera.Current!.MoveCompleteEvent -= CameraMoveComplete;
        Done();
    }
}
