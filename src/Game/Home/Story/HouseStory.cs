using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// What is said in the house. A tap on a finished piece, on Maru or on the cat is answered, a new piece gets its line, and a new room
/// begins with a letter and a neighbour who drops in.
/// </summary>
public class HouseStory : Component
{
    const string Party = "party1";
    const float LineAfterTap = 0.25f, LineAfterDone = 0.4f;

    readonly Dictionary<string, int> taps = [];

    Closeup closeup = null!;
    SceneObject stage = null!;
    string told = "";

    public static HouseStory? Current => SingleObject.Get<HouseStory>();

    /// <summary>Somebody talks, or a letter is read: the house waits.</summary>
    public bool IsTelling { get; private set; }

    public static SceneObject Layout()
    {
        var story = new HouseStory();
        return Layer("Story", Bars(), Layer("Letters").Take(out story.stage), Closeup.Layout().Take(out story.closeup), Skip()).With(story);
    }

    static SceneObject Bars()
    {
        var bars = new BlackBar();
        return Layer("Bars",
            Layer("Content", Bar(Top, -60), Bar(Bottom, 60)).Take(out bars._content)).With(bars);

        static SceneObject Bar(System.Numerics.Vector2 edge, float y) =>
            Box("Bar", 1960, 120, Layer(UIElementEffect.UIElementEffectDefaultEffectViewName).With(new Image { Color = Hex(0x1c0c22), Catches = false })).At(edge, 0, y)
                .With(new UIElementEffect { showAction = new UIElementEffectFadeInAction(), hideAction = new UIElementEffectFadeOutAction() });
    }

    static SceneObject Skip()
    {
        var skip = new SkipButton();
        return Box("Skip", 200, 80, Layer("Content", PillButton("Skip", skip.OnClick, Pill.Blue, 200, 80)).Take(out skip._content)).At(TopRight, -140, -64).With(skip);
    }

    protected override void WhenStarted()
    {
        foreach (var read in (Action[])[CloseupConfig.Current.Init, TalkConfig.Current.Init, ClickFeedbackConfig.Current.Init])
            read();
        closeup.Hided += Comment;
        if (MapManager.Instance is not { } map)
            return;
        map.Clicked += Answer;
        map.Done += Praise;
        map.Opened += Welcome;
        map.Finished += Celebrate;
    }

    /// <summary>Somebody who is touched again and again may have more to say than a line.</summary>
    void Answer(string thing)
    {
        if (IsTelling)
            return;
        var count = taps[thing] = taps.GetValueOrDefault(thing) + 1;
        var reaction = ClickFeedbackConfig.Current.Find(thing, "click", count);
        if (reaction?.RandomCutsceneId() is { Length: > 0 } talk && CloseupConfig.Current.GetItem(talk) is not null)
            Talk(talk);
        if (reaction is not { mutex: true })
            Say(thing, "click", LineAfterTap);
    }

    void Praise(string thing) => Say(thing, "done", LineAfterDone);

    void Say(string who, string action, float after)
    {
        if (TalkConfig.Current.GetTalkId(who, action, UserConfig.Instance.RoomAtWork?.Name ?? "") is not { } line)
            return;
        CallAfter(after + line.delay, () =>
        {
            if (!IsTelling)
                HomeUI.Current?.dialogUI.SetDialog(line.text);
        });
    }

    /// <summary>A letter tells why the room matters, then somebody drops in.</summary>
    void Welcome(Room room)
    {
        if (!Read(room.Name, () => Talk(room.Name + "1")))
            Talk(room.Name + "1");
    }

    /// <summary>All is done: the balloon has landed.</summary>
    public void Celebrate() => Talk(Party);

    /// <returns>Whether there is a letter for that room.</returns>
    public bool Read(string room, Action? then = null)
    {
        string[] lines = [.. GameConfig.Instance.GetConfig("Letters")!.GetList(room).Select(static line => line.s)];
        if (IsTelling || lines.Length == 0)
            return false;
        Begin();
        stage.Add(Letter.Layout(string.Join('\n', lines), out var letter));
        letter.Hided += (_, _) =>
        {
            End();
            then?.Invoke();
        };
        letter.Show(Letter.Drawn(coloured: true));
        return true;
    }

    public void Talk(string id)
    {
        if (IsTelling || CloseupConfig.Current.GetItem(id) is null)
            return;
        Begin();
        told = id;
        closeup.ClearCacheCharactorIds();
        closeup.ShowById(id, needHold: false);
    }

    /// <summary>Some talks leave Maru with something to say.</summary>
    void Comment()
    {
        End();
        if (TalkConfig.Current.GetItem(FeedbackConfig.Current.GetCutsceneFinishMapCutsceneId(told)) is { } line)
            HomeUI.Current?.dialogUI.SetDialog(line.text);
    }

    void Begin()
    {
        IsTelling = true;
        HomeUI.Current?.dialogUI.HideDialog();
        HomeUI.Current?.UIOut();
        BlackBar.Current?.ComeIn();
    }

    void End()
    {
        IsTelling = false;
        BlackBar.Current?.Hide();
        HomeUI.Current?.OnStart(eIOHome.Home, null);
    }
}
