#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class UserConfig
{
    public static UserConfig Instance { get; } = default!;
    public int MAX_Live { get; } = default!;
    public int Time_Reset_Heart { get; } = default!;
    public int Time_Reset_Coin_Free { get; } = default!;
    public int Time_Reset_Treasure { get; } = default!;
    public int LevelPlay { get; set; } = default!;
    public int Music { get; set; } = default!;
    public int Sound { get; set; } = default!;
    public int Vibrate { get; set; } = default!;
    public int Star { get; set; } = default!;
    public int Live { get; set; } = default!;
    public int Coin { get; set; } = default!;
    public int StarProgress { get; set; } = default!;
    public int AmountProp1 { get; set; } = default!;
    public int AmountProp2 { get; set; } = default!;
    public int AmountProp3 { get; set; } = default!;
    public int AmountBooster1 { get; set; } = default!;
    public int AmountBooster2 { get; set; } = default!;
    public int AmountBooster3 { get; set; } = default!;
    public int TutIndex { get; set; } = default!;
    public int HaveRate { get; set; } = default!;
    public int AmountLose { get; set; } = default!;
    public int CoinSpend { get; set; } = default!;
    public int TimeHeartInfinity { get; set; } = default!;
    public int TimeStartProp1Infinity { get; set; } = default!;
    public int TimeStartProp2Infinity { get; set; } = default!;
    public int TimeStartProp3Infinity { get; set; } = default!;
    public int DailyLogin { get; set; } = default!;
    public int MonthlyLogin { get; set; } = default!;
    public int GiftMonthly1 { get; set; } = default!;
    public int GiftMonthly2 { get; set; } = default!;
    public int GiftMonthly3 { get; set; } = default!;
    public int GiftMonthly4 { get; set; } = default!;
    public int CurrentTreasure { get; set; } = default!;
    public int IsShowDailyPack { get; set; } = default!;
    public int HeartFree { get; set; } = default!;
    public int CoinWatchAds { get; set; } = default!;
    public int CoinFree { get; set; } = default!;
    public int TypeMonetize { get; set; } = default!;
    public int AmountStoreOpened { get; set; } = default!;
    public int AmountTreasureOpened { get; set; } = default!;
    public int AmountCoinUsed { get; set; } = default!;
    public int AmountBoosterUsed { get; set; } = default!;
    public int AmountPropUsed { get; set; } = default!;
    public int amountPlay { get; set; } = default!;
    public int curDayTask { get; set; } = default!;
    public int amountBooster1Used { get; set; } = default!;
    public int amountBooster2Used { get; set; } = default!;
    public int amountBooster3Used { get; set; } = default!;
    public int SHOW_TASK_DAY_1 { get; set; } = default!;
    public float AmountBuy { get; set; } = default!;
    public float startTimeResetHeart { get; set; } = default!;
    public float startTimeResetCoinFree { get; set; } = default!;
    public float startTimeResetTreasure { get; set; } = default!;
    public float startTimeResetShowDailyPack { get; set; } = default!;
    public float startTimeResetStartProp1 { get; set; } = default!;
    public float startTimeResetStartProp2 { get; set; } = default!;
    public float startTimeResetStartProp3 { get; set; } = default!;
    public bool isFirstSetUserProperty { get; set; } = default!;
    public bool showPackAds { get; set; } = default!;
    public List<UserTask> curTask { get; set; } = default!;
    public List<int> objectUnlock { get; set; } = default!;
    public void Init() { }
    public bool CheckDailybonus() => default!;
    public void SetPropertyReward() { }
}
