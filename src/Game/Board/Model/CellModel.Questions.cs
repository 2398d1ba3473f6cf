using System.Numerics;

namespace Tolmira;

/// <summary>What the engine asks about a cell: each answer puts the rules of its layers together, from the top down.</summary>
public partial class CellModel
{
    public bool HasElement => element != null;
    public bool HasObstacle => obstacle != null;
    public bool HasAddition => addition != null;
    public bool HasCollection => collectionModel != null;
    public bool HasCurtain => Curtain != null;
    public bool HasConveyor => conveyor != null;
    public bool HasRoadNode => roadNodeModel != null;
    public bool HasDyeRug => dyeRug != null;
    public bool HasBackground => HasConveyor || HasDyeRug;
    public bool HasGenerator => generatorId != -1;
    public bool HasBubble => obstacle is { type: ObstacleType.Bubble };
    public bool HasChain => obstacle is { type: ObstacleType.Chain };
    public bool HasMice => collectionModel is { type: CollectionType.Mice };

    public bool isAllowReceive => mode == CellReceiveMode.Allowable && !isReciveLocked;
    public bool isWaitReceive => mode == CellReceiveMode.Waiting;
    public bool isForbidReceive => mode == CellReceiveMode.Forbidden;
    public bool isReciveLocked => receiveLocks > 0;

    /// <summary>Whether the piece must not fall out of the cell.</summary>
    public bool isDropLocked => dropLocks > 0;

    public bool isTeleporter => teleporterId > 0;
    public bool isInTeleporter => isTeleporter && teleporterId % 2 == 1;
    public bool isOutTeleporter => isTeleporter && teleporterId % 2 == 0;

    public bool available => enable && !isShaft;
    public bool isEmpty => available && !HasObstacle && !HasElement;
    public bool isCompletelyEmpty => isEmpty && !HasAddition;

    public bool swapable => available && obstacle is not { isSwappable: false } && element is { isSwappable: true } && CurtainLetsThrough;

    public bool matchable => available && element is { isMoving: false, isElimLocked: false, isElimByMatch: true };
    public bool moveable => available && obstacle is not { isMovable: false } && element is { isMovable: true, isMoving: false };
    public bool isBlockMove => obstacle is { isMovable: false } || element is { isMovable: false };
    public bool explodeable => available && element is { isElimByBomb: true };
    public bool eliminateable => available && element is { isElimByMatch: true };
    public bool sideEliminateable => available && element is { isSideElimByMatch: true };
    public bool isCrushable => available && HasAddition;

    public bool CanHoney => available && !HasAddition && !StandsFast;
    public bool CanJam => available && !hasJam && !StandsFast;

    public bool flyMobTarget => !HasObstacle && element is { type: ElementType.Bomb or ElementType.Jelly or ElementType.MarkedJelly };

    public bool CanBubbled =>
        available && !CanBreakBubble() && !HasObstacle && HasStableElement() && element!.CanBubbleWrapped();

    /// <summary>The piece's colour for matches and colour bombs; None under a chain or a glass bell, which keep the piece out of both.</summary>
    public ElementColor showedColor => element == null || obstacle is { isCoverColor: true } ? ElementColor.None : element.color;
    public ElementColor showedJellyColor => element is { IsJellyOrMarkedJelly: true } ? showedColor : ElementColor.None;

    public bool isElimByMatch => obstacle is not { isCoverColor: true } && element is { isElimByMatch: true };
    public bool isSideElimByPoint => obstacle?.isSideElimByPoint ?? element is { isSideElimByPoint: true };
    public bool isSideElimByMatch => obstacle is { type: ObstacleType.Container } || (obstacle?.isSideElimByMatch ?? element is { isSideElimByMatch: true });

    /// <summary>Whether a blast hits the cell; its topmost layer alone decides.</summary>
    public bool isElimByBomb => obstacle?.isElimByBomb ?? element?.isElimByBomb ?? addition is { isElimByBomb: true };

    public bool isBlockConveyor =>
        element is { isBlockConveyor: true } || obstacle is { isBlockConveyor: true } || addition is { isBlockConveyor: true };

    /// <summary>Whether the cell's obstacle keeps the piece from sliding out diagonally.</summary>
    public bool Reverse => obstacle is { isReverse: true };

    /// <summary>The strength of the cell's bomb; 0 for all other pieces.</summary>
    public int weight => element is { isBomb: true } ? element.subType * 10 : 0;

    public bool isCellInCurtainLeftCornor => Curtain != null && Curtain.position == pos;

    /// <summary>Whether a bubble breaks on the cell: it is the top of a fall path, where new pieces come in.</summary>
    public bool CanBreakBubble() => prev == null && HasGenerator && generatorEnable;

    public bool HasStableElement() => element is { isMoving: false, isElimLocked: false };

    public bool HasComplexElement() => element is { isComplex: true };

    public bool HasTriggerableBomb() => element is { isStripedBomb: true } or { isSquareBomb: true } or { isCrossBomb: true };

    public bool HasBigElementCellAndNotAnchor() => element is { isRanged: true } && element.position != pos;

    public bool IsBigElementCellAnchor() => element is { isRanged: true } && element.position == pos;

    public bool CanHideMice() => element is { isMiceHolder: true, hp: > 0 };

    public bool CanHideNewMice() => CanHideMice() && !HasMice && MouseState != MouseState.MouseMoving;

    /// <summary>Whether a match may leave a special piece on the cell.</summary>
    public bool CanCellFormComplex() => CanElimateToDead() && element is { isSquareBomb: false, isGift: false };

    public bool CanElimateToDead() => element is { hp: 1 } && obstacle is not { isPassElim: false };

    /// <summary>Whether a match may leave a special piece on the cell once the square bomb there has gone off.</summary>
    public bool CanDelayFormComplex() => CanElimateToDead() && element is { isSquareBomb: true };

    public bool CanMatch(ElementColor color) => matchable && color != ElementColor.None && color == element!.color;

    public bool CanShuffle() => !HasObstacle && element is { isJelly: true } && CurtainLetsThrough;

    /// <summary>
    /// Whether a piece may slide in from the other cell: both have the same direction, or their directions add up to the step between them.
    /// </summary>
    public bool HasValidDirectionTobeSlideBy(CellModel other) =>
        DirectionUtil.AreSame(direction, other.direction) || direction + other.direction == new Vector2(col - other.col, row - other.row);

    public bool CanUseProp(PropsType prop)
    {
        if (!available || (!HasObstacle && !HasElement && !HasAddition))
            return false;
        return prop switch
        {
            PropsType.Spoon => LayersTake(prop),
            PropsType.Cross => element is not { isBomb: true } && LayersTake(prop),
            PropsType.ColorBomb => isElimByMatch && element is { isBomb: false },
            PropsType.Add5Moves => true,
            _ => false,
        };
    }

    // Filters for searches over the board.

    public static bool VerifyBubbleWrapped(CellModel cell) => cell.CanBubbled;
    public static bool VerifyHasDyeRug(CellModel cell) => cell.available && cell.HasDyeRug;
    public static bool VerifyHasConveyor(CellModel? cell) => cell is { available: true, HasConveyor: true };

    public static bool VerifySpawnPopcorn(CellModel cell) =>
        cell.available && !cell.HasObstacle && cell.element is { isJelly: true, color: not ElementColor.Purple };

    public static bool VerifySpawnPopcornMarkedJelly(CellModel cell) =>
        cell.available && !cell.HasObstacle && cell.element is { isMarkedJelly: true, color: not ElementColor.Purple };

    /// <summary>
    /// Whether curtains let the piece be swapped and shuffled. A closed one does so only while a board is shuffled that can't be shuffled otherwise.
    /// </summary>
    bool CurtainLetsThrough =>
        Curtain is not { isOpen: false } || Engine.s_instance?.round.shuffleType == ShuffleType.ContainCellsUnderCurtains;

    /// <summary>Whether a fixed object fills the cell; neither honey nor jam gets under it.</summary>
    bool StandsFast => element is { isSteady: true, isMovable: false, isSwappable: false };

    /// <summary>Whether the booster works on one of the cell's layers; none gets through a closed curtain.</summary>
    bool LayersTake(PropsType prop) => Curtain is not { isOpen: false }
        && (obstacle?.CanUseProp(prop) ?? (element?.CanUseProp(prop) == true || addition?.CanUseProp(prop) == true));
}
