using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// The day's tasks. A task is paid in one showing, which then makes way for the house; the next showing brings
/// what follows. Whatever is paid or won is stored at once, so that the game may end at any moment.
/// </summary>
public class MissionPanel : PopupPanel, UICacheInfo
{
    const int DayReward = 500;
    const float FirstRow = 136, RowStep = -172;
    const float TickSeen = 0.2f, ShrinkSeconds = 0.3f;

    /// <summary>The part of the bar that can be seen to fill: star and reward cover its ends.</summary>
    const float BarStart = 0.13f, BarShare = 0.74f;

    public Image progress = null!;
    public Text progressTxt = null!, dayTxt = null!;
    public SceneObject missionContentParent = null!, eventBlocker = null!;
    public readonly List<MissionChildUI> currentMission = [];

    /// <summary>Whether the player wants to win stars first: once the panel has closed, the next level is offered.</summary>
    public bool notEnoughStar;

    public bool isEndDay;

    /// <summary>Where the paid task is done: the panel shrinks into it.</summary>
    Vector3? shrinksInto;

    static UserConfig User => UserConfig.Instance;
    static ScriptableObjectTask Tasks => ScriptableObjectTask.Current;

    public static MissionPanel? Current => UIManager.Instance?.GetCacheGameObject<MissionPanel>();

    public UIHolderType HolderType => UIHolderType.Box;
    public bool GlobalCache => false;
    public SceneObject CacheGameObject => Object;

    public static SceneObject Layout()
    {
        var panel = new MissionPanel();
        return Panel("MissionPanel", 1180, 680,
            Title("Day 1").Take(out panel.dayTxt),
            Well("Tasks", 1070, 366).At(0, FirstRow + RowStep / 2),
            Box("Rows", 0, 0).Take(out panel.missionContentParent),
            Bar(700, 76, out panel.progress).At(0, -218),
            Picture("ui/star", 116).At(-288, -214),
            Picture("ui/coin", 108).At(303, -216),
            Words($"{DayReward}", 40).At(414, -216),
            Words("0%", 40, White, Berry).At(0, -216).Take(out panel.progressTxt),
            CloseButton(panel.PressedBackBtn),
            Box("Blocker", 4000, 4000).With(new Image { Color = White with { A = 0 } }).Take(out panel.eventBlocker).Hidden())
            .With(new UIBoxOverlayInfo { alphaValue = 0.6f }).With(panel);
    }

    protected override void WhenCreated()
    {
        if (!UIManager.Instance.AddCacheGameObject<MissionPanel>(this))
            return;
        base.WhenCreated();
        Object.Active = false;
    }

    /// <summary>Whether a look at the tasks is worth while: one is to be ticked off, or can be paid.</summary>
    public static bool IsActiveNotification()
    {
        var day = Tasks.Day(User.curDayTask);
        foreach (var task in User.curTask)
        {
            if (task.eStateTask == eStateTask.Finish)
                return true;
            if (User.curDayTask >= Tasks.DayTaskInfo.Length)
                return false;
            if (User.Star >= day?.taskInfo.ElementAtOrDefault(task.indexTask)?.star)
                return true;
        }
        return false;
    }

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        currentMission.Clear();
        eventBlocker.Active = notEnoughStar = isEndDay = false;
        shrinksInto = null;
        HomeUI.Current?.UIOutMission();
        dayTxt.Value = $"Day {User.curDayTask}";
        var day = Tasks.Day(User.curDayTask)!;
        SetProgressMission(ShareDone());
        var opened = OpenNext(day.taskInfo);
        foreach (var task in User.curTask)
            AddRow(day.taskInfo[task.indexTask], task, isNew: opened.Contains(task));
    }

    protected override void OnShowEffectDone()
    {
        base.OnShowEffectDone();
        if (User is { LevelPlay: 2, Star: > 0 })
            TutorialManager.Instance?.ActiveNext();
        currentMission.Find(static row => row.userTask.eStateTask == eStateTask.Finish)?.EndDay();
    }

    protected override void OnHideEffectDone()
    {
        base.OnHideEffectDone();
        foreach (var row in currentMission)
            row.Object.Destroy();
        currentMission.Clear();
        HomeUI.Current?.OnStart(eIOHome.Mission);
        if (isEndDay)
            PayDay();
        else if (notEnoughStar)
            HomeUI.Current?.PressedPlayBtn();
    }

    public void PressedBackBtn()
    {
        if (eventBlocker.Active || IsDayEnding)
            return;                                         // stars are on their way to a task, or the day's reward to the player
        HomeUI.Current?.CheckActiveNotiMission();
        Close();
    }

    bool IsDayEnding => currentMission.Exists(static row => row.task.eTypeTask == eTypeTask.None && row.userTask.eStateTask == eStateTask.Finish);

    public void Close() => Hide(PopupPanelCloseType.Close);

    public void SetProgressMission(float ratio)
    {
        progress.Fill = ratio > 0 ? BarStart + BarShare * ratio : 0;
        progressTxt.Value = $"{MathF.Round(ratio * 100)}%";
    }

    static float ShareDone() => Tasks.Day(User.curDayTask) is { totalStar: > 0 and var all } ? (float)User.StarProgress / all : 0;

    protected override PopupEffectType GetEffectTypeByWayType(PopupPanelWayType way) =>
        IsHiding() && shrinksInto is not null ? PopupEffectType.DIY : base.GetEffectTypeByWayType(way);

    protected override void OnHideEffectStart()
    {
        base.OnHideEffectStart();
        if (shrinksInto is not { } piece)
            return;
        var from = mainContent.Position;
        Tween.Run(mainContent, ShrinkSeconds, share =>
        {
            mainContent.Position = Vector3.Lerp(from, piece with { Z = from.Z }, share * share);
            mainContent.LocalScale = new Vector3(1 - share * 0.96f) with { Z = 1 };
        }).With(Ease.Linear).Then(StopAnim);
    }

    /// <summary>Called when all stars have arrived at a task: pays it, and lets the house show what came of it.</summary>
    public void Pay(MissionChildUI row)
    {
        var task = row.task;
        User.StarProgress += task.star;
        User.Star -= task.star;
        row.userTask.eStateTask = eStateTask.Finish;
        User.Finish(task.idRoom, task.idObject);
        User.SaveUserTaskData();
        User.CheckDailybonus();                             // whoever does a task has come today, even without a level
        row.Tick();
        var (shown, now) = (ShareDone() - (float)task.star / Math.Max(1, Tasks.Day(User.curDayTask)!.totalStar), ShareDone());
        Tween.Run(progress.Object, TickSeen, share => SetProgressMission(float.Lerp(shown, now, share)));
        if (MapManager.Instance is not { } map)
        {
            Close();
            return;
        }
        shrinksInto = map.MiddleOf(task.idRoom, task.idObject);
        CallAfter(TickSeen, Close);
        map.DoTask(task.eTypeTask, task.idRoom, task.idObject, task.animCharacter, row.posCamera);
    }

    /// <summary>
    /// Replaces the tasks that were paid at the last showing by those that follow. The day's last task waits until all others are done.
    /// </summary>
    /// <returns>The tasks that are new.</returns>
    static List<UserTask> OpenNext(TaskInfo[] tasks)
    {
        var opened = new List<UserTask>();
        var paid = User.curTask.FindAll(task => task.eStateTask == eStateTask.Finish && tasks[task.indexTask].eTypeTask != eTypeTask.None);
        foreach (var task in paid)
        {
            User.curTask.Remove(task);
            var next = tasks[task.indexTask].nextIDTask;
            if (next is [var only] && only == tasks.Length && User.curTask.Count == 1)
                continue;
            TolmiraDebug.LogFormat("Load new task");
            if (next.Length == 0 && User.curTask.Count == 0)
                next = [tasks.Length];                      // a day never ends without its last task
            UserTask[] follow = [.. next.Select(static id => new UserTask(id - 1, 0, eStateTask.Active))];
            User.curTask.AddRange(follow);
            opened.AddRange(follow);
        }
        if (paid.Count > 0)
            User.SaveUserTaskData();
        return opened;
    }

    /// <summary>Ends the day and begins the next one. The reward is owed until the panel has closed.</summary>
    public void EndDay(MissionChildUI row)
    {
        TolmiraDebug.LogFormat("Load new task");
        var room = row.task.idRoom;
        currentMission.Remove(row);
        row.Object.Destroy();
        User.curTask.Remove(row.userTask);
        isEndDay = true;
        User.StarProgress = 0;
        User.curDayTask++;
        User.curTask.Add(new(0, 0, eStateTask.Active));
        User.UnpaidAward += DayReward;                      // owed until the panel has gone
        var next = Tasks.RoomOf(User.curDayTask);
        if (next != room)
            User.BeginRoom(next);
        User.SaveUserTaskData();
        MapManager.Instance?.TurnDay(next != room || User.curDayTask == Tasks.DayTaskInfo.Length ? room : null, next);
        Close();
    }

    void PayDay()
    {
        if (User.UnpaidAward < DayReward)
            return;
        User.UnpaidAward -= DayReward;
        Rewards.Present([], DayReward);
    }

    void AddRow(TaskInfo task, UserTask userTask, bool isNew)
    {
        var made = Assets.Make("uiitems/Mission")!;
        missionContentParent.Add(made);
        var row = made.Get<MissionChildUI>()!;
        currentMission.Add(row);
        row.Init(this, task, userTask, isNew);
        made.At(0, FirstRow + RowStep * (currentMission.Count - 1));
    }
}
