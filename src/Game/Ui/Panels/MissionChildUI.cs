using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>One task in the list: what is to be done, what it costs, and the button that sends the stars there.</summary>
public class MissionChildUI : Component
{
    const float IconWidth = 150, IconHeight = 116;
    const float StarEvery = 0.2f, StarSeconds = 1, StarGoneAfter = 2, HouseX = 25;

    public SceneObject content = null!, btnDoIt = null!, checkComplete = null!, target = null!;
    public Text missionTxt = null!, amountStar = null!, progressTxt = null!;
    public Image iconMission = null!;

    public TaskInfo task { get; private set; } = null!;
    public UserTask userTask { get; private set; } = null!;
    public Vector3 posCamera { get; private set; }

    MissionPanel panel = null!;
    Vector3 posCharacter, angleCharacter;

    static UserConfig User => UserConfig.Instance;

    public static SceneObject Layout()
    {
        var row = new MissionChildUI();
        return Box("Mission", 1030, 158,
            Card("Content", 1030, 158,
                Picture("ui/star", IconWidth, IconHeight).At(-412, 2).Take(out row.iconMission).Take(out row.target),
                Words("", 42, width: 440, align: Align.Left).At(-86, 2).Take(out row.missionTxt),
                Words("", 32, SoftBrown).At(-86, -44).Take(out row.progressTxt),
                Picture("ui/star", 74).At(182, 4),
                Words("1", 50, align: Align.Left, width: 50).At(250, 2).Take(out row.amountStar),
                PillButton("Do It", row.PressedDoItBtn, width: 224, height: 108).At(392, 0).Take(out row.btnDoIt),
                Picture("ui/tick", 104).At(392, 0).Take(out row.checkComplete).Hidden()).Take(out row.content)).With(row);
    }

    public static SceneObject FlyStar() => Box("FlyStar", 0, 0,
        Picture("ui/star", 150, 150,
            Box("Trail", 0, 0).With(new Particles
            {
                Sprite = Assets.Sprite("effects/sparkle"), Loops = true, InWorld = true, PerSecond = 36, Radius = 30, Life = new(0.3f, 0.6f),
                Size = new(20, 56), Speed = new(0, 50), Spin = new(-90, 90), SizeOverLife = Curve.Line((0, 1), (1, 0)),
            }))).With(new FlyController());

    public void Init(MissionPanel panel, TaskInfo task, UserTask userTask, bool isNew)
    {
        (this.panel, this.task, this.userTask) = (panel, task, userTask);
        if (MapManager.Instance?.rooms.ElementAtOrDefault(task.idRoom) is { } room)
            (posCamera, posCharacter, angleCharacter) = room.mapObjects.ElementAtOrDefault(task.idObject) is { } thing
                ? (thing.positionCamera, thing.positionCharacter, thing.angleCharacter)
                : (room.positionCam, room.positionCharacter, AreaConfig.FacesPlayer);
        missionTxt.Value = task.nameTask;
        amountStar.Value = $"{task.star}";
        progressTxt.Value = $"{userTask.progress}/{task.amountTask}";
        progressTxt.Object.Active = task.amountTask >= 2;
        ShowIcon(AssetUtility.CreateIconTaskImage(task.idIcon));
        checkComplete.Active = userTask.eStateTask == eStateTask.Finish;
        btnDoIt.Active = !checkComplete.Active;
        content.LocalScale = isNew ? Vector3.Zero : Vector3.One;
        if (isNew)
            content.ScaleTo(Vector3.One, 0.5f).With(Ease.OutBack);
    }

    public void PressedDoItBtn()
    {
        if (userTask.eStateTask == eStateTask.Finish || panel.eventBlocker.Active || panel.IsHiding())
            return;
        if (User.Star < task.star)
        {
            PopupPanelManager.Current?.Show<AddStarPanel>(PopupPanelShowType.Goto);
            return;
        }
        if (User.LevelPlay == 2)
            TutorialManager.Instance?.TutorialDone();
        panel.eventBlocker.Active = true;
        StartRoutine(SendStars());
    }

    /// <summary>Shows the day's last task a moment longer, then shrinks it away and ends the day.</summary>
    public void EndDay() => content.ScaleTo(Vector3.Zero, 0.2f).With(Ease.Linear).After(0.5f).Then(() => panel.EndDay(this));

    public void Tick()
    {
        btnDoIt.Active = false;
        checkComplete.Active = true;
        checkComplete.LocalScale = new(4, 4, 1);
        checkComplete.ScaleTo(Vector3.One, 0.2f).With(Ease.OutBack);
        SoundManager.Instance?.TickOffTask();
    }

    /// <summary>Lets the task's stars fly to it one by one. They belong to the player until the last one has arrived.</summary>
    IEnumerator<Wait> SendStars()
    {
        var stars = User.Star;
        for (var i = 0; i < task.star; i++)
        {
            yield return Wait.Seconds(StarEvery);
            HomeUI.Current?.SetStarTxt(stars - i - 1);
            MapManager.Instance?.characterController.SetState(posCharacter, angleCharacter);
            SoundManager.Instance?.SpendStar();
            Bump(HomeUI.Current?.starFlyParent);
            Send(i);
        }
    }

    static void Bump(SceneObject? it)
    {
        if (it is null)
            return;
        Tween.StopAll(it);
        it.LocalScale = Vector3.One;
        it.ScaleTo(new(1.25f, 1.25f, 1), 0.08f).ThereAndBack();
    }

    void Send(int number)
    {
        var star = AssetUtility.InstantiatePrefab("Effects/Particle/fly/FlyStar")!;
        UIManager.Instance.AddToHolder(UIHolderType.Effect, star);
        star.Child(0).Active = true;
        star.LocalScale = Vector3.One;
        star.Position = HomeUI.Current!.starFlyParent.Position;
        star.ScaleTo(new(0.5f, 0.5f, 1), StarSeconds).With(Ease.Linear);
        AssetUtility.PoolDestroy(star, StarGoneAfter, true);
        var to = target.Position;
        star.Get<FlyController>()!.Fly(to, 0, to.X + HouseX, StarSeconds, 0, () =>
        {
            star.Child(0).Active = false;
            Bump(target);
            SoundManager.Instance?.LandStar(number);
            if (number < task.star - 1)
                return;
            panel.Pay(this);
        });
    }

    /// <summary>Shows the icon as large as its place allows, in its own proportions.</summary>
    void ShowIcon(Sprite? icon)
    {
        iconMission.Sprite = icon;
        if (icon is null)
            return;
        var size = new Vector2(icon.Pixels.Width, icon.Pixels.Height);
        iconMission.Object.Get<LayoutRect>()!.SizeOffset = size * Math.Min(IconWidth / size.X, IconHeight / size.Y);
    }
}
