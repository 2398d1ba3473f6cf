namespace Tolmira;

/// <summary>The order in which the parts of the game are called within one frame; all others stand at 0.</summary>
public static class CallOrders
{
    public const int BoardTouches = -300;       // the level must know of a touch before it decides anything
    public const int Level = -200;
    public const int Engine = -100;
    public const int Actions = 100;
    public const int DelayedPropertyChanges = 110;
}
