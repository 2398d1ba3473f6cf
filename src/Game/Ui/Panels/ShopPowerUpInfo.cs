namespace Tolmira;

/// <summary>The one booster that the shop offers: for a level's start, or for within it.</summary>
public class ShopPowerUpInfo
{
    public readonly StartPropType startPropType;
    public readonly PropsType propType;

    public ShopPowerUpInfo(StartPropType type) => startPropType = type;
    public ShopPowerUpInfo(PropsType type) => propType = type;
}
