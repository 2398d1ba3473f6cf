namespace Tolmira.Tests;

/// <summary>The tables of the house name only what is there, and the check tells when they don't.</summary>
public sealed class ContentCheckTests : IDisposable
{
    readonly RunningStage stage = new(Game.Options with { FirstScene = null });
    readonly List<string> faults = [];

    public ContentCheckTests() => Log.Written += (kind, text, _) =>
    {
        if (kind >= LogKind.Error) faults.Add(text);
    };

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Every_task_of_the_house_finds_its_furniture_and_its_picture()
    {
        CheckGameConfig.CheckAreaId();
        Assert.True(faults is [], string.Join('\n', faults));
    }

    [Fact]
    public void Whatever_is_said_at_home_has_words_and_an_occasion()
    {
        TalkConfig.Current.Init();
        CloseupConfig.Current.Init();
        string[] feedback = ["EnterMapFeedbackConfig", "LevelWinFeedbackConfig", "LevelFailedFeedbackConfig", "CutsceneFinishFeedbackConfig"];
        foreach (var (key, row) in feedback.SelectMany(static table => GameConfig.ReadRows(table, table)))
        {
            Assert.True(int.TryParse(key, out _) || CloseupConfig.Current.GetItem(key) is not null, key);
            Assert.All(row.Texts("cutscene"), static line => Assert.True(line.Length == 0 || TalkConfig.Current.GetItem(line) is { text.Length: > 0 }, line));
        }
        Assert.All(TalkConfig.Current.items.Values, static line => Assert.True(line.image.Length == 0 || Assets.Sprite(line.image) is not null, line.image));
        var tasks = ScriptableObjectTask.Current.DayTaskInfo.SelectMany(static day => day.taskInfo).Select(static task => task.idIcon).ToHashSet();
        Assert.All(EventConfig.Current.Items, told => Assert.Subset(tasks, told.conditions));
        Assert.True(faults is [], string.Join('\n', faults));
    }

    [Theory]
    [InlineData("""{ "areaId": "living", "icon": "sofa", "objs": ["living/sofa"] }""", null)]
    [InlineData("""{ "areaId": "living", "icon": "sofa", "objs": [] }""", "changes nothing")]
    [InlineData("""{ "areaId": "living", "icon": "sofa", "objs": ["living/bath"] }""", "living/bath, which is nowhere")]
    [InlineData("""{ "areaId": "hall", "icon": "door", "objs": ["attic/oven"] }""", "before attic/oven can be reached")]
    [InlineData("""{ "areaId": "living", "icon": "bath", "objs": ["living/sofa"] }""", "CreateSkinImage Error: living/bath")]
    public void Faults_are_told(string skin, string? fault)
    {
        CheckGameConfig.CheckAreaId(TolmiraJSON.Deserialize($$"""
            {
                "AreaConfig": { "rows": { "living": { "order": 0 }, "hall": { "order": 1 }, "attic": { "order": 2 } } },
                "ObjectConfig": { "rows": { "living/sofa": { "areaId": "living", "name": "Sofa" }, "attic/oven": { "areaId": "attic", "name": "Stove" } } },
                "SkinConfig": { "rows": { "it": {{skin}} } }
            }
            """, omitError: false)!);
        if (fault is null)
            Assert.Empty(faults);
        else
            Assert.Contains(fault, Assert.Single(faults));
    }

    [Fact]
    public void An_editor_finds_furniture_by_its_plain_name()
    {
        Assert.NotNull(AssetUtility.CreateEditorBubble());
        Assert.Same(AssetUtility.CreateTaskIcon("kitchen/clock"), AssetUtility.CreateEditorViewIcon("clock"));      // the hall has one, too
        Assert.Empty(faults);
        Assert.Null(AssetUtility.CreateEditorViewIcon("ghost") ?? AssetUtility.CreateTaskIcon("ghost"));
        Assert.Equal(["LoadEditorSprite Error: ghost.png", "LoadSprite Error: ghost.png"], faults);
    }

    [Fact]
    public void What_is_drawn_in_a_house_is_ordered_by_its_kind_or_its_picture()
    {
        var (figure, canvas) = (new Figure(), new Canvas());
        WorldImage[] pictures = [Hung("ui/coin"), Hung("ui/star"), Hung("ui/coin"), Hung("ui/star", -1), new()];
        var house = new SceneObject("JovEnv") { new SceneObject("Room") { canvas }, new SceneObject("Cat") { figure } };
        foreach (var picture in pictures)
            house.Add(new SceneObject("Picture") { picture });
        EditorMapEnvTools.setEnvOrder(house);
        Assert.Equal((20001, 20100), (canvas.Order, figure.Order));
        Assert.Equal([30000, 30001, 30000, -1, 0], pictures.Select(static picture => picture.Order));

        static WorldImage Hung(string picture, int order = 0) => new() { Sprite = Assets.Sprite(picture), Order = order };
    }

    [Fact]
    public void Content_comes_piece_by_piece_and_is_taken_once()
    {
        var (cache, all) = (ResourceManagerSingleton.Instance, 0);
        cache.AllLoadComplete += () => all++;
        cache.LoadResources(
            [new("ui/coin", ResourceType.Texture), new("gifts", ResourceType.Text, ResourceManagerSingleton.streamingAssetsURL + "text/data/giftlist")]);
        stage.Step(1 / 60f);
        Assert.Equal((true, false, 0), (cache.IsResourceLoaded("ui/coin", ResourceType.Texture), cache.IsResourceLoaded("gifts", ResourceType.Text), all));
        stage.Step(1 / 60f);
        Assert.Equal(1, all);
        Assert.Contains("awards", cache.GetText("gifts", remove: true));
        Assert.Null(cache.GetText("gifts", remove: true));
    }
}
