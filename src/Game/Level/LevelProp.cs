namespace Tolmira;

/// <summary>The boosters used within a level: how many the player has, from which level on, and what they do.</summary>
/// <param name="IconShare">How much of its plate the picture fills: slanting things need more.</param>
public sealed record LevelProp(PropsType Type, int UnlockLevel, string Icon, float IconShare, string TutorialKey, string Notice, Func<int> Get, Action<int> Set)
{
    static readonly LevelProp[] all =
    [
        new(PropsType.Spoon, 21, "icons/booster-hammer", 0.9f, "TutHammerBooster", "Tap a tile in the level to clear elements in it",
            () => User.AmountBooster1, amount => User.AmountBooster1 = amount),
        new(PropsType.Cross, 25, "icons/booster-drill", 0.67f, "TutRocketVHBooster", "Tap a tile in the level to make a cross clearing on it",
            () => User.AmountBooster2, amount => User.AmountBooster2 = amount),
        new(PropsType.ColorBomb, 28, "icons/booster-potion", 0.66f, "TutRainbowBooster", "Tap a tile in the level to set a color bomb on it",
            () => User.AmountBooster3, amount => User.AmountBooster3 = amount),
    ];

    public int Amount { get => Get(); set => Set(value); }

    public bool IsUnlocked => User.LevelPlay >= UnlockLevel;

    static UserConfig User => UserConfig.Instance;

    public static LevelProp? Of(PropsType type) => Array.Find(all, prop => prop.Type == type);
}
