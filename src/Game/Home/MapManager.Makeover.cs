using System.Numerics;

namespace Tolmira;

/// <summary>
/// The part of the house that players play for: a paid task changes a piece before their eyes, a day ends with dusk, a room with a feast. Everything
/// is stored before any of it is shown, so the game may end at any moment.
/// </summary>
public partial class MapManager
{
    /// <summary>When each step of a makeover begins, in seconds since the last star has landed.</summary>
    const float ButtonsLeave = 0.2f, SheHopsOver = 0.4f, CameraComes = 1, SheIsOutOfSight = 1.15f;

    /// <summary>When each later step of a makeover begins, in seconds since the camera has reached the piece.</summary>
    const float NewPieceLands = PieceFigure.Landed, ItComesAlive = 0.8f, AllReturns = 2.5f;

    const float NextHopsAfter = 0.03f, DuskSeconds = 0.8f, LooksOn = 1.7f, FeastSeconds = 2.5f, NeighbourArrives = 2.2f;
    const int Cheers = 3;
    const string Goodbye = "Goodbye. See you tomorrow.", PartyBegins = "Don't go yet. We have guests!";

    public MakeoverEffects effects = null!;
    public Dusk dusk = null!;
    Routine? morning;

    /// <summary>Whether a task or a feast is shown: the buttons are away, and the player can't move the camera.</summary>
    public bool IsShowing { get; private set; }

    /// <summary>Whether a day has ended and its morning is still to come, so that greetings wait.</summary>
    public bool IsTurningDay => morning is { Running: true };

    /// <summary>Raised when a piece has just been done up, with its name, like "hall/clock".</summary>
    public event Action<string>? Done;

    /// <summary>Raised when the door to the next room has opened for the first time, or nothing is left to do up.</summary>
    public event Action? Opened;

    /// <summary>Whether a popup is open or the house shows something, so that all else that wants to be seen has to wait.</summary>
    public static bool IsBusy => UIBoxOverlay.HasBox() || IsPerforming;

    /// <summary>Whether the house shows what was paid, or somebody talks.</summary>
    public static bool IsPerforming => Instance is { IsShowing: true } || HouseStory.Current is { IsTelling: true };

    public void DoTask(eTypeTask type, int idRoom, int idObject, int idAnimCharacter, Vector3 posCamera)
    {
        IsShowing = true;
        StartRoutine(ShowTask(type, idRoom, idObject, idAnimCharacter, posCamera));
    }

    IEnumerator<Wait> ShowTask(eTypeTask type, int idRoom, int idObject, int idAnimCharacter, Vector3 posCamera)
    {
        yield return Wait.Seconds(ButtonsLeave);
        HomeUI.Current?.UIOut();
        HomeUI.Current?.dialogUI.HideDialog();
        yield return Wait.Seconds(SheHopsOver - ButtonsLeave);
        var move = new MoveBehaviour(characterController, characterController.Object.Position);
        var isFar = characterController.IsOnOtherFloor;
        if (!isFar)
            characterController.behaviour.Begin(move);
        yield return Wait.Seconds(CameraComes - SheHopsOver);
        var arrived = CameraController.Instance is null;
        CameraController.Instance?.MoveTo(posCamera, () => arrived = true);
        if (isFar)
        {
            yield return Wait.Seconds(SheIsOutOfSight - CameraComes);
            characterController.behaviour.Begin(move);
        }
        yield return Wait.Until(() => arrived);

        var isEvening = type == eTypeTask.None;
        characterController.behaviour.Add(new PoseBehaviour(characterController, isEvening ? CharacterController.Greets : idAnimCharacter - 1));
        if (isEvening)
            characterController.behaviour.Add(new LineBehaviour(UserConfig.Instance.IsLastDay ? PartyBegins : Goodbye));
        CompleteTask(type, idRoom, idObject);
        if (isEvening)
        {
            dusk.Fall(rooms[idRoom], DuskSeconds);
            yield return Wait.Seconds(DuskSeconds + LooksOn);
        }
        else if (WorkedOn(type, idRoom, idObject) is { } thing)
        {
            yield return Wait.Seconds(NewPieceLands);
            Land(thing, rooms[idRoom]);
            yield return Wait.Seconds(ItComesAlive - NewPieceLands);
            ComeAlive(thing, idRoom);
            tapped = false;
            var end = Clock.Now + AllReturns - ItComesAlive;
            if (thing.Neighbour.Exists)
            {
                CameraController.Instance?.MoveTo(rooms[idRoom].positionCam, null, CameraController.Instance.defaultView);
                end += NeighbourArrives;
            }
            yield return Wait.Until(() => tapped || Clock.Now >= end);
        }
        CameraController.Instance?.MoveTo(rooms[idRoom].positionCam, null, CameraController.Instance.defaultView);
        IsShowing = false;
        HomeUI.Current?.OnStart(eIOHome.Home);
        if (!isEvening)
            yield break;
        HomeUI.Current?.dialogUI.HideDialog();              // the day's coins will fly where the bubble is
        HomeUI.Current?.PressedMissionBtn();                // nobody has to look for the day's reward
    }

    /// <summary>Does up a piece before the player's eyes.</summary>
    public void CompleteTask(eTypeTask type, int idRoom, int idObject)
    {
        if (WorkedOn(type, idRoom, idObject) is not { } thing)
            return;
        thing.Change(type);
        if (type == eTypeTask.Clean)
        {
            effects.Paint(thing, rooms[idRoom]);
            SoundManager.Instance?.PaintWall();
            return;
        }
        effects.Dust(thing);
        SoundManager.Instance?.Hammering();
    }

    /// <summary>The middle of a piece, or of the whole room without one.</summary>
    public Vector3 MiddleOf(int room, int thing) => Thing(room, thing)?.Middle ?? rooms[room].positionCam;

    /// <summary>The piece that a task does up; null for a task that is no such work, whatever it is about.</summary>
    MapObjectConfig? WorkedOn(eTypeTask type, int room, int thing) =>
        type is eTypeTask.None or eTypeTask.UnlockNewRoom or eTypeTask.Talk ? null : Thing(room, thing);

    MapObjectConfig? Thing(int room, int thing) => rooms.ElementAtOrDefault(room)?.mapObjects.ElementAtOrDefault(thing);

    /// <summary>Lets the new piece drop out of the dust; its neighbours hop, the nearest first.</summary>
    void Land(MapObjectConfig thing, AreaConfig room)
    {
        if (!thing.Stands)
            return;
        if (thing.piece.Makeover != Makeover.Goes && !thing.piece.IsOnWall)
            effects.Puff(thing);
        SoundManager.Instance?.LandFurniture();
        var after = 0f;
        foreach (var other in room.mapObjects.Where(other => other != thing).OrderBy(other => Vector3.DistanceSquared(other.Middle, thing.Middle)))
            other.Hop(after += NextHopsAfter);
    }

    void ComeAlive(MapObjectConfig thing, int room)
    {
        effects.Shine(thing);
        thing.Accompany(true);
        thing.Neighbour?.Arrive();
        if (thing.piece.Makeover != Makeover.Goes)
            thing.Live();
        characterController.behaviour.Begin(new PoseBehaviour(characterController, Cheers));
        SoundManager.Instance?.TargetCompleted();
        var name = $"{House.Rooms[room].Name}/{thing.piece.Name}";
        HouseSounds.Play(name);
        Done?.Invoke(name);
    }

    /// <summary>Ends a day, whose reward is being paid. When the player has taken it, morning comes, perhaps in the next room.</summary>
    /// <param name="finished">The room whose last task that was; null when there is more to do in it.</param>
    public void TurnDay(int? finished, int next)
    {
        IsShowing = finished is not null;                   // nothing comes between a room's reward and its feast
        morning = StartRoutine(ShowMorning(finished, next));
    }

    IEnumerator<Wait> ShowMorning(int? finished, int next)
    {
        yield return Wait.Until(() => HasGoneOn() || !UIBoxOverlay.HasBox() && !FlyPropsManager.IsFlying);
        if (HasGoneOn())
        {
            dusk.Lift(BlackScreen.Dark);                    // the new day's first task is seen by daylight
            yield break;
        }
        BlackScreen.Current?.ZoomInOut();
        yield return Wait.Seconds(BlackScreen.Closes);
        dusk.Lift(BlackScreen.Dark);                        // the night is over when the house is seen again
        FireBalloon.instance?.PlayVictoryAnim();
        yield return Wait.Seconds(BlackScreen.Dark + BlackScreen.Closes);
        if (finished is not { } done)
            yield break;
        HomeUI.Current?.UIOut();
        var camera = CameraController.Instance;
        camera?.MoveTo(rooms[done].positionCam, null, camera.defaultView);
        yield return Wait.Seconds(DuskSeconds);
        Feast(done);
        tapped = false;
        var end = Clock.Now + FeastSeconds + (next == done ? LooksOn : 0);    // after the last room no door shuts, and the confetti has time to fall
        yield return Wait.Until(() => tapped || Clock.Now >= end);
        HomeUI.Current?.feast.Leave();
        if (next != done && HomeUI.Current is { } screen)
        {
            var isShut = false;
            var door = RoomDoor.Shut(screen.Object, () => isShut = true);
            yield return Wait.Until(() => isShut);
            rooms[done].OnStart(true, -1);
            rooms[next].OnStart(true, 0);
            RoomDoor.Open(door);
            yield return Wait.Until(() => !door.Exists);
            yield return Wait.Seconds(LooksOn);
        }
        else
            yield return Wait.Until(static () => HomeUI.Current is not { feast.Object.Active: true });
        IsShowing = false;
        if (!HouseStory.HasNews)                            // else the story brings the display back when it is told
            HomeUI.Current?.OnStart(eIOHome.Home);
        Opened?.Invoke();

        // Whether a quick player has begun something new while the day's coins still fly. After a finished room nobody can.
        bool HasGoneOn() => finished is null && IsPerforming;
    }

    void Feast(int room)
    {
        const float widest = 0.9f;
        var left = rooms[room].positionCam.X - Furniture.Half.X;
        foreach (var thing in rooms[room].mapObjects)
            thing.Hop((thing.Middle.X - left) / (2 * Furniture.Half.X) * widest, pixels: 34);
        characterController.behaviour.Begin(new PoseBehaviour(characterController, Cheers));
        HomeUI.Current?.feast.Show($"{House.Rooms[room].Title} finished!");
        SoundManager.Instance?.FinishRoom();
    }
}
