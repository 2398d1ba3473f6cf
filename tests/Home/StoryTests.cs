using System.Numerics;

namespace Tolmira.Tests;

/// <summary>What is said in the house, and when.</summary>
public class StoryTests
{
    static UserConfig User => UserConfig.Instance;

    static ClickFeedbackItem Reaction(string counts) =>
        new("1", TolmiraJSON.Deserialize($$"""{ "obj": "cat", "clickCount": [{{counts}}] }""", omitError: false)!);

    [Theory]
    [InlineData("3", "3")]
    [InlineData("2, 0, 6", "2 3 4 5 6")]
    [InlineData("5, 0", "5 6 7 8")]
    [InlineData("1, 4", "1 4")]
    [InlineData("0", "1 2 3 4 5 6 7 8")]
    [InlineData("0, 5", "5")]                   // nothing lies before a leading 0
    public void A_reaction_comes_at_its_counts_of_taps(string counts, string comes)
    {
        var reaction = Reaction(counts);
        Assert.Equal(comes, string.Join(' ', Enumerable.Range(1, 8).Where(reaction.IsInClickCountArr)));
    }

    [Fact]
    public void What_is_said_about_a_task_ends_with_it()
    {
        using var player = new Player();
        var (reactions, user) = (ClickFeedbackConfig.Current, UserConfig.Instance);
        var task = ScriptableObjectTask.Current.Day(user.curDayTask)!.taskInfo[user.curTask[0].indexTask].nameTask;
        reactions.items["rug"] = [new("1", TolmiraJSON.Deserialize($$"""{ "obj": "rug", "actions": ["click"], "clickCount": [1], "active": ["{{task}}"] }""", omitError: false)!)];
        Assert.NotNull(reactions.Find("rug", 1));
        user.curTask[0].eStateTask = eStateTask.Finish;
        user.SaveUserTaskData();
        Assert.Null(reactions.Find("rug", 1));
    }

    [Fact]
    public void Who_is_asked_again_and_again_at_one_place_falls_silent()
    {
        using var player = new Player();
        var talk = TalkConfig.Current;
        Assert.NotNull(talk.GetTalkId("decorator", "click", "living"));
        for (var asked = 0; asked < 2; asked++) talk.GetTalkId("decorator", "click", "living");
        Assert.Equal(1, talk.TalkProbabilityDic["decorator"]);
        for (var asked = 0; asked < 20; asked++) Assert.Null(talk.GetTalkId("decorator", "click", "living"));
        Assert.NotNull(talk.GetTalkId("decorator", "click", "kitchen"));
        Assert.Null(talk.GetTalkId("nobody", "click", "kitchen"));
    }

    /// <summary>
    /// Maru answers again and again, but for a piece with only one line that is tapped twice in a row. The cat's talk comes once a visit.
    /// </summary>
    [Fact]
    public void Maru_answers_each_tap()
    {
        using var player = new Player(static user => user.GoToDay(9));
        var (map, bedroom, talks) = (MapManager.Instance!, MapManager.Instance!.rooms[User.objectRoom], 0);
        bedroom.mapObjects[House.Rooms[User.objectRoom].IndexOf("basket")].Show(finished: true);
        string[] touched = ["bedroom/bed", "bedroom/rug", "bedroom/bed", "decorator", "decorator", "decorator", "bedroom/rug", .. Enumerable.Repeat("cat", 12)];
        foreach (var thing in touched)
        {
            Player.Home.dialogUI.dialogTxt.Value = "";
            player.Tap(PlaceOf(thing));
            player.Wait(0.4f);
            talks += HouseStory.Current!.IsTelling ? 1 : 0;
            Assert.True(HouseStory.Current.IsTelling || Player.Home.dialogUI.dialogTxt.Value.Length > 0, $"{thing}: no answer.");
            player.HearOut();
            player.Wait(0.5f);
        }
        Assert.Equal(1, talks);

        Vector3 PlaceOf(string thing)
        {
            for (var y = -7f; y < 7; y += 0.2f)
                for (var x = -11f; x < 11; x += 0.2f)
                    if (map.FrontAt(bedroom.positionCam + new Vector3(x, y, 0))?.Name == thing)
                        return bedroom.positionCam + new Vector3(x, y, 0);
            throw new InvalidOperationException($"There is no {thing}.");
        }
    }

    /// <summary>There the bubble hangs lower than her mouth, but still beside her.</summary>
    [Fact]
    public void Maru_answers_when_the_house_is_dragged_until_her_head_is_beside_the_counters()
    {
        const float belowEdge = 0.8f;
        using var player = new Player(static user => user.GoToDay(8));
        var (camera, she, bubble) = (CameraController.Instance!, MapManager.Instance!.characterController.body, Player.Home.dialogUI);
        var mouth = she.Position.Y + bubble.diffY;
        camera.SetPosition(camera.Object.LocalPosition with { Y = mouth + belowEdge - camera.height });
        player.Wait(0.5f);
        player.Tap(she.Position + new Vector3(0, 2, 0));
        player.Wait(0.5f);
        Assert.True(bubble.Object.Active);
    }

    [Fact]
    public void Marus_face_suits_her_words_until_they_leave()
    {
        using var player = new Player(static user => user.GoToDay(8));
        var (she, talk) = (MapManager.Instance!.characterController, TalkConfig.Current);
        Assert.All(talk.items.Values, static line => Assert.Contains(line.mood, People.Moods.Append(People.Happy)));
        she.behaviour.Begin(new LineBehaviour(talk.GetItem("decorator1")!));
        player.Wait(0.5f);
        Assert.Equal("laugh", she.character.Skin);
        player.Wait(5);
        Assert.Equal(People.Happy, she.character.Skin);
    }

    /// <summary>In the hall Maru stands near the buttons at the left, and leans her words away from what is to her right.</summary>
    [Fact]
    public void No_button_hides_Marus_words_while_the_house_is_dragged()
    {
        using var player = new Player(static user => user.GoToDay(12));
        var (camera, chest, words) = (CameraController.Instance!, Player.Home.treasureObj, Player.Home.dialogUI.dialogTxt.Object);
        var hall = camera.Object.LocalPosition;
        Assert.True(Player.Home.dialogUI.SetDialog("It opens if you say please.", hall));
        for (var up = 0f; up < 5; up += 0.25f)
        {
            camera.SetPosition(hall + new Vector3(0, up, 0));
            player.Wait(0.05f);
            var (begin, end) = (Corner(words, -0.5f), Corner(chest, 0.5f));
            Assert.True(begin.X > end.X || begin.Y > end.Y, $"{up}: the words begin at {begin}, the button ends at {end}.");
        }

        static Vector2 Corner(SceneObject it, float side) => Camera.Main!.ToScreen(it.Position) + it.Get<LayoutRect>()!.Size * side;
    }

    [Fact]
    public void A_dialogue_goes_on_with_each_tap_and_gives_the_house_back()
    {
        using var player = new Player();
        var (story, closeup, ends) = (HouseStory.Current!, Closeup.Current!, 0);
        closeup.Hided += () => ends++;
        story.Talk("kitchen1");
        player.Press("Dim", wait: 0);                   // too early: she is still coming in
        for (var sentence = 0; sentence < 3; sentence++)
        {
            player.Wait(4);
            Assert.True(closeup.IsShow && story.IsTelling && ends == 0);
            player.Press("Dim", wait: 0);
        }
        player.Wait(1);
        Assert.Equal((1, false, false), (ends, closeup.IsShow, story.IsTelling));
        player.Press("sign-settings");
        Assert.True(Player.Open<SettingPanel>().Exists);
    }

    [Fact]
    public void After_the_letter_a_neighbour_drops_in_and_either_can_be_skipped()
    {
        using var player = new Player();
        Assert.True(HouseStory.Current!.Read("garden", static () => HouseStory.Current!.Talk("garden1")));
        player.Wait(3);
        player.Press("Skip");
        Assert.False(Letter.Current.Exists);
        Assert.True(Closeup.Current!.IsShow);
        player.Press("Skip");
        Assert.False(Closeup.Current.IsShow || HouseStory.Current.IsTelling || SkipButton.Current!.IsShow);
        Assert.False(BlackBar.Current!.IsShow);
        player.Press("sign-settings", wait: 0);
        Assert.False(BlackBar.Current.IsShow);          // the bars don't flash over what opens next
    }

    [Fact]
    public void Bars_make_way_for_a_popup_and_come_back_while_the_talk_goes_on()
    {
        using var player = new Player();
        HouseStory.Current!.Talk("kitchen1");
        player.Wait(1);
        Assert.Equal((false, false), Around(static () => { }));
        Assert.Equal((true, true), (BlackBar.Current!.IsShow, SkipButton.Current!.IsShow));
        Assert.Equal((false, false), Around(() => player.Press("Skip", ifThere: true)));
        player.Press("Skip");
        Assert.Equal((false, false), Around(static () => { }));
        Assert.False(BlackBar.Current.IsShow || SkipButton.Current.IsShow);

        (bool, bool) Around(Action meanwhile)
        {
            PopupPanelManager.Current!.Show<SettingPanel>(PopupPanelShowType.Goto);
            player.Wait(1);
            meanwhile();
            var seen = (BlackBar.Current!.IsShow, SkipButton.Current!.IsShow);
            Player.Open<SettingPanel>()!.Hide(PopupPanelCloseType.OK);
            player.Wait(1);
            return seen;
        }
    }

    [Fact]
    public void The_bars_make_way_for_a_letter_and_come_back()
    {
        using var player = new Player();
        BlackBar.Current!.Show();
        HouseStory.Current!.Object.Add(Letter.Layout("", out var letter));
        letter.Show(Letter.Drawn(coloured: true));
        player.Wait(1);
        Assert.Equal((false, true), (BlackBar.Current.IsShow, SkipButton.Current!.IsShow));
        letter.Hide();
        Assert.Equal((true, false), (BlackBar.Current.IsShow, SkipButton.Current.IsShow));
    }

    [Fact]
    public void The_house_is_dark_behind_a_talk_that_begins_while_another_leaves()
    {
        using var player = new Player();
        HouseStory.Current!.Talk("kitchen1");
        player.Wait(1);
        player.Press("Skip", wait: 0.1f);
        HouseStory.Current.Talk("bedroom1");
        player.Wait(1);
        Assert.Equal(1, Closeup.Current!.Object.GetBelow<FadeGroup>()!.Alpha);
    }

    /// <summary>The talk in the bedroom begins with the bed, which is heard but has no figure that could leave.</summary>
    [Theory, InlineData(0, 0), InlineData(0, 4), InlineData(1, 0.2f), InlineData(1, 4), InlineData(2, 4)]
    public void A_dialogue_that_is_skipped_at_any_sentence_gives_the_house_back(int sentence, float seconds)
    {
        using var player = new Player();
        HouseStory.Current!.Talk("bedroom1");
        for (var heard = 0; heard < sentence; heard++)
        {
            player.Wait(6);
            player.Press("Dim", wait: 0);
        }
        player.Wait(seconds);
        player.Press("Skip");
        Assert.False(Closeup.Current!.IsShow || HouseStory.Current.IsTelling);
    }

    /// <summary>A chapter is a letter and then a talk; the party is a talk alone.</summary>
    [Theory, InlineData(14, false), InlineData(14, true), InlineData(38, true)]
    public void Who_is_cut_off_hears_the_story_with_the_next_start_and_then_no_more(int day, bool inTalk)
    {
        var folder = Directory.CreateTempSubdirectory("tolmira-story").FullName;
        using (new Player(user => user.GoToDay(day - 1), folder)) { }
        using (var player = new Player(user => user.GoToDay(day), folder))
        {
            player.WaitFor(static () => HouseStory.Current!.IsTelling);
            if (inTalk && Letter.Current.Exists)
                player.Press("Skip");
            Assert.Equal(inTalk, Closeup.Current!.IsShow);
        }
        using (var player = new Player(null, folder))
        {
            player.WaitFor(static () => HouseStory.Current!.IsTelling);
            player.HearOut();
            Assert.False(MapManager.IsBusy);
        }
        using (var player = new Player(null, folder))
        {
            player.Wait(2);
            Assert.False(HouseStory.Current!.IsTelling);
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>A name that nobody has would leave an empty side, a missing sentence an empty bubble, a face that isn't drawn a smile.</summary>
    [Fact]
    public void Everybody_who_talks_exists_and_says_something()
    {
        using var player = new Player();
        var dialogues = CloseupConfig.Current;
        Assert.All(dialogues.items.Values, item =>
        {
            Assert.NotEmpty(item.text);
            Assert.True(item.nextId.Length == 0 || dialogues.GetItem(item.nextId) is not null, item.ToString());
            for (var place = 0; place < 2; place++)
                Assert.True(item.SkinName(place) is not { Length: > 0 } skin || AssetUtility.CreateCharacterSkeletonGraphic(item.objectId[place])!.Get<Figure>()!.Data!.Skins.Any(
                    one => one.Name == skin && one.Pieces.Values.All(static piece => Assets.Sprite(piece.Sprite) is not null)), item.ToString());
        });
        Assert.All(House.Rooms.Skip(1), room => Assert.NotNull(dialogues.GetItem(room.Name + "1")));
        Assert.All(ClickFeedbackConfig.Current.items.Values.SelectMany(static all => all).SelectMany(static one => one.cutsceneIds), id => Assert.NotNull(dialogues.GetItem(id)));
    }
}
