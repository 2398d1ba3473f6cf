using System.Numerics;

namespace Tolmira;

/// <summary>What a reward looks like, how much of it there is, and how it comes into the player's hands: one rule for all shops and gifts.</summary>
public static class Rewards
{
    const int Minute = 60, Hour = 3600;

    static UserConfig User => UserConfig.Instance;

    /// <summary>The number of the reward's booster, whether the reward holds a number or a member of the enumeration; 0 without a booster.</summary>
    public static int Variant(SystemAwardItem award) => award.subType is string ? 0 : Convert.ToInt32(award.subType);

    /// <summary>The picture of a reward; null for a reward that has none, like a skin.</summary>
    public static Sprite? Picture(SystemAwardItem award) => AssetUtility.CreateSystemItem(award.type, Variant(award));

    /// <summary>How much of a reward there is, as players read it: "x2", or "30m" and "2h" for what is free for a while.</summary>
    public static string Amount(SystemAwardItem award) => IsTimed(award) ? Duration(award.num) : $"x{award.num}";

    public static string Duration(int seconds) => seconds < Hour ? $"{seconds / Minute}m" : $"{seconds / Hour}h";

    public static bool IsTimed(SystemAwardItem award) => award.type is SystemItemType.UnlimitEnergy or SystemItemType.UnlimitStartProp;

    /// <summary>Gives rewards and coins, and shows what was given.</summary>
    public static void Present(SystemAwardItem[] awards, int coins = 0)
    {
        User.AddGold(coins);
        Grant(awards);
        Show(awards, coins);
    }

    /// <summary>Shows the notice about what was just given. From there all of it flies to its counters, which show coins as they land.</summary>
    /// <param name="offersMore">Whether the small gift for an advert may be offered once the notice has closed.</param>
    public static void Show(SystemAwardItem[] awards, int coins = 0, bool offersMore = false)
    {
        var all = coins + awards.Sum(static award => award.type == SystemItemType.Coin ? award.num : 0);
        var onTheWay = GoldPropertyView.Current?.AddDelayInfo(0, all, delayTimeNotSure: true);
        PopupPanelManager.Current?.Show<NoticeRewardPanel>(PopupPanelShowType.Goto, new RewardInfo(awards, coins, offersMore) { onTheWay = onTheWay });
    }

    /// <summary>The place to which a reward flies, and where the player finds it again; null for the corner of the play button.</summary>
    public static Vector3? PlaceOf(SystemAwardItem award) => award.type switch
    {
        SystemItemType.Coin => GoldPropertyView.Current?.GetPropFlyTargetPos(),
        SystemItemType.Energy or SystemItemType.UnlimitEnergy => HomeUI.Current?.amountLiveObj.Position,
        SystemItemType.Prop => LevelBottomBar.Current?.PlaceOf((PropsType)Variant(award)),
        _ => null,
    };

    /// <summary>Gives rewards. They are stored at once, and all that one frame grants is kept together or not at all.</summary>
    public static void Grant(IEnumerable<SystemAwardItem> awards)
    {
        foreach (var award in awards)
            Grant(award);
        HomeUI.Current?.SetLiveTxt();
        LevelBottomBar.Current?.ShowAmounts();
    }

    static void Grant(SystemAwardItem award)
    {
        switch (award.type)
        {
            case SystemItemType.Coin: User.AddGold(award.num); break;
            case SystemItemType.UnlimitEnergy: User.EndlessLives.Lengthen(award.num); break;
            case SystemItemType.UnlimitStartProp: Booster.Of(award)?.MakeFree(award.num); break;
            case SystemItemType.StartProp or SystemItemType.Prop: Booster.Of(award)?.Amount += award.num; break;
        }
    }
}
