namespace Tolmira;

/// <summary>What coming back brings: a reward for each day of a week, and gifts along a month.</summary>
public static class DailyBonus
{
    static readonly SystemAwardItem[] days =
    [
        new(SystemItemType.StartProp, StartPropType.Stripe, 1),
        new(SystemItemType.StartProp, StartPropType.Square, 1),
        new(SystemItemType.StartProp, StartPropType.ColorBomb, 1),
        new(SystemItemType.Prop, PropsType.Spoon, 1),
        new(SystemItemType.Prop, PropsType.Cross, 1),
        new(SystemItemType.Prop, PropsType.ColorBomb, 1),
        new(SystemItemType.Coin, 0, 300),
    ];

    static UserConfig User => UserConfig.Instance;

    public static int Days => days.Length;

    /// <summary>The gifts of the month; the star of each is the number of logins that it takes.</summary>
    public static IReadOnlyList<GiftListItem> Gifts => GiftListConfig.Current.Items;

    /// <summary>The reward of a day, from 1 on; null for a day that the week doesn't have.</summary>
    public static SystemAwardItem? OfDay(int day) => days.ElementAtOrDefault(day - 1);

    /// <summary>Gives the reward that is due, once; null when none is.</summary>
    public static SystemAwardItem? Claim()
    {
        var reward = OfDay(User.UnclaimedBonus);
        User.UnclaimedBonus = 0;
        if (reward is not null)
            Rewards.Grant([reward]);
        return reward;
    }

    /// <summary>Gives the last of the gifts that the month's logins are enough for; null when there is none, or the player has it already.</summary>
    public static SystemAwardItem[]? ClaimGift() => ClaimGift(Gifts.Count(static item => User.MonthlyLogin >= item.star) - 1);

    /// <summary>Gives one of the month's gifts, from 0 on; null when there is none with that number, or the player has it already.</summary>
    public static SystemAwardItem[]? ClaimGift(int gift)
    {
        if (gift < 0 || gift >= Gifts.Count || Store.Int(Taken(gift)) != 0)
            return null;
        Store.Set(Taken(gift), 1);
        var awards = GiftListConfig.Current.GetItem(gift)!.awardItems;
        Rewards.Grant(awards);
        return awards;
    }

    public static void BeginMonth()
    {
        for (var gift = 0; gift < Gifts.Count; gift++)
            Store.Set(Taken(gift), 0);
    }

    /// <summary>The key that holds 1 once the gift was taken.</summary>
    static string Taken(int gift) => $"GiftMonthly{gift + 1}";
}
