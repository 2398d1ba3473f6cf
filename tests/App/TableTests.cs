namespace Tolmira.Tests.App;

/// <summary>The tables that the launch reads, and the list of levels.</summary>
public sealed class TableTests : IDisposable
{
    readonly RunningStage stage = new(Game.Options with { FirstScene = null, Strict = true });

    public void Dispose() => stage.Dispose();

    static TolmiraJSONObject Levels(params int[] ids) => TolmiraJSON.Deserialize(
        $$"""{ "levels": [{{string.Join(", ", ids.Select((id, place) => $$"""{ "id": {{id}}, "moves": {{place}}, "targets": [] }"""))}}] }""", omitError: false)!;

    [Fact]
    public void Levels_are_filed_by_their_numbers()
    {
        var config = GameConfig.Instance;
        config.ParseLevels(Levels(5, 3, 61, 4, 100000, 100001, 110000, 110001, 100001));
        Assert.Equal([3, 4, 5], config.levelIdList);
        Assert.Null(config.GetLevel(61));                       // not open yet
        Assert.Null(config.GetLevel(100000));
        Assert.Equal(8, config.GetLevel(100001)!.moves);        // of two bonus levels the later one
        Assert.NotNull(config.GetLevel(110000));
        Assert.NotNull(config.GetLevel(110001));

        LevelSetConfig.Current.MaxOpenedLevel = 120;
        config.ParseLevels(Levels(61, 121, 110001));
        Assert.Equal([61], config.levelIdList);
        Assert.ThrowsAny<Exception>(() => config.ParseLevels(Levels(1, 1)));
        Assert.ThrowsAny<Exception>(() => config.ParseLevels(null));
    }

    [Fact]
    public void The_launch_reads_the_game_s_own_tables_once()
    {
        var told = 0;
        GameConfig.Instance.LoadComplete += () => told++;
        GameConfig.Instance.Load();
        GameConfig.Instance.Load();
        Assert.Equal(1, told);
        Assert.NotNull(GameConfig.Instance.GetLevel(1));
        Assert.True(LevelSetConfig.Current.PassLevelReward > 0);
        Assert.True(LevelSetConfig.Current.GetBombReward((int)BombType.Color) > LevelSetConfig.Current.GetBombReward((int)BombType.Vertical));
        Assert.All(Enumerable.Range(1, 60), level => Assert.InRange(LevelSupplyConfig.Current.GetProgressID(level), 2, 10));
        Assert.Throws<FileNotFoundException>(() => GameConfig.Instance.GetConfig("nothing"));
    }

    [Theory]
    [InlineData("""{ "type": 1, "subType": "ColorBomb", "num": 2 }""", SystemItemType.StartProp, StartPropType.ColorBomb, 2)]
    [InlineData("""{ "type": 1, "subType": "3", "num": 2 }""", SystemItemType.StartProp, StartPropType.ColorBomb, 2)]
    [InlineData("""{ "type": 2, "subType": "Spoon", "num": 1 }""", SystemItemType.Prop, PropsType.Spoon, 1)]
    [InlineData("""{ "type": 5, "subType": "anything", "num": 300 }""", SystemItemType.Coin, 0, 300)]
    [InlineData("""{ "type": 9, "subType": 1, "num": 900 }""", SystemItemType.UnlimitStartProp, StartPropType.Stripe, 900)]
    [InlineData("""{ "type": 5, "num": 300 }""", null, null, 0)]
    [InlineData("""{ "type": 1, "subType": "Sripe", "num": 2 }""", null, null, 0)]
    [InlineData("""{ "type": 1, "subType": 7, "num": 2 }""", null, null, 0)]
    public void Rewards_are_read_from_tables(string text, SystemItemType? type, object? subType, int count)
    {
        var json = TolmiraJSON.Deserialize(text, omitError: false)!;
        if (type == null)
            Assert.ThrowsAny<Exception>(() => new SystemAwardItem(json));
        else
            foreach (var award in new[] { new SystemAwardItem(json), new(new SystemAwardItem(json).SerializeToJson()), new($"{type}-{subType}-{count}") })
                Assert.Equal((type, subType, count), (award.type, award.subType, award.num));
    }

    static IEnumerable<(string, TolmiraJSONObject)> Rows(string text) => GameConfig.GetRows(TolmiraJSON.Deserialize(text, omitError: false)!);

    [Theory]
    [InlineData(StartPropType.Stripe, 8, true)]                 // the eighth level is won: the ninth brings it
    [InlineData(StartPropType.Stripe, 7, false)]
    [InlineData(PropsType.ColorBomb, 27, true)]
    [InlineData(PropsType.ColorBomb, 26, false)]
    [InlineData(PropsType.Add5Moves, 500, false)]               // nobody sells it
    public void A_booster_comes_with_its_level(Enum prop, int lastWon, bool isUnlocked) =>
        Assert.Equal(isUnlocked, PropConfig.Current.IsPropUnlock(prop, lastWon));

    /// <summary>A new booster needs its record, its place in the enumeration and its row of prices.</summary>
    [Fact]
    public void Each_booster_is_found_sold_and_stored_under_its_own_name()
    {
        Assert.Equal(Booster.AtStart, Booster.AtStart.Select(static booster => Booster.Of((StartPropType)booster.Kind)));
        Assert.Equal(Booster.WithinLevel, Booster.WithinLevel.Select(static booster => Booster.Of((PropsType)booster.Kind)));
        Assert.All(Booster.All, static booster => Assert.True(booster.Sold is { price: > 0, num: > 0, UnlockLevel: > 0 }, booster.Name));
        string[] stored = [.. Booster.All.SelectMany(static booster => new[] { booster.Stock, booster.Learnt, booster.Free?.Key }).OfType<string>()];
        Assert.Equal(stored.Distinct(), stored);
        Assert.Null(Booster.Of(PropsType.Add5Moves));
        Rewards.Grant([new("Prop-Add5Moves-1"), new("UnlimitStartProp-None-60")]);      // a table may name what is no booster: it gives nothing
    }

    [Theory]
    [InlineData(0, 8)]
    [InlineData(1, 15)]
    [InlineData(2, 99)]
    [InlineData(-1, 99)]
    public void Gifts_come_in_their_order_and_beyond_them_the_common_one(int place, int star) => Assert.Equal(star, new GiftListConfig(Rows("""
        { "GiftList": { "b": { "index": 2, "star": 15 }, "default": { "star": 99 }, "a": { "index": 1, "star": 8 } } }
        """)).GetItem(place)!.star);

    [Theory]
    [InlineData(0, 0)]
    [InlineData(30, 1)]
    [InlineData(60, 2)]
    [InlineData(1000, 2)]
    public void Longer_work_costs_more_to_end_at_once(long secondsLeft, int coins) => Assert.Equal(coins, CommonConfig.GetBuildTimeCost(secondsLeft));

    [Theory]
    [InlineData("[12, 5, 30]", 3, 5)]
    [InlineData("[]", 0, -1)]
    public void Settings_without_a_row_have_their_usual_value(string levels, int count, int first)
    {
        CommonConfig.Read(TolmiraJSON.Deserialize(
            $$"""{ "CommonConf": { "cameraWaitTime": { "value": 1500 }, "socialConnectBoxAutoLevel": { "value": {{levels}} } } }""", omitError: false)!);
        Assert.Equal((1.5f, 5, 90), (CommonConfig.cameraWaitTime, CommonConfig.energyMax, CommonConfig.socialConnectBoxDiamondAward));
        Assert.Equal((count, first), (CommonConfig.socialConnectBoxAutoLevels.Count, CommonConfig.socialConnectBoxAutoShowLevelLimit));
    }

    [Fact]
    public void A_skin_s_record_changes_what_it_names()
    {
        var skin = new LoadingTipsSkinStatus { SkinIndex = 2, SkinChangedTimes = 7 };
        skin.SetJsonData(TolmiraJSON.Deserialize("""{ "loadingSkinIndex": 3 }""", omitError: false)!);
        Assert.Equal("""{"loadingSkinIndex":3,"loadingSkinIndexChangedTimes":7}""", skin.GetJsonData().ToString());
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(3, 3)]
    [InlineData(99, 12)]
    public void An_offer_that_is_missing_gives_the_one_before(int number, int? found) =>
        Assert.Equal(found, DataShopConfig.Instance.GetProductShopData(number)?.Id);

    [Theory]
    [InlineData("Anne", "Anne", "Anne")]
    [InlineData("a FLUMPET!", "***", "***")]
    [InlineData("Flumpeter", "***", "Flumpeter")]               // the mild filter finds English words only where they stand alone
    [InlineData("Schnurzpiepe", "***", "***")]
    [InlineData("", "", "")]
    [InlineData(null, null, null)]
    public void Nobody_is_called_names(string? name, string? strict, string? mild) =>
        Assert.Equal((strict, mild), (SwearWordsConfig.Current.SwearWordsFilter(name), SwearWordsConfig.Current.SwearWordsFilter_beta(name)));

    [Theory]
    [InlineData(GameResult.Pass, "won")]
    [InlineData(GameResult.Fail, "lost")]
    [InlineData(GameResult.Quit, "")]                           // the first time at home nothing is said
    public void What_is_said_at_home_fits_the_play(GameResult result, string line)
    {
        GameManager.Instance.GameResult = result;
        var said = Enumerable.Range(0, 50).Select(static _ => FeedbackConfig.Current.GetEnterMapCutsceneId()).ToList();
        Assert.All(said, one => Assert.True(one.Length == 0 || line.Length > 0 && one.StartsWith(line)));
        Assert.Equal(line.Length > 0, said.Exists(static one => one.Length > 0));
        Assert.Distinct(said.Where(static one => one.Length > 0).Take(15));
    }

    [Theory]
    [InlineData("""{ "mobile_ads_android": { "LevelAllowADS": 7 }, "game_parameter_android": { "showTask": 1 } }""", 7, 1)]
    [InlineData("""{ "mobile_ads_android": "{ \"LevelAllowADS\": 7 }" }""", 7, 0)]
    [InlineData("""{ "game_parameter_android": { "showTask": 1 } }""", 3, 0)]          // the game's own settings serve, and nothing else counts
    [InlineData("""{ "mobile_ads_android": { "LevelAllowADS": "many" } }""", 3, 0)]
    [InlineData("""{ "mobile_ads_android": { "LevelAllowADS": [[]] } }""", 3, 0)]
    [InlineData("""{ "mobile_ads_android": {} }""", 0, 0)]
    [InlineData("{ broken", 3, 0)]
    [InlineData("[1]", 3, 0)]
    [InlineData(null, 3, 0)]
    public void Remote_settings_count_before_the_game_s_own(string? file, int firstLevel, int showTask)
    {
        if (file != null)
            File.WriteAllText(Path.Combine(Desktop.DataFolder, "remote.json"), file);
        _ = new SceneObject("Bridge") { new BridgeController() };
        _ = new SceneObject("Services") { new ServiceController() };
        Assert.True(ServiceController.Instance!.ischeckS3);
        Assert.Equal((firstLevel, showTask), (ServiceController.Instance.levelAllowADS, BridgeController.Instance!.showTaskDay1));
    }

    [Theory]
    [InlineData(FetchStatus.Success, "Fetch completed successfully!|Load Default")]
    [InlineData(FetchStatus.Canceled, "Fetch canceled.|Latest Fetch call still pending.")]
    [InlineData(FetchStatus.Throttled, "Fetch encountered an error.|Fetch throttled until ")]
    [InlineData(FetchStatus.Error, "Fetch encountered an error.|Fetch failed for unknown reason")]
    public void The_log_tells_how_remote_settings_were_fetched(FetchStatus answer, string told)
    {
        _ = new SceneObject("Services") { new ServiceController() };
        var lines = new List<string>();
        Log.Written += (_, text, _) => lines.Add(text);
        ServiceController.Instance!.remote.answer = answer;
        ServiceController.Instance.FetchDataAsync();
        Assert.StartsWith("Fetching data...|" + told, string.Join('|', lines));
    }

    [Fact]
    public void Settings_that_the_game_does_not_go_by_are_kept_all_the_same()
    {
        _ = new SceneObject("Bridge") { new BridgeController() };
        var bridge = BridgeController.Instance!;
        Assert.Equal((0, 55, 0, false), (bridge.typeIAP, bridge.levelSetTypeMonetize, bridge.levelconditional, bridge.IsFreeContinue));
        (bridge.levelconditional, bridge.IsFreeContinue) = (7, true);
        Assert.Equal((7, true), (bridge.levelconditional, bridge.IsFreeContinue));
        Assert.Equal((7, 1), (Store.Int("LevelConditional"), Store.Int("IsFreeContinue")));
        Store.Set("IsFreeContinue", 2);
        Assert.False(bridge.IsFreeContinue);
    }
}
