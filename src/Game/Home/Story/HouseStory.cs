using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// What is said in the house. A tap on a finished piece, on Maru or on the cat is answered, a new piece gets its line, and a new room
/// begins with a letter and a neighbour who drops in.
/// </summary>
public class HouseStory : Component
{
    const string Party = "party1", Letterbox = "garden/letterbox";
    const float FlagUp = 0.5f;

    /// <summary>The stored number that says how much of the story the player has heard: a chapter for each room, and one for the end.</summary>
    const string Told = "StoryTold";

    /// <summary>The word that stands for a room in lines that are said only when all work is done.</summary>
    const string AllDone = "done";

    readonly Dictionary<string, int> taps = [];
    string touched = "";

    Closeup closeup = null!;
    SceneObject stage = null!;
    string heard = "";
    Tween? maru;

    public static HouseStory? Current => SingleObject.Get<HouseStory>();

    /// <summary>Whether somebody talks or a letter is read, so that the house waits.</summary>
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
            Box("Bar", 1960, 120,
                Layer(UIElementEffect.UIElementEffectDefaultEffectViewName)
                    .With(new Image { Color = Hex(0x1c0c22), Catches = false })).At(edge, 0, y)
                .With(new UIElementEffect { showAction = new UIElementEffectFadeInAction(), hideAction = new UIElementEffectFadeOutAction() });
    }

    static SceneObject Skip()
    {
        var skip = new SkipButton();
        return Box("Skip", 200, 80,
            Layer("Content", PillButton("Skip", skip.OnClick, Pill.Blue, 200, 80)).Take(out skip._content))
            .At(TopRight, -140, -64).With(skip);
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
        map.Opened += GoOn;
        if (Store.Int(Told, -1) < 0)
            Store.Set(Told, Chapter);
        else
            GoOn();                                         // the game may have ended before the last chapter was told
    }

    static int Chapter => UserConfig.Instance.IsHouseDone ? House.Rooms.Length : UserConfig.Instance.objectRoom;

    /// <summary>Whether there is a chapter that the player hasn't heard.</summary>
    public static bool HasNews => Store.Int(Told, Chapter) < Chapter;

    void GoOn() => HomeUI.Current?.Greet(IOrderActionType.BuildingCutscne, TellNext);

    /// <summary>
    /// Tells the next chapter: a letter says why the new room matters, then somebody drops in. In the last one the balloon has landed.
    /// </summary>
    bool TellNext()
    {
        if (!HasNews)
            return false;
        if (Chapter == House.Rooms.Length || !Read(House.Rooms[Chapter].Name, () => Talk(LastTalk)))
            Talk(LastTalk);
        return true;
    }

    /// <summary>The talk that ends the newest chapter.</summary>
    static string LastTalk => Chapter < House.Rooms.Length ? House.Rooms[Chapter].Name + "1" : Party;

    /// <summary>
    /// Answers a tap with a line, or with a whole talk when somebody is touched again and again. The letterbox shows the newest letter.
    /// </summary>
    void Answer(string thing)
    {
        if (IsTelling)
            return;
        if (thing == Letterbox)
        {
            CallAfter(FlagUp, ReadNewest);
            return;
        }
        MapManager.Instance?.CallDecorator();
        if (thing != touched || TalkConfig.Current.Lines(thing, "click").Skip(1).Any())
            TalkConfig.Current.TalkPointDic.Remove(thing);          // only who has nothing new to say falls silent
        touched = thing;
        var count = taps[thing] = taps.GetValueOrDefault(thing) + 1;
        var reaction = ClickFeedbackConfig.Current.Find(thing, count);
        if (reaction?.RandomCutsceneId() is { Length: > 0 } talk && CloseupConfig.Current.GetItem(talk) is not null)
            Talk(talk);
        if (reaction is not { mutex: true })
            Say(thing, "click");
    }

    void Praise(string thing) => Say(thing, "done");

    /// <summary>Lets Maru say a line about a thing, once she has finished what she is doing.</summary>
    void Say(string about, string action)
    {
        var place = UserConfig.Instance.IsHouseDone ? AllDone : House.Rooms[UserConfig.Instance.objectRoom].Name;
        if (MapManager.Instance?.characterController is not { } she || TalkConfig.Current.GetTalkId(about, action, place) is not { } line)
            return;
        var thing = Scenes.FindAll<MapObjectCollider>().Find(one => one.Name == about && one != she.collider)?.Object.Position;
        CallAfter(line.delay, () => she.behaviour.Add(new LineBehaviour(line, thing)));
    }

    void ReadNewest()
    {
        if (MapManager.IsBusy)
            return;                                         // the player has gone on while the flag went up
        for (var room = UserConfig.Instance.objectRoom; room >= 0; room--)
            if (Read(House.Rooms[room].Name))
                return;
    }

    /// <returns>Whether the letter is shown: some rooms have none, and it would disturb a talk.</returns>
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
        BlackBar.Current?.Show();
        heard = id;
        closeup.ClearCacheCharactorIds();
        closeup.ShowById(id, needHold: false);
        if (SkipButton.Current is not { } skip)
            return;
        skip.Skipped += SkipTalk;
        skip.Show();
    }

    /// <summary>Shows or hides the small Maru in the house: a large one reads and talks in front, and has to leave before she comes back.</summary>
    void ShowMaru(bool isThere)
    {
        maru?.Stop();
        maru = MapManager.Instance?.characterController.body.Get<FadeGroup>()!
            .FadeTo(isThere ? 1 : 0, Closeup.FadeSeconds).After(isThere ? Closeup.FadeSeconds : 0);
    }

    void SkipTalk() => closeup.Hide(playNext: false);

    /// <summary>Ends a talk. After some talks Maru has something to say.</summary>
    void Comment()
    {
        SkipButton.Current?.Skipped -= SkipTalk;
        if (heard == LastTalk)
            Store.Set(Told, Chapter);                       // only now: whoever closes the game before hears it with the next start
        End();
        if (TalkConfig.Current.GetItem(FeedbackConfig.Current.GetCutsceneFinishMapCutsceneId(heard)) is { } line)
            maru?.Then(() => HomeUI.Current?.dialogUI.SetDialog(line.text, image: line.image, mood: line.mood));
    }

    void Begin()
    {
        IsTelling = true;
        ShowMaru(false);
        MapManager.Instance?.characterController.behaviour.Clear();
        HomeUI.Current?.dialogUI.HideDialog();
        HomeUI.Current?.neighbourUI.HideDialog();
        HomeUI.Current?.UIOut();
    }

    void End()
    {
        IsTelling = false;
        ShowMaru(true);
        BlackBar.Current?.Hide();
        HomeUI.Current?.OnStart(eIOHome.Home);
    }
}
