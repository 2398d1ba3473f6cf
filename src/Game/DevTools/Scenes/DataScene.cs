namespace Tolmira;

/// <summary>A test page with tables, profile and house as trees, what a table answers, and a tree to edit.</summary>
static class DataScene
{
    static readonly (string Question, Func<object?> Answer)[] questions =
    [
        ("Coins for hammers", static () => PropConfig.Current.GetPropItemByEnum(PropsType.Spoon)!.price),
        ("Hammers of a new player", static () => PropConfig.Current.GetPropInitNum(PropsType.Spoon)),
        ("The drill can be had after level 23", static () => PropConfig.Current.IsPropUnlock(PropsType.Cross, 23)),
        ("… and after level 24", static () => PropConfig.Current.IsPropUnlock(PropsType.Cross, 24)),
        ("Coins to end 100 seconds of work at once", static () => CommonConfig.GetBuildTimeCost(100)),
        ("The month's first gift begins with", static () => Gift(0)[0].SerializeToJson()),
        ("Seconds of endless lives in the third one", static () => SystemAwardItem.GetAwardNum(Gift(2), SystemItemType.UnlimitEnergy, 0)),
        ("The shop's fourth offer", static () => DataShopConfig.Instance.GetProductShopData(4)?.nameItem),
        ("The treasure's fourth pack", static () => DataTreasureConfig.Instance.GetTreasureData(4)?.key),
        ("Who remembers how the fridge hums", static () => EventConfig.Current.GetConfigItem("hum")?.unlockCharactors[0]),
        ("Bonus levels", static () => GameConfig.Instance.GetBonusLevelList().Count),
        ("A bonus level is a main one", static () => new LevelStatus(1, LevelGroupType.Bonus).IsMainLevel),
        ("… or at least one of the two", static () => new LevelStatus(1, LevelGroupType.Bonus).IsMainOrBonusLevel),
        ("Somebody wants to be called Flumpeter", static () => SwearWordsConfig.Current.SwearWordsFilter("Flumpeter")),
        ("… and may, as that is no English word", static () => SwearWordsConfig.Current.SwearWordsFilter_beta("Flumpeter")),
    ];

    public static readonly TestScene Data = new("Data", DataPage.Layout)
    {
        ["What the tables answer"] = static scene =>
            Show(scene, "Each line asks a table.", TreeView.Tree(questions, static one => one.Question, static one => one.Answer())),
        ["Settings that nothing follows yet"] = static scene => Show(scene, "What has no row has its usual value.", TreeView.Tree(
            ("A new player's stars", CommonConfig.initStar),
            ("Signing in", TreeView.Tree(
                ("Coins", CommonConfig.socialConnectBoxDiamondAward), ("Seconds until it is offered again", CommonConfig.socialConnectBoxAutoInterval),
                ("Offered after the levels", string.Join(", ", CommonConfig.socialConnectBoxAutoLevels)),
                ("The first of them", CommonConfig.socialConnectBoxAutoShowLevelLimit))),
            ("Panels by themselves", string.Join(", ", CommonConfig.mapAutoBoxesOrder)),
            ("Daily bonus", TreeView.Tree(
                ("From level", CommonConfig.dailyBonuesEnableLevel), ("Minutes, first day", CommonConfig.dailyBonusTimeFirstDayMinutes),
                ("Minutes later", CommonConfig.dailybonusTimeIntervalMinutes))),
            ("In the store", TreeView.Tree(("Game", CommonConfig.GameVersion), ("Content", CommonConfig.SRVersion))),
            ("Coins at a level's end", CommonConfig.levelEndBonusGold),
            ("Houses to visit", TreeView.Tree(
                ("Names", CommonConfig.VisitingGeneratedRandomNameCount), ("Gaps", CommonConfig.VisitingGeneratedRandomLockSkinMaxCount))),
            ("The day's offer", TreeView.Tree(("Day", CommonConfig.FirstPromotionComeOutDay), ("Coins", CommonConfig.FirstPromotionComeOutCoins))),
            ("The treasure", TreeView.Tree(("Day", CommonConfig.OtherPromotionComeOutDay), ("Coins", CommonConfig.OtherPromotionComeOutCoins))),
            ("Groups that are offered adverts", string.Join(", ", CommonConfig.VideoAdsNewPlayerGroups)))),
        ["What the player has"] = static scene => Show(scene, "F4 shows this everywhere.", ProfilePanel.Tree()),
        ["The house as tables"] = static scene => Show(scene, "Rooms, their furniture, and what the tasks make of it.", CheckGameConfig.Tables()),
        ["They are checked over all rooms"] = static scene =>
        {
            CheckGameConfig.CheckAreaId();
            Show(scene, "Every fault is in the log now.");
        },
        ["The story is read as at home"] = static scene =>
        {
            scene.Page.Add(new LoadConfigInEditMode());
            Show(scene, "What taps lead to, and all that is said.", TreeView.Tree(
                ("Taps", TreeView.Tree(
                    ClickFeedbackConfig.Current.items, static taps => taps.Key,
                    static taps => TreeView.List(taps.Value.SelectMany(static tap => tap.cutsceneIds)))),
                ("Dialogues", TreeView.Tree(CloseupConfig.Current.GetItemKeys(), static key => key, static key => CloseupConfig.Current.GetItem(key)!.text))));
        },
        ["What the loading screen says, in each language"] = static scene => Show(
            scene, "A new line every two seconds. A letter that the game doesn't have is a question mark.",
            TreeView.Tree(RandomLoadingTips.All, static tips => tips.Key, static tips => TreeView.List(tips.Value))),
        ["… and how that looks, for five seconds"] = static scene =>
        {
            var screen = LoadingTips.Instance!;
            screen.Show(showProgress: true, () => screen.SetProgress(0.6f));
            screen.CallAfter(5, () => screen.Hide(null));
        },
        ["… or a door, for a second"] = static _ =>
        {
            var screen = LoadingTips.Instance!;
            screen.Show(showProgress: false, () => screen.CallAfter(1, () => screen.Hide(null)), LoadingAnimType.MapSwitchAnim);
        },
        ["It draws another skin"] = static scene =>
        {
            var skin = LoadingTips.Instance!.Skin;
            skin.SkinIndex = LoadingTips.GetRandomSkinIndex(skin.SkinIndex);
            skin.SkinChangedTimes++;
            Show(scene, "There is only one so far.", skin.GetJsonData());
        },
        ["… and the usual one again"] = static scene =>
        {
            LoadingTips.Instance!.Skin.Reset();
            Show(scene, "Nothing is chosen.", LoadingTips.Instance.Skin.GetJsonData());
        },
        ["Two bombs chosen, one taken back"] = static scene => Choose(scene, static next =>
        {
            next.AddSelectedStatrProp(StartPropType.Square, 2);
            next.ReduceSelectedStartProp(StartPropType.Square, 1);
        }),
        ["… and both"] = static scene => Choose(scene, static next =>
        {
            next.AddSelectedStatrProp(StartPropType.Square, 2);
            next.ClearSelectedStartProp();
        }),
        ["Each picture of the house gets a number"] = static scene => Show(scene, "One for each picture, however often it hangs.", Numbered()),
        ["Who has a say when Escape is pressed"] = static scene => Show(scene, "All classes that can hold the key back.", TreeView.Tree(
            ReflectionUtils.FilterLeafNodeTypes(ReflectionUtils.GetTypesByInterface(typeof(IEscape)), typeof(IEscape)),
            static type => type.Name, static type => type.BaseType?.Name)),
        ["A dye rug and a nozzle as records"] = static scene => Show(scene, "Written, read again, and written once more.", TreeView.Tree(
            ("rug", new DyeRugConfig(new DyeRugConfig(ElementColor.Blue).GetJsonData()).GetJsonData()),
            ("nozzle", new OutBubbleNozzleConfig(new OutBubbleNozzleConfig(3, -1, (int)Direction.Right).GetJsonData()).GetJsonData()))),
        ["A small tree to edit: press a line of it"] = static scene => Show(scene, "Then go on with the next steps.", TreeView.Tree(
            ("sofa", TreeView.Tree(("stars", 3), ("price", 2.5), ("colour", "red"))), ("lamp", "12"), ("rug", true))),
        ["The pressed line gets another name"] = static scene =>
        {
            var (parent, key) = Chosen(scene);
            parent.ChangeKeyName(key, "new " + key);
            scene.Find<DataPage>().tree.Chosen = (parent, "new " + key);
            Show(scene, $"\"{key}\" keeps its place.");
        },
        ["… is read as a number"] = static scene =>
        {
            var (parent, key) = Chosen(scene);
            Show(scene, parent.Get(key) is { o: long or int or double or float, d: >= short.MinValue and <= short.MaxValue } number
                ? $"{number.si} as a whole number, {parent.GetDouble(key, 0)} else." : "Only small numbers can be read so.");
        },
        ["… has a twin"] = static scene =>
        {
            var (parent, key) = Chosen(scene);
            if (parent.Get(key) is { } value)
                parent.Add("second " + key, value.Clone());
            Show(scene, "What happens to one leaves the other alone.");
        },
        ["… and is gone"] = static scene =>
        {
            var (parent, key) = Chosen(scene);
            parent.Remove(key);
            Show(scene, $"\"{key}\" is no more.");
        },
        ["The next level, with two rockets"] = static _ => Launcher.LoadLevelScene(),
    };

    static void Choose(TestScene scene, Action<LevelStatus> choose)
    {
        var next = GameManager.GetLevelStatus(UserConfig.Instance.LevelPlay);
        choose(next);
        Show(scene, $"{next.Boosters.Count} would come along.", TreeView.Tree(next.Boosters, static chosen => chosen.Booster.Name, static _ => 1));
    }

    static SystemAwardItem[] Gift(int place) => GiftListConfig.Current.GetItem(place)!.awardItems;

    static void Show(TestScene scene, string answer, TolmiraJSONObject? tree = null) => scene.Find<DataPage>().Show(answer, tree);

    /// <summary>The line of the tree that was pressed last. Without one, an empty tree takes the changes.</summary>
    static (TolmiraJSONObject Parent, string Key) Chosen(TestScene scene) =>
        scene.Find<DataPage>().tree.Chosen is { Parent.isDict: true } chosen ? chosen : (TreeView.Tree(), "nothing");

    static TolmiraJSONObject Numbered()
    {
        var house = new SceneObject("JovEnv") { Active = false };
        foreach (var room in House.Rooms)
        {
            var place = new SceneObject(room.Name);
            foreach (var thing in room.Objects)
                place.Add(new SceneObject(thing.Name) { new WorldImage { Sprite = AssetUtility.CreateSkinImage($"{room.Name}/{thing.Name}") } });
            house.Add(place);
        }
        EditorMapEnvTools.setEnvOrder(house);
        var numbers = TreeView.Tree(house.GetAllBelow<WorldImage>(inactive: true),
            static picture => EditorMapEnvTools.GetPath(picture.Object.Parent!, picture.Object.Name),
            static picture => $"{picture.Order}, {picture.Sprite?.Texture.Name}");
        house.Destroy();
        return numbers;
    }
}
