using System.Numerics;

namespace Tolmira;

/// <summary>One room. Its furniture is only made when the room opens: a locked one costs nothing but its curtain.</summary>
public class AreaConfig : Component
{
    const string Greeting = "Hi, Have a good day. We have a lot of work to do today";

    public static readonly Vector3 FacesPlayer = new(0, 225, 0);

    public MapObjectConfig[] mapObjects = [];
    public SceneObject lockObject = null!, unlockObject = null!;
    public Vector3 positionCam, positionCharacter;

    /// <summary>Fills the open room with its furniture.</summary>
    public Action<AreaConfig>? furnish;

    /// <param name="idObjectUnlock">-1 for a room that is done, anything else for the one at work.</param>
    public void OnStart(bool unlock, int idObjectUnlock)
    {
        lockObject.Active = !unlock;
        unlockObject.Active = unlock;
        if (!unlock)
            return;
        furnish?.Invoke(this);
        furnish = null;
        if (idObjectUnlock != -1)
            Enter();
        for (var i = 0; i < mapObjects.Length; i++)
            mapObjects[i].Show(finished: idObjectUnlock == -1 || UserConfig.Instance.objectUnlock.Contains(i));
    }

    void Enter()
    {
        if (CameraController.Instance is { } camera)
        {
            var middle = new Vector2(positionCam.X, positionCam.Y);
            (camera.minXY, camera.maxXY) = (middle - Furniture.Half, middle + Furniture.Half);
            camera.SetPosition(positionCam);
        }
        HomeUI.Current?.dialogUI.SetDialog(Greeting);
        if (MapManager.Instance?.characterController is not { } character)
            return;
        character.SetState(positionCharacter, FacesPlayer);
        character.SetAnim(CharacterController.Greets);
    }
}
