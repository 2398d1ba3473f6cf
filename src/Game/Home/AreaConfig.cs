using System.Numerics;

namespace Tolmira;

/// <summary>One room of the house. Its furniture is only made when the room is first seen: a closed or distant room costs nothing.</summary>
public class AreaConfig : Component
{
    const string Greeting = "Hi, have a good day. We have a lot of work to do today.", AllDone = "Welcome home! Look around, all of this is yours.";

    const float LivesEvery = 1.3f;

    public static readonly Vector3 FacesPlayer = new(0, 225, 0), FacesLeft = new(0, 90, 0), FacesRight = new(0, 270, 0);

    public MapObjectConfig[] mapObjects = [];

    /// <summary>The things and animals of the room that no task changes, and that yet answer a tap: the cat, the balloon.</summary>
    public readonly List<MapObjectCollider> inhabitants = [];

    /// <summary>Who lives in this room until the piece named beside them is finished.</summary>
    public readonly List<(SceneObject It, string Until)> guests = [];

    public SceneObject lockObject = null!, unlockObject = null!;
    public Vector3 positionCam, positionCharacter;

    /// <summary>The room's number in the house, from 0.</summary>
    public int index;

    /// <summary>Fills the room with its furniture.</summary>
    public required Action<AreaConfig> furnish;

    /// <summary>Holds all furniture, and is switched off while the camera is far from the room.</summary>
    public SceneObject furniture = null!;

    bool isDone, isExpected;
    int alive;

    public bool IsFurnished { get; private set; }

    /// <summary>Whether the furniture can be cleared and made anew later: the room is done, and the camera is far from it.</summary>
    public bool IsSpare => IsFurnished && isDone && !furniture.Active;

    static UserConfig User => UserConfig.Instance;

    /// <param name="idObjectUnlock">-1 for a room that is done, anything else for the one at work.</param>
    public void OnStart(bool unlock, int idObjectUnlock)
    {
        lockObject.Active = !unlock;
        unlockObject.Active = unlock;
        if (!unlock)
            return;
        isDone = idObjectUnlock == -1;
        if (!isDone)
        {
            Furnish();
            Enter();
        }
        ShowObjects();
    }

    /// <summary>Shows the furniture when the camera comes near, making it the first time, and hides it when the camera has left.</summary>
    public void BeSeen(bool near)
    {
        if (!unlockObject.Active || furniture.Active == near)
            return;
        furniture.Active = near;
        if (near && !IsFurnished)
        {
            Furnish();
            ShowObjects();
        }
        if (near)
            foreach (var guest in guests)
                if (User.HasFinished(guest.Until))
                    guest.It.Active = false;
    }

    protected override void WhenStarted() => CallEvery(LivesEvery, LiveALittle);

    void Furnish()
    {
        furniture.Active = true;
        if (!IsFurnished)
            furnish(this);
        IsFurnished = true;
    }

    /// <summary>Begins to read the room's pictures, because the camera is on its way there.</summary>
    public void Expect()
    {
        if (isExpected || IsFurnished || !unlockObject.Active)
            return;
        isExpected = true;
        ForSheets(Assets.Expect);
    }

    public void Clear()
    {
        ForSheets(Assets.Dismiss);
        foreach (var thing in furniture)
            thing.Destroy();
        mapObjects = [];
        inhabitants.Clear();
        guests.Clear();
        IsFurnished = isExpected = false;
    }

    /// <summary>Makes a call for the room's two main sheets of pictures: the floor's, which has the furniture as well, and the wall's.</summary>
    void ForSheets(Action<string> call)
    {
        call($"home/{House.Rooms[index].Name}/floor-after");
        call($"home/{House.Rooms[index].Name}/wall-after");
    }

    void ShowObjects()
    {
        for (var i = 0; i < mapObjects.Length; i++)
            mapObjects[i].Show(finished: isDone || User.IsFinished(index, i));
    }

    /// <summary>Lets the next piece in the room move for a while. One begins after the other, never all together.</summary>
    void LiveALittle()
    {
        if (!furniture.ActiveInScene)
            return;
        for (var tries = 0; tries < mapObjects.Length; tries++)
            if (mapObjects[alive = (alive + 1) % mapObjects.Length].LiveAWhile())
                return;
    }

    void Enter()
    {
        if (CameraController.Instance is { } camera)
        {
            var middle = new Vector2(positionCam.X, positionCam.Y);
            (camera.minXY, camera.maxXY) = (Furniture.Ground - Furniture.Half, middle + Furniture.Half);        // down to the first room
            camera.SetPosition(positionCam);
        }
        if (MapManager.Instance?.characterController is not { } character)
            return;
        character.SetState(positionCharacter, FacesPlayer);
        character.Arrive();
        character.behaviour.Begin(new PoseBehaviour(character, CharacterController.Greets));
        // Maru says hello on the first visit only, once the day's gift is taken, and not where a lesson or the story would cut her short.
        if (!HomeManager.BeginsWithLesson && !HouseStory.HasNews && GameManager.Instance.HomeCount <= 1)
            HomeUI.Current?.Greet(IOrderActionType.End, () =>
            {
                character.behaviour.Add(new LineBehaviour(User.IsHouseDone ? AllDone : Greeting));
                return false;
            });
    }
}
