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

    /// <summary>Gives the last gift that was reached, in this month or before, and not taken; null when there is none. Others wait for the next call.</summary>
    public static SystemAwardItem[]? ClaimGift() => ClaimGift(Enumerable.Range(0, Gifts.Count).LastOrDefault(static gift => Owed(gift) > 0, -1));

    /// <summary>Gives one of the month's gifts, from 0 on; null when there is none with that number, or the player has it already.</summary>
    public static SystemAwardItem[]? ClaimGift(int gift)
    {
        if (gift < 0 || gift >= Gifts.Count || Store.Int(Taken(gift)) > 0)
            return null;
        Store.Set(Taken(gift), Store.Int(Taken(gift)) + 1);
        var awards = GiftListConfig.Current.GetItem(gift)!.awardItems;
        Rewards.Grant(awards);
        return awards;
    }

    /// <summary>Begins to count a month's logins anew. Gifts that were reached and not taken stay owed.</summary>
    public static void BeginMonth()
    {
        for (var gift = 0; gift < Gifts.Count; gift++)
            Store.Set(Taken(gift), -Math.Max(0, Owed(gift)));
        User.MonthlyLogin = 0;
    }

    /// <summary>How often a gift was reached and not taken; below 0 when it was taken before its day.</summary>
    static int Owed(int gift) => (User.MonthlyLogin >= Gifts[gift].star ? 1 : 0) - Store.Int(Taken(gift));

    /// <summary>The key that holds 1 once the gift was taken, and less than 0 while earlier months still owe it.</summary>
    static string Taken(int gift) => $"GiftMonthly{gift + 1}";
}
