using System.Numerics;

namespace Tolmira;

/// <summary>
/// The house under the home screen: opens the rooms that the tasks have reached, furnishes them as the camera comes near, and hears
/// what the player touches. How a paid task is shown stands in a file of its own.
/// </summary>
public partial class MapManager : Component, IEveryFrame
{
    /// <summary>How many rooms stay furnished at once: the pictures of one fill fifty megabytes.</summary>
    const int MostFurnished = 4;

    static readonly StageLocal<MapManager?> instance = new();

    public CharacterController characterController = null!;
    public AreaConfig[] rooms = [];

    Vector3 looked;
    float lookedFrom;

    public static MapManager? Instance => instance.Value.Living;

    public static SceneObject Create()
    {
        var map = new MapManager { rooms = new AreaConfig[House.Rooms.Length] };
        var house = new SceneObject("House") { map };
        for (var i = 0; i < map.rooms.Length; i++)
            house.Add(Furniture.Room(i, out map.rooms[i]));
        house.Add(Decorator.Create(out map.characterController));
        map.characterController.Object.LocalScale = new(Decorator.Size * Furniture.Scale, Decorator.Size * Furniture.Scale, 1);
        return house.With(MakeoverEffects.Create(out map.effects), Dusk.Create(out map.dusk));
    }

    protected override void WhenCreated()
    {
        if (!Instance.Exists)
            instance.Value = this;
    }

    public void OnStart()
    {
        var now = CurrentRoom();
        for (var i = 0; i < rooms.Length; i++)
            rooms[i].OnStart(unlock: i <= now, i < now ? -1 : 0);
        if (HomeUI.Current is { } screen)
            (screen.dialogUI.target, screen.dialogUI.diffX, screen.dialogUI.diffY) = (characterController.body, 1.2f, 6.6f);
    }

    /// <summary>Finds the room of the first open task. Stored tasks that don't fit this game begin their day anew.</summary>
    static int CurrentRoom()
    {
        var user = UserConfig.Instance;
        var days = ScriptableObjectTask.Current.DayTaskInfo;
        user.curDayTask = Math.Clamp(user.curDayTask, 1, days.Length);
        var tasks = days[user.curDayTask - 1].taskInfo;
        if (user.curTask.Count == 0 || user.curTask.Exists(task => task.indexTask < 0 || task.indexTask >= tasks.Length))
        {
            user.curTask = [new(0, 0, eStateTask.Active)];
            user.SaveUserTaskData();
        }
        return tasks[user.curTask[0].indexTask].idRoom;
    }

    public void EveryFrame()
    {
        if (CameraController.Instance is not { } camera)
            return;
        ListenToTaps(camera);
        if (!IsShowing)
            Steer(camera);
        Look(camera);
    }

    void Steer(CameraController camera)
    {
        camera.UpdateCamera();
        var stays = IsBusy || TutorialManager.Instance is { isRunningTut: true };       // a lesson has Maru in front: she would be seen twice
        camera.FollowWheel(stays ? 0 : Input.Wheel);
        if (!stays && Input.Pressed(Key.B))
            camera.ZoomIn();
        if (!stays && Input.Pressed(Key.C))
            camera.ZoomOut();
        if (camera.Object.LocalPosition != looked)
            ExpectNextRooms(camera.Object.LocalPosition.Y);
    }

    /// <summary>Reads the pictures of a floor while the view is still on its way there, so that nothing halts when it comes into sight.</summary>
    void ExpectNextRooms(float height)
    {
        const float oneFloorOn = 30;
        foreach (var room in rooms)
            if (MathF.Abs(room.positionCam.Y - height) < oneFloorOn)
                room.Expect();
    }

    /// <summary>Lets rooms draw and live only while they are in sight.</summary>
    void Look(CameraController camera)
    {
        const float soon = 0.5f;                            // units before a room comes into sight; less than the gap between two rooms
        var (at, height) = (camera.Object.LocalPosition, camera.height);
        if (at == looked && height == lookedFrom)
            return;
        (looked, lookedFrom) = (at, height);
        var furnished = 0;
        foreach (var room in rooms)
        {
            if (!IsShowing && IsInMiddle(room))
                Accompany(room);
            room.BeSeen(MathF.Abs(room.positionCam.Y - at.Y) < Furniture.Half.Y + height + soon);
            furnished += room.IsFurnished ? 1 : 0;
        }
        if (furnished > MostFurnished)
            ClearFarthest(at);
    }

    /// <summary>Whether a room is open and lies in the middle of the picture.</summary>
    bool IsInMiddle(AreaConfig room) => room.unlockObject.Active && MathF.Abs(room.positionCam.Y - looked.Y) < Furniture.Half.Y;

    /// <summary>Brings Maru to the room that the player looks at, to speak there: from the next floor only her feet are seen.</summary>
    public void CallDecorator()
    {
        if (Array.Find(rooms, IsInMiddle) is { } room)
            Accompany(room, isCalled: true);
    }

    /// <summary>Brings Maru to the open room that the player looks at, when she is called or can no longer be seen where she stands.</summary>
    void Accompany(AreaConfig room, bool isCalled = false)
    {
        const float tall = 7, fadeSeconds = 0.25f;
        var feet = characterController.Object.Position.Y;
        if (MathF.Abs(feet - room.positionCam.Y) < Furniture.Half.Y || !isCalled && feet < looked.Y + lookedFrom && feet + tall > looked.Y - lookedFrom)
            return;
        characterController.SetState(room.positionCharacter, AreaConfig.FacesPlayer);
        characterController.Arrive();
        characterController.behaviour.Begin(new PoseBehaviour(characterController, CharacterController.Greets));
        var looks = characterController.body.Get<FadeGroup>()!;
        looks.Alpha = 0;
        looks.FadeTo(1, fadeSeconds);
    }

    void ClearFarthest(Vector3 from)
    {
        rooms.Where(static room => room.IsSpare).MaxBy(room => MathF.Abs(room.positionCam.Y - from.Y))?.Clear();
    }
}
