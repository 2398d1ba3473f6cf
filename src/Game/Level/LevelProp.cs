namespace Tolmira;

/// <summary>The boosters used within a level: how many the player has, and what they do.</summary>
/// <param name="IconShare">How much of its plate the picture fills: slanting things need more.</param>
public sealed record LevelProp(PropsType Type, string Icon, float IconShare, string TutorialKey, string Notice, Func<int> Get, Action<int> Set)
{
    static readonly LevelProp[] all =
    [
        new(PropsType.Spoon, "icons/booster-hammer", 0.9f, "TutHammerBooster", "Tap a tile in the level to clear elements in it",
            () => User.AmountBooster1, amount => User.AmountBooster1 = amount),
        new(PropsType.Cross, "icons/booster-drill", 0.67f, "TutRocketVHBooster", "Tap a tile in the level to make a cross clearing on it",
            () => User.AmountBooster2, amount => User.AmountBooster2 = amount),
        new(PropsType.ColorBomb, "icons/booster-potion", 0.66f, "TutRainbowBooster", "Tap a tile in the level to set a color bomb on it",
            () => User.AmountBooster3, amount => User.AmountBooster3 = amount),
    ];

    public int Amount { get => Get(); set => Set(value); }

    public bool IsUnlocked => PropConfig.Current.IsPropUnlock(Type, User.LevelPlay - 1);

    static UserConfig User => UserConfig.Instance;

    public static LevelProp? Of(PropsType type) => Array.Find(all, prop => prop.Type == type);
}
