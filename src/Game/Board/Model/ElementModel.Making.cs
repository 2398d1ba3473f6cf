namespace Tolmira;

/// <summary>Makes the pieces that appear during play, each one cell in size.</summary>
public partial class ElementModel
{
    public static ElementModel CreateJelly(ElementColor color) => Create(ElementType.Jelly, color: color);

    /// <summary>Makes the purple jelly into which popcorn turns a piece.</summary>
    public static ElementModel CreatePopcorn() => Create(ElementType.Jelly, color: ElementColor.Purple);

    public static ElementModel CreateMarkedPopcorn() => Create(ElementType.MarkedJelly, color: ElementColor.Purple);

    public static ElementModel CreateBomb(BombType type, ElementColor color) => Create(ElementType.Bomb, (int)type, color);

    public static ElementModel CreateFish(ElementColor color) => Create(ElementType.Fish, (int)BombType.None, color);

    public static ElementModel CreateWaffle(int hp) => Create(ElementType.Waffle, hp: hp);

    public static ElementModel CreateButtonElement(int hp, int id) => Create(ElementType.Button, id, hp: hp);

    public static ElementModel CreateAlternater(int subType) => Create(ElementType.Alternater, subType);

    public static ElementModel CreateCottonCandy() => Create(ElementType.CottonCandy);

    public static ElementModel CreateCupCake() => Create(ElementType.CupCake);

    public static ElementModel CreateHoneyJar(HoneyJarType type) => Create(ElementType.HoneyJar, (int)type);

    public static ElementModel CreateFlyMob(ElementColor color) => Create(ElementType.FlyMob, color: color);

    public static ElementModel CreateFireWork(int hp) => Create(ElementType.FireWork, hp: hp);

    // Play gets the next ones only from a level's board and its generators; tests make them here.

    internal static ElementModel CreateMiceHolder(int hp) => Create(ElementType.MiceBox, hp: hp);

    internal static ElementModel CreateGift(ElementColor color, GiftType type, int hp) => Create(ElementType.Gift, (int)type, color, hp);

    internal static ElementModel CreateTrainTicket() => Create(ElementType.TrainTicket);

    internal static ElementModel CreateMushroom() => Create(ElementType.Mushroom);

    /// <summary>Makes a piece of one cell, without a target or a colour group.</summary>
    public static ElementModel Create(
        ElementType type, int subType = 0, ElementColor color = ElementColor.None, int hp = 1, Direction direction = Direction.None) =>
        new(type, subType, color, hp, 1, 1, ElementColor.None, 0, 0, direction);
}
