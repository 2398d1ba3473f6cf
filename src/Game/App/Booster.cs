namespace Tolmira;

/// <summary>
/// A booster, and all that the game knows of it; prices and levels stand in its row of "PropConf". Stored names stay as they
/// are: players' files hold them.
/// </summary>
public sealed record Booster(Enum Kind, string Name, string Icon)
{
    const string SetAtStart = " set in the level before you start. ", HelpsAtStart = SetAtStart + "It helps you beat levels more easily.";
    const int Given = 1, Tried = 2;

    /// <summary>The boosters that are chosen before a level.</summary>
    public static readonly IReadOnlyList<Booster> AtStart =
    [
        new(StartPropType.Stripe, "Double Rocket", "icons/booster-horizontal")
        {
            Offer = "2 Rockets" + SetAtStart + "They help you beat levels more easily.",
            Stock = "AmountProp1",
            Free = new("TimeStartProp1Infinity"),
            Lesson = eTutorial.UsingPropRocket,
            Learnt = "TutPropRocket",
            Pieces = [BombType.Horizontal, BombType.Vertical],
        },
        new(StartPropType.Square, "Bomb", "icons/booster-bomb")
        {
            Offer = "A Bomb" + HelpsAtStart,
            Stock = "AmountProp2",
            Free = new("TimeStartProp2Infinity"),
            Lesson = eTutorial.UsingPropBomb,
            Learnt = "TutPropBomb",
            Pieces = [BombType.Cross],
        },
        new(StartPropType.ColorBomb, "Rainbow Bomb", "icons/booster-rainbow")
        {
            Offer = "A Rainbow Bomb" + HelpsAtStart,
            Stock = "AmountProp3",
            Free = new("TimeStartProp3Infinity"),
            Lesson = eTutorial.UsingPropRainbow,
            Learnt = "TutPropRainbow",
            Pieces = [BombType.Color],
        },
    ];

    /// <summary>The boosters that are used within a level, on a piece of the board.</summary>
    public static readonly IReadOnlyList<Booster> WithinLevel =
    [
        new(PropsType.Spoon, "Hammer", "icons/booster-hammer")
        {
            IconShare = 0.9f,
            Offer = "Remove tiles by smashing them with the Hammer!",
            Use = "Tap a tile in the level to clear elements in it",
            Stock = "AmountBooster1",
            Lesson = eTutorial.Hammer_Booster,
            Learnt = "TutHammerBooster",
        },
        new(PropsType.Cross, "Cross Drill", "icons/booster-drill")
        {
            IconShare = 0.67f,
            Offer = "Use the Cross Drill to remove one row and one column of pieces!",
            Use = "Tap a tile in the level to make a cross clearing on it",
            Stock = "AmountBooster2",
            Lesson = eTutorial.RocketVH_Booster,
            Learnt = "TutRocketVHBooster",
        },
        new(PropsType.ColorBomb, "Rainbow Potion", "icons/booster-potion")
        {
            IconShare = 0.66f,
            Offer = "Use the Rainbow Potion to clear all the pieces of the colour you want!",
            Use = "Tap a tile in the level to set a Rainbow Bomb on it",
            Stock = "AmountBooster3",
            Lesson = eTutorial.Rainbow_Booster,
            Learnt = "TutRainbowBooster",
        },
    ];

    public static IEnumerable<Booster> All => AtStart.Concat(WithinLevel);

    /// <summary>What the shop says of the booster.</summary>
    public required string Offer { get; init; }

    /// <summary>What the player reads after choosing the booster within a level.</summary>
    public string Use { get; init; } = "";

    /// <summary>How much of its plate the booster's picture fills: slanting things need more.</summary>
    public float IconShare { get; init; } = 0.64f;

    /// <summary>The special pieces that the booster becomes on the board.</summary>
    public BombType[] Pieces { get; init; } = [];

    /// <summary>The time for which the booster costs nothing; null for one that always costs.</summary>
    public FreeTime? Free { get; init; }

    public required eTutorial Lesson { get; init; }

    /// <summary>The name under which the store keeps how many of the booster the player has.</summary>
    public required string Stock { get; init; }

    /// <summary>The name under which the store keeps whether the first boosters were given, and whether the player has tried one.</summary>
    public required string Learnt { get; init; }

    public bool IsAtStart => Kind is StartPropType;

    /// <summary>The booster's place among those of its kind, from 1 on.</summary>
    public int Number => (IsAtStart ? AtStart : WithinLevel).TakeWhile(other => other != this).Count() + 1;

    /// <summary>How many of the booster the player has, never below 0.</summary>
    public int Amount { get => Store.Int(Stock); set => Store.Set(Stock, Math.Max(0, value)); }

    /// <summary>Seconds for which the booster still costs nothing.</summary>
    public int FreeLeft => IsUnlocked && Free is { } time ? time.Left : 0;

    public bool IsFree => FreeLeft > 0;
    public PropItem Sold => PropConfig.Current.GetPropItemByEnum(Kind)!;
    public bool IsUnlocked => PropConfig.Current.IsPropUnlock(Kind, UserConfig.Instance.LevelPlay - 1);

    /// <summary>Whether the player has got the first boosters of this kind, which come for nothing.</summary>
    public bool IsGiven => Store.Int(Learnt) >= Given;

    /// <summary>Whether the player has tried the booster, so that it needs no explaining any more.</summary>
    public bool IsTried => Store.Int(Learnt) >= Tried;

    /// <summary>The booster that comes with the level to be played next; null for most levels.</summary>
    public static Booster? New => All.FirstOrDefault(static booster => booster.Sold.UnlockLevel == UserConfig.Instance.LevelPlay);

    /// <summary>The booster of this type; null for what is none, like five more moves.</summary>
    public static Booster? Of(PropsType type) => WithinLevel.FirstOrDefault(booster => booster.Kind.Equals(type));

    /// <summary>The start booster of this type. The bomb has two: Square and Bomb.</summary>
    public static Booster? Of(StartPropType type) =>
        AtStart.FirstOrDefault(booster => booster.Kind.Equals(type == StartPropType.Bomb ? StartPropType.Square : type));

    /// <summary>The booster that a reward brings; null if it brings none.</summary>
    public static Booster? Of(SystemAwardItem award) => award.type switch
    {
        SystemItemType.StartProp or SystemItemType.UnlimitStartProp => Of((StartPropType)Rewards.Variant(award)),
        SystemItemType.Prop => Of((PropsType)Rewards.Variant(award)),
        _ => null,
    };

    public SystemAwardItem Reward(int amount) => new(IsAtStart ? SystemItemType.StartProp : SystemItemType.Prop, Kind, amount);

    /// <returns>The first boosters of this kind, which come for nothing; null when they were given before.</returns>
    public SystemAwardItem? GiveFirst()
    {
        if (IsGiven)
            return null;
        Store.Set(Learnt, Given);
        var first = Reward(Sold.num);
        Rewards.Grant([first]);
        return first;
    }

    /// <summary>Notes that the player has tried the booster, which ends its lesson.</summary>
    public void Try()
    {
        if (IsTried)
            return;
        Store.Set(Learnt, Tried);
        TutorialManager.Instance?.Learn(this);
    }

    /// <summary>Lets the booster cost nothing for so many seconds. While the booster is still locked, the seconds wait.</summary>
    public void MakeFree(int seconds) => Free!.Lengthen(seconds, waits: !IsUnlocked);
}
