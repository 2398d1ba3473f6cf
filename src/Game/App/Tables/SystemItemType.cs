namespace Tolmira;

/// <summary>What a reward can be. The tables hold these numbers.</summary>
public enum SystemItemType { StartProp = 1, Prop, Energy, UnlimitEnergy, Coin, Star, Skin, AutoStartProp, UnlimitStartProp }
