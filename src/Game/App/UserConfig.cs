namespace Tolmira;

/// <summary>
/// The player's profile. What outlives the run lies in the store, the day's tasks in a file as well: a value that was set is kept, and all
/// that one frame sets is kept together or not at all.
/// </summary>
public partial class UserConfig
{
    static readonly StageLocal<UserConfig> instance = new(() => new());

    public static UserConfig Instance => instance.Value;

    int? visited;

    /// <summary>The level that is played next.</summary>
    public int LevelPlay
    {
        get => visited ?? Store.Int("LevelPlay", 1);
        set
        {
            if (visited is null)
                Store.Set("LevelPlay", value);
            else
                visited = value;
        }
    }

    /// <summary>
    /// Lets a developer play another level in the place of the player's, without storing it. Null brings the player's own back, as coming home does.
    /// </summary>
    public void Visit(int? level) => visited = level;

    /// <summary>The player's coins. All counters hear of a change.</summary>
    public int Coin
    {
        get => Store.Int("Coin");
        set
        {
            Store.Set("Coin", value);
            ModelBinder.OnPropChanged(nameof(ModelPropKey.UserCash), value, 0);
        }
    }

    public int Star { get => Store.Int("Star"); set => Store.Set("Star", value); }

    /// <summary>The coins of a won level that its panel has not paid yet.</summary>
    public int UnpaidAward { get => Store.Int("UnpaidAward"); set => Store.Set("UnpaidAward", value); }

    /// <summary>How many stars the player has put into the day's tasks.</summary>
    public int StarProgress { get => Store.Int("StarProgress"); set => Store.Set("StarProgress", value); }

    // Switches: 0 is on, whatever else may be stored is off.
    public int Music
    {
        get => Store.Int("Music");
        set
        {
            Store.Set("Music", value);
            ModelBinder.OnPropChanged(nameof(ModelPropKey.UserMusic), value == 0, 0);
        }
    }

    public int Sound { get => Store.Int("SoundFx"); set => Store.Set("SoundFx", value); }
    public int Vibrate { get => Store.Int("Vibration"); set => Store.Set("Vibration", value); }

    public static int Flipped(int setting) => setting == 0 ? 1 : 0;

    /// <summary>The day of the daily bonus, 1 to 7.</summary>
    public int DailyLogin { get => Store.Int("DailyLogin"); set => Store.Set("DailyLogin", value); }

    /// <summary>The day of the week whose reward is due and not yet taken; 0 for none.</summary>
    public int UnclaimedBonus { get => Store.Int("UnclaimedBonus"); set => Store.Set("UnclaimedBonus", value); }

    /// <summary>The day of the monthly gifts, 1 to 30.</summary>
    public int MonthlyLogin { get => Store.Int("MonthlyLogin"); set => Store.Set("MonthlyLogin", value); }

    /// <summary>A developer's switch: with 1 the shops have the tables that sell nothing for money.</summary>
    public int TypeMonetize { get => Store.Int("TypeMonetize"); set => Store.Set("TypeMonetize", value); }

    // What the player has done so far; CoinSpend only since the last win. AmountBuy stays 0, because nothing costs real money. Here a prop is a
    // booster chosen before a level, and a booster one that is used within it.
    public int AmountStoreOpened { get => Store.Int("AmountStoreOpened"); set => Store.Set("AmountStoreOpened", value); }
    public int AmountTreasureOpened { get => Store.Int("AmountTreasureOpened"); set => Store.Set("AmountTreasureOpened", value); }
    public int AmountCoinUsed { get => Store.Int("AmountCoinUsed"); set => Store.Set("AmountCoinUsed", value); }
    public int AmountBoosterUsed { get => Store.Int("AmountBoosterUsed"); set => Store.Set("AmountBoosterUsed", value); }
    public int AmountPropUsed { get => Store.Int("AmountPropUsed"); set => Store.Set("AmountPropUsed", value); }
    public int CoinSpend { get => Store.Int("CoinSpend"); set => Store.Set("CoinSpend", value); }
    public float AmountBuy { get => Store.Float("AmountBuy"); set => Store.Set("AmountBuy", value); }

    /// <summary>How many jellies of a colour the player has cleared in all levels together.</summary>
    public int AmountBrick(ElementColor colour) => Store.Int($"AmountBrick{(int)colour}");

    // These are written down, but every run begins them anew.
    public int TutIndex { get; set => Store.Set("TutIndex", field = value); }
    public int HaveRate { get; set => Store.Set("HaveRate", field = value); }
    public int AmountLose { get; set => Store.Set("AmountLose", field = value); }

    /// <summary>1 in a game that began because an older one could not be read.</summary>
    public int ProgressLost { get => Store.Int("ProgressLost"); set => Store.Set("ProgressLost", value); }

    /// <summary>The new booster whose lesson was seen in this run.</summary>
    public Booster? explainedBooster { get; set; }

    /// <summary>How many levels the player has started in this run, or since the game last asked for a rating.</summary>
    public int amountPlay { get; set; }

    /// <summary>Whether this is the very first run, and the home screen hasn't opened yet.</summary>
    public bool isFirstSetUserProperty { get; set; }

    /// <summary>Whether the day's offer has not opened by itself in this run yet.</summary>
    public bool isFirstShowDailyPack { get; set; } = true;

    /// <summary>Whether the small gift for an advert has been shown in this run.</summary>
    public bool showPackAds { get; set; }

    /// <summary>A switch for the first day's tasks: with 0 they open by themselves.</summary>
    public int SHOW_TASK_DAY_1 { get; set; }

    /// <summary>Erases the profile and begins a new game. Does nothing while scenes change: this change would be lost among the others.</summary>
    public static void Erase()
    {
        if (GameManager.Instance.HasLoadingScene)
            return;
        // First of all: what is on show, and the play that this ends, still belong to the old profile.
        GameManager.Instance.GotoLauncherScene();
        Store.Clear();
        LoadAnew();
    }

    /// <summary>Reads the profile again, because the store was changed by other hands.</summary>
    public static void LoadAnew()
    {
        instance.Value = new();
        WishingTreeModel.Current.Reset();
        Instance.Init();
    }

    /// <summary>Reads the profile, before anything asks for it.</summary>
    public void Init()
    {
        SHOW_TASK_DAY_1 = BridgeController.Instance?.showTaskDay1 ?? 0;
        KeepNumbersSane();
        if (Store.Int("IsFirstPlay") != 0)
            LoadUserTaskData();
        else
            BeginProfile();
        TakeUnpaidAward();
        TakeDrawnBooster();
        LoadObjectUnlock();
        MoveIn();
        if (Live == MAX_Live)
            StoredDate.Set(LastLife);               // the wait for the next life begins with the run
    }

    /// <summary>Pays what a won level still owes, because the game or the level ended before its panel.</summary>
    public void TakeUnpaidAward()
    {
        Coin += UnpaidAward;
        UnpaidAward = 0;
    }

    /// <summary>Adds to the stock the booster that an advert has brought, which earlier versions kept apart until a play began.</summary>
    static void TakeDrawnBooster()
    {
        const string drawn = "DrawnBooster";
        Booster.Of((StartPropType)Store.Int(drawn))?.Amount += 1;
        Store.Remove(drawn);
    }

    /// <summary>Adds coins or, below 0, spends them.</summary>
    public void AddGold(int amount)
    {
        Coin += amount;
        if (amount >= 0)
            return;
        SoundManager.Instance?.SpendCoins();
        CoinSpend -= amount;
        if (GameManager.Instance.isLevelScene())
            AmountCoinUsed -= amount;
    }

    /// <summary>Adds the jellies that a play has cleared to those of all levels.</summary>
    public void CountBricks(LevelLog log)
    {
        for (var colour = ElementColor.Red; colour <= ElementColor.Pink; colour++)
            Store.Set($"AmountBrick{(int)colour}", AmountBrick(colour) + log.jellies[(int)colour]);
    }

    /// <summary>Turns the bonus calendar to today, and answers whether a bonus is due.</summary>
    public bool CheckDailybonus()
    {
        var days = Store.Int("IsFirstDailyBonus") == 1 ? int.MaxValue : StoredDate.DaysSince("LastTimeDailybonus");
        if (days < 1)
            return UnclaimedBonus > 0;                      // the game ended before it was taken
        DailyBonus.Claim();                                 // yesterday's, if it was never taken
        Store.Set("IsFirstDailyBonus", 0);
        StoredDate.SetToday("LastTimeDailybonus");
        TurnBonusCalendar(goesOn: days == 1);
        return true;
    }

    /// <summary>Turns the bonus calendar to its next day, whose reward is then due.</summary>
    /// <param name="goesOn">False when days were missed: the calendar begins anew, as it does after its last day.</param>
    public void TurnBonusCalendar(bool goesOn)
    {
        DailyLogin = goesOn && DailyLogin < DailyBonus.Days ? DailyLogin + 1 : 1;
        if (!goesOn || MonthlyLogin >= 30)
            DailyBonus.BeginMonth();
        MonthlyLogin++;
        UnclaimedBonus = DailyLogin;
    }

    /// <summary>Tells the analytics what the player has used so far, and what is left.</summary>
    public void SetPropertyReward()
    {
        if (!BridgeController.Instance.Exists)
            return;
        Report("amountCoinUsed", AmountCoinUsed);
        Report("amountBoosterUsed", AmountBoosterUsed);
        Report("amountPropUsed", AmountPropUsed);
        Report("currentCoin", Coin);
        Report("currentStartProp", Booster.AtStart.Sum(static booster => booster.Amount));
        Report("currentProp", Booster.WithinLevel.Sum(static booster => booster.Amount));

        static void Report(string name, int value) => BridgeController.Instance!.UserPropertyData(name, value.ToString());
    }

    /// <summary>Brings stored numbers back into their range: a store that others have changed may hold anything.</summary>
    static void KeepNumbersSane()
    {
        const int most = 1_000_000_000;             // still leaves room for what is won
        string[] keys = ["Coin", "UnpaidAward", "Star", "StarProgress", "LevelPlay", "CurrentTreasure", "Live", "HeartFree", "CoinWatchAds", "CoinFree"];
        foreach (var key in keys.Concat(Booster.All.Select(static booster => booster.Stock)))
            if (Store.Int(key) is < 0 or > most)
                Store.Set(key, Math.Clamp(Store.Int(key), 0, most));
        if (Store.Int("LevelPlay", 1) < 1)
            Store.Set("LevelPlay", 1);
    }

    void BeginProfile()
    {
        isFirstSetUserProperty = true;
        BeginFirstDay();                            // at once: a file of tasks that lies there belongs to another game
        AmountLose = CoinSpend = 0;
        Live = MAX_Live;
        AllowAdverts();
        CoinFree = 1;
        Coin = CommonConfig.initCash;
        Store.Set("IsFirstDailyBonus", 1);
        Store.Set("IsFirstPlay", 1);
        if (Store.BeganAnew)
            ProgressLost = 1;
    }
}
