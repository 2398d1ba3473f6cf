using System.Numerics;

namespace Tolmira;

/// <summary>The house under the home screen: opens the rooms that the tasks have reached, and shows every paid task to the player.</summary>
public class MapManager : Component, IEveryFrame
{
    const float WaitsFor = 1, AdmiresFor = 2.4f;
    const string Goodbye = "Good bye. See you tomorrow";

    static readonly StageLocal<MapManager?> instance = new();

    public CharacterController characterController = null!;
    public AreaConfig[] rooms = [];
    public Particles dust = null!, sparkles = null!;

    Routine? steppingBack;

    public static MapManager? Instance => instance.Value.Living;

    public static SceneObject Create()
    {
        var map = new MapManager { rooms = new AreaConfig[House.Rooms.Length] };
        var house = new SceneObject("House") { map };
        for (var i = 0; i < map.rooms.Length; i++)
            house.Add(Furniture.Room(i, out map.rooms[i]));
        house.Add(Decorator.Create(out map.characterController));
        map.characterController.Object.LocalScale = new(Decorator.Size * 1.6f, Decorator.Size * 1.6f, 1);
        map.dust = new()
        {
            Sprite = Assets.Sprite("effects/dust"), PlaysAtOnce = false, Burst = 22, Radius = 2, Life = new(0.5f, 0.9f), Size = new(1.6f, 3.2f), Speed = new(0.6f, 3),
            Spin = new(-60, 60), SizeOverLife = Curve.Line((0, 0.5f), (0.3f, 1), (1, 1.2f)), AlphaOverLife = Curve.Line((0, 0.95f), (0.4f, 0.8f), (1, 0)), Order = -5,
        };
        map.sparkles = new()
        {
            Sprite = Assets.Sprite("effects/sparkle"), PlaysAtOnce = false, Duration = 1.2f, PerSecond = 26, Radius = 3, Life = new(0.5f, 0.9f), Size = new(0.5f, 1.5f),
            Speed = new(0, 0.8f), Spin = new(-80, 80), SizeOverLife = Curve.Line((0, 0), (0.3f, 1), (1, 0)), Order = -4,
        };
        return house.With(new SceneObject("Dust") { map.dust }, new SceneObject("Sparkles") { map.sparkles });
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
    }

    /// <summary>That of the first open task. A list that doesn't fit the tasks of this game begins its day anew.</summary>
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
        camera.UpdateCamera();
        var notches = UIBoxOverlay.HasBox() ? 0 : (Input.Wheel > 0 || Input.Pressed(Key.B) ? 1 : 0) - (Input.Wheel < 0 || Input.Pressed(Key.C) ? 1 : 0);
        if (notches > 0)
            camera.ZoomIn();
        else if (notches < 0)
            camera.ZoomOut();
        if (notches != 0 || camera.isClick || camera.isMultiClick)
            steppingBack?.Stop();                   // the player looks around
    }

    public void DoTask(eTypeTask type, int idRoom, int idObject, int idAnimCharacter, Vector3 posCamera) =>
        StartRoutine(ShowTask(type, idRoom, idObject, idAnimCharacter, posCamera));

    IEnumerator<Wait> ShowTask(eTypeTask type, int idRoom, int idObject, int idAnimCharacter, Vector3 posCamera)
    {
        yield return Wait.Seconds(WaitsFor);
        steppingBack?.Stop();
        CameraController.Instance?.MoveTo(posCamera, () =>
        {
            if (type == eTypeTask.None)
                HomeUI.Current?.dialogUI.SetDialog(Goodbye);
            characterController.SetAnim(type == eTypeTask.None ? CharacterController.Greets : idAnimCharacter - 1);
            CompleteTask(type, idRoom, idObject);
            steppingBack = CallAfter(AdmiresFor, () => CameraController.Instance?.MoveTo(rooms[idRoom].positionCam, null, CameraController.Instance.defaultView));
        });
    }

    public void CompleteTask(eTypeTask type, int idRoom, int idObject)
    {
        if (idRoom < 0 || idRoom >= rooms.Length || idObject < 0 || idObject >= rooms[idRoom].mapObjects.Length)
            return;
        var thing = rooms[idRoom].mapObjects[idObject];
        thing.Change(type);
        dust.Object.Position = sparkles.Object.Position = thing.Middle;
        if (type != eTypeTask.Clean)
            dust.Play();
        sparkles.Play();
        SoundManager.Instance?.Hammering();
        SoundManager.Instance?.TargetCompleted();
    }
}
