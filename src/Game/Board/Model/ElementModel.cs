#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public class ElementModel : ItemModel
{
    public ElementType type { get; set; } = default!;
    public int subType { get; set; } = default!;
    public int triggerCD { get; set; } = default!;
    public int umbrellaColorsNum { get; set; } = default!;
    public ElementColor color { get; set; } = default!;
    public ElementModel? alternateElement { get; set; }
    public bool recoverHp { get; set; } = default!;
    public bool soundFlag { get; set; } = default!;
    public bool isMoving { get; set; } = default!;
    public bool willElimGift { get; set; } = default!;
    public bool isMadeByRainbow { get; set; } = default!;
    public bool allowMultiSideElim { get; set; } = default!;
    public bool notElim { get; set; } = default!;
    public ElementColor targetColor { get; } = default!;
    public int targetNum { get; } = default!;
    public int colorGroupId { get; } = default!;
    public Direction direction { get; } = default!;
    public MoveInfo moveInfo { get; } = default!;
    public ElementCombo combo { get; } = default!;
    public HashSet<ElementColor> umbrellaColorsToGet { get; } = default!;
    public List<ElementColor> umbrellaColorsGot { get; } = default!;
    public bool isTrigger { get; } = default!;
    public bool isReadyToTrigger { get; } = default!;
    public bool IsGridUnMasked { get; } = default!;
    public bool isComplex { get; } = default!;
    public bool isJelly { get; } = default!;
    public bool isMarkedJelly { get; } = default!;
    public bool IsJellyOrMarkedJelly { get; } = default!;
    public bool isWaffle { get; } = default!;
    public bool isMiceHolder { get; } = default!;
    public bool isButton { get; } = default!;
    public bool isBomb { get; } = default!;
    public bool isCottonCandy { get; } = default!;
    public bool isHoneyJar { get; } = default!;
    public bool isGift { get; } = default!;
    public bool isFlyMob { get; } = default!;
    public bool isFish { get; } = default!;
    public bool isBook { get; } = default!;
    public bool isStripedBomb { get; } = default!;
    public bool isSquareBomb { get; } = default!;
    public bool isColorBomb { get; } = default!;
    public bool isCrossBomb { get; } = default!;
    public ElementModel(ElementConfig conf) { }
    public ElementModel(ElementType type, int subType, ElementColor color, int hp, int rowSpan, int colSpan, ElementColor targetColor, int targetNum, int colorId, Direction direction) { }
    public void Eliminate() { }
    public void ResetProperties() { }
    public void ResetTriggerCD() { }
    public bool isSwappableWithColorBomb() => default!;
    public string GetMatchKey() => default!;
    public bool CanDyeing() => default!;
    public bool CanBubbleWrapped() => default!;
    public string GetResPath() => default!;
    public void UpdateMinPosWeight(CellModel owner) { }
    public void SwapMinPosWeights(ElementModel other) { }
    public int GetMinPosWeight(CellModel cell) => default!;
    public static bool VerifyRedCarpetRollsFilter(CellModel? cell) => default!;
    public static ElementModel CreateJelly(ElementColor color) => default!;
    public static ElementModel CreateMarkedJelly(ElementColor color) => default!;
    public static ElementModel CreatePopcorn() => default!;
    public static ElementModel CreateMarkedPopcorn() => default!;
    public static ElementModel CreateCottonCandy() => default!;
    public static ElementModel CreateCupCake() => default!;
    public static ElementModel CreateBomb(BombType type, ElementColor color) => default!;
    public static ElementModel CreateFish(ElementColor color, BombType type) => default!;
    public static ElementModel CreateFlyMob(ElementColor color) => default!;
    public static ElementModel CreateWaffle(int hp) => default!;
    public static ElementModel CreateFireWork(int hp) => default!;
    public static ElementModel CreateAlternater(int subType) => default!;
    public static ElementModel CreateButtonElement(int hp, int id) => default!;
}
