namespace Tolmira;

/// <summary>What a piece is, and what may be done with it.</summary>
public partial class ElementModel
{
    public bool isJelly => type == ElementType.Jelly;
    public bool isMarkedJelly => type == ElementType.MarkedJelly;
    public bool IsJellyOrMarkedJelly => isJelly || isMarkedJelly;
    public bool isMusicNote => type == ElementType.MusicNote;
    public bool isWaffle => type == ElementType.Waffle;
    public bool isMiceHolder => type == ElementType.MiceBox;
    public bool isButton => type == ElementType.Button;
    public bool isCottonCandy => type == ElementType.CottonCandy;
    public bool isHoneyJar => type == ElementType.HoneyJar;
    public bool isGift => type == ElementType.Gift;
    public bool isFlyMob => type == ElementType.FlyMob;
    public bool isElementLock => type == ElementType.Lock;
    public bool isBook => type == ElementType.Book;
    public bool isAntiqueBox => type == ElementType.AntiqueBox;
    public bool isUmbrella => type == ElementType.Umbrella;

    public bool isBomb => type == ElementType.Bomb;
    public bool isHorizontalBomb => IsBomb(BombType.Horizontal);
    public bool isVerticalBomb => IsBomb(BombType.Vertical);
    public bool isStripedBomb => isHorizontalBomb || isVerticalBomb;
    public bool isSquareBomb => IsBomb(BombType.Square);
    public bool isColorBomb => IsBomb(BombType.Color);
    public bool isCrossBomb => IsBomb(BombType.Cross);

    public bool isFish => type == ElementType.Fish;

    /// <summary>Whether the piece is a special one: a bomb or a fish.</summary>
    public bool isComplex => isBomb || isFish;

    /// <summary>Whether the piece is a mushroom that still grows: it stands in the way and takes part in nothing.</summary>
    public bool isLittleMushroom => type == ElementType.Mushroom && subType > 0;

    /// <summary>Whether the piece's figure also moves outside the visible part of the board, where all others stand still.</summary>
    public bool IsGridUnMasked => type is ElementType.Fairy or ElementType.Lollipop or ElementType.FairyDestination;

    public bool isTrigger => Has(ItemRules.Trigger);
    public bool isReadyToTrigger => isTrigger && triggerCD <= 0;

    public override bool isSwappable => base.isSwappable && !isLittleMushroom;
    public override bool isMovable => base.isMovable && !isLittleMushroom;
    public override bool isElimByMatch => base.isElimByMatch && !isLittleMushroom;
    public override bool isElimByBomb => base.isElimByBomb && !isLittleMushroom;
    public override bool isSideElimByMatch { get => base.isSideElimByMatch && !isLittleMushroom; set => base.isSideElimByMatch = value; }

    public ElementCombo combo
    {
        get
        {
            if (!Has(ItemRules.Swappable))          // the rule itself, not isSwappable: a little mushroom answers Invalid, not None
                return ElementCombo.None;
            if (isFlyMob)
                return ElementCombo.Invalid;
            if (isFish)
                return ElementCombo.Fish;
            return (isBomb ? (BombType)subType : BombType.None) switch
            {
                BombType.Horizontal or BombType.Vertical => ElementCombo.Striped,
                BombType.Square => ElementCombo.Square,
                BombType.Color => ElementCombo.Color,
                BombType.Dye => ElementCombo.Dye,
                BombType.Cross => ElementCombo.Cross,
                _ => isElimByMatch ? ElementCombo.Normal : ElementCombo.Invalid,
            };
        }
    }

    public bool isSwappableWithColorBomb() =>
        isMatchElement ? color is >= ElementColor.Red and <= ElementColor.MagicMirror : isBomb;

    /// <summary>For developers: the name of what the piece matches by; pieces whose keys are equal match.</summary>
    public string GetMatchKey() => color.ToString();

    public bool CanDyeing() => isMatchElement && type != ElementType.Mushroom;         // mushrooms have no picture in another colour

    public bool CanBubbleWrapped() =>
        type is ElementType.Jelly or ElementType.Bomb or ElementType.Gift or ElementType.MusicNote or ElementType.Fish;

    public override bool CanUseProp(PropsType prop)
    {
        if (prop is not (PropsType.Spoon or PropsType.Cross) || isDead)
            return false;
        if (Kind.TakesTools?.Invoke(this) == true || (isTrigger && triggerCD > 0))
            return true;
        return isElimByBomb && !isSteady && !isInvincible;
    }

    /// <summary>Where the template of the piece's view lies.</summary>
    public string GetResPath() => Kind.TemplateOf?.Invoke(this) ?? Kind.Template ?? "";

    public static bool VerifyRedCarpetRollsFilter(CellModel? cell) => cell?.element?.type == ElementType.RedCarpetRolls;

    bool IsBomb(BombType kind) => isBomb && subType == (int)kind;
}
