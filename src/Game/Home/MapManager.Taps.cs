using System.Numerics;

namespace Tolmira;

/// <summary>The part of the house that hears taps: whatever is touched wobbles, and whoever wants to say something about it is told.</summary>
public partial class MapManager
{
    const float TapSeconds = 0.3f;

    Vector2 pressedAt;
    Vector3 pressedOn;                                      // the point of the house under the finger when it went down
    double pressedSince = double.NegativeInfinity;
    bool tapped;

    /// <summary>Raised when a finished piece was touched, with its name, like "hall/clock", or somebody: "decorator", "cat".</summary>
    public event Action<string>? Clicked;

    void ListenToTaps(CameraController camera)
    {
        if (Input.Touches is not [var finger, ..])
            return;
        if (finger.Phase == TouchPhase.Began)
        {
            (pressedAt, pressedOn) = (finger.Position, camera.camera.ToWorld(finger.Position));
            pressedSince = UIManager.Instance.IsPoiterUI() || UIBoxOverlay.HasBox() ? double.NegativeInfinity : Clock.Now;
        }
        else if (finger.Phase == TouchPhase.Ended && Clock.Now - pressedSince <= TapSeconds && Vector2.Distance(finger.Position, pressedAt) < Pointer.TapPixels)
        {
            tapped = true;
            if (!IsBusy)                                    // a panel may have opened under the finger
                Touch(pressedOn);
        }
    }

    /// <summary>What a finger would touch at a point of the house: the front-most of all that answers a tap.</summary>
    public MapObjectCollider? FrontAt(Vector3 at)
    {
        MapObjectCollider? front = null;
        foreach (var customer in IcecreamCar.instance?.CustomerPool ?? [])
            Consider(customer.collider);
        foreach (var room in rooms)
        {
            if (!room.furniture.ActiveInScene)
                continue;
            foreach (var thing in room.mapObjects)
                if (thing.IsFinished && thing.collider is { } collider)
                    Consider(collider);
            foreach (var inhabitant in room.inhabitants)
                Consider(inhabitant);
        }
        Consider(characterController.collider);
        return front;

        void Consider(MapObjectCollider it)
        {
            if (it.Order > (front?.Order ?? int.MinValue) && it.Covers(at))
                front = it;
        }
    }

    void Touch(Vector3 at)
    {
        if (FrontAt(at) is not { } front)
            return;
        front.Activion();
        front.Object.Get<MapObjectConfig>()?.LiveAWhile(rest: 0);       // the globe turns, the telephone rings
        characterController.behaviour.Clear();
        if (front == characterController.collider)
            characterController.behaviour.Begin(new PoseBehaviour(characterController, CharacterController.Nods));
        if (!HouseSounds.Play(front.Name))
            SoundManager.Instance?.TouchFurniture();
        Clicked?.Invoke(front.Name);
    }
}
