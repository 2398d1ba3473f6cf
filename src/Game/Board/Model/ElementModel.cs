namespace Tolmira;

/// <summary>
/// The piece on a cell: plain pieces, the special ones that matches leave behind, and every object that fills a cell's
/// piece layer. Its <see cref="Kind"/> and sub-type decide at construction what may happen to it.
/// </summary>
public partial class ElementModel : ItemModel
{
    ElementColor _color;
    int _triggerCD;

    public ElementType type { get; set; }

    public ElementKind Kind => ItemKinds.Of(type);

    /// <summary>
    /// A number that each kind reads in its own way: a bomb's kind, a button's link, a clock's number, the swaps that a mushroom needs to grow, …
    /// </summary>
    public int subType { get; set; }

    public ElementColor color
    {
        get => _color;
        set
        {
            if (value == _color)
                return;
            _color = value;
            name = CreateName();
        }
    }

    /// <summary>The colour that a book asks for; <see cref="targetNum"/> is how many.</summary>
    public ElementColor targetColor { get; }
    public int targetNum { get; }

    /// <summary>The piece's colour group: all pieces of one group get one colour when the opening board is coloured.</summary>
    public int colorGroupId { get; }

    /// <summary>The way that a lawnmower drives; other pieces have none.</summary>
    public Direction direction { get; }

    /// <summary>Hits left before a trigger piece fires.</summary>
    public int triggerCD
    {
        get => _triggerCD;
        set
        {
            if (isTrigger)
                _triggerCD = value;
        }
    }

    public MoveInfo moveInfo { get; } = new();

    /// <summary>The piece that took this one's place, and goes on with its fall.</summary>
    public ElementModel? alternateElement { get; set; }

    public bool isMoving { get; set; }

    /// <summary>Whether the piece has fallen through a cell that asks for a landing sound.</summary>
    public bool soundFlag { get; set; }

    /// <summary>Whether the piece gets a hit point back in the next round.</summary>
    public bool recoverHp { get; set; }

    /// <summary>When a charged lawnmower has shown its full gauge, by the game's clock.</summary>
    public float readyAt { get; set; }

    /// <summary>Whether a colour bomb has made the piece. A cross bomb then clears a smaller square, but all of it.</summary>
    public bool isMadeByRainbow { get; set; }

    /// <summary>Whether the special piece stays and becomes a plain one, because a match under an obstacle has set it off.</summary>
    public bool notElim { get; set; }

    public bool allowMultiSideElim { get => Has(ItemRules.MultiSideElim); set => Switch(ItemRules.MultiSideElim, value); }

    /// <summary>
    /// The colours that an umbrella still waits for; <see cref="umbrellaColorsGot"/> are those collected, in order, <see cref="umbrellaColorsNum"/>
    /// how many its view shows.
    /// </summary>
    public HashSet<ElementColor> umbrellaColorsToGet => field ??= [];
    public List<ElementColor> umbrellaColorsGot => field ??= [];
    public int umbrellaColorsNum { get; set; }

    public ElementModel(ElementConfig conf)
        : this(conf.type, conf.subType, conf.color, conf.hp, conf.rowSpan, conf.colSpan, conf.targetColor, conf.targetNum, conf.colorGroupId, conf.direction)
    {
    }

    public ElementModel(
        ElementType type, int subType, ElementColor color, int hp, int rowSpan, int colSpan,
        ElementColor targetColor, int targetNum, int colorId, Direction direction)
    {
        StartHp(hp);
        SetSize(rowSpan, colSpan);
        this.type = type;
        this.subType = subType;
        _color = color;
        this.targetColor = targetColor;
        this.targetNum = targetNum;
        colorGroupId = colorId;
        this.direction = direction;

        ChooseOpenKind();
        ForceColor();
        InitProperties();
        SetStartingHp(hp);
        name = CreateName();
        forbiddenRecieveDelayTime = Kind.StaysClosed?.Invoke(this) ?? 0;
    }

    /// <summary>Takes one hit, unless the piece is invincible.</summary>
    public void Eliminate()
    {
        if (isInvincible)
            return;
        hp--;
        triggerCD--;
    }

    /// <summary>
    /// Adds the rules that a piece gains by a hit: a cracked stone also breaks beside a match. <see cref="ItemRules.Lasting"/> ones stay out, or a
    /// safe that a tool has forced would shut again.
    /// </summary>
    public void OpenByHit() => rules |= (Kind.MoreRules?.Invoke(this) ?? ItemRules.None) & ~ItemRules.Lasting;

    /// <summary>Sets the rules anew, after the kind has changed.</summary>
    public void ResetProperties()
    {
        rules &= ItemRules.Lasting;
        InitProperties();
    }

    /// <summary>Turns a special piece into a jelly of its colour, which matches again.</summary>
    public void BecomePlain()
    {
        type = ElementType.Jelly;
        subType = 0;
        notElim = false;
        ResetProperties();
    }

    public void ResetTriggerCD()
    {
        triggerCD = GameConfig.GetMaxHP(type, 0);
    }

    void ChooseOpenKind()
    {
        if (isBomb && subType == (int)BombType.None)
            subType = (int)(Chance.Float(0, 1) < 0.5f ? BombType.Horizontal : BombType.Vertical);
        if (isHoneyJar && subType == (int)HoneyJarType.None)
            subType = (int)(TolmiraRandom.GetRandomInt(0, 99) % 2 == 0 ? HoneyJarType.Horizontal : HoneyJarType.Vertical);
    }

    void ForceColor()
    {
        if (type == ElementType.Mushroom)
            _color = ElementColor.MushroomColor;
        else if (type == ElementType.Alternater || isColorBomb)
            _color = ElementColor.None;
        else if (GameConfig.JOV_TYPE == 0 && (isStripedBomb || isSquareBomb || isCrossBomb))
            _color = ElementColor.None;
    }

    void InitProperties()
    {
        rules |= Kind.Rules;
        rules |= Kind.MoreRules?.Invoke(this) ?? ItemRules.None;
        if (Kind.Size is { } forced)
            size = forced;
        maxHp = isSteady ? 1 : GameConfig.GetMaxHP(type, subType);
    }

    void SetStartingHp(int given)
    {
        if (isSquareBomb)
            StartHp(1);
        if (isFlyMob)
            StartHp(2);
        else if (isSteady)
            StartHp(1);
        hp = hp;                                    // cuts the number to the maximum; lastHp then keeps what was given
        triggerCD = given >= 100 ? given - 100 : GameConfig.GetMaxHP(type, 0);
        if (isUmbrella)
            InitUmbrella();
    }

    void InitUmbrella()
    {
        umbrellaColorsToGet.UnionWith(Umbrella.ColoursOf(subType));
        StartHp(umbrellaColorsToGet.Count);
        lastHp = hp;
    }

    string CreateName()
    {
        var kind = type switch
        {
            ElementType.Gift when subType != 0 => ((GiftType)subType).ToString(),
            ElementType.MusicNote => ((MusicNoteType)subType).ToString(),
            ElementType.Bomb when subType != 0 => ((BombType)subType).ToString(),
            _ => "",
        };
        return $"{type}{kind}{(color == ElementColor.None ? "" : color.ToString())}";
    }

    public override string ToString() => $"{name}: [{row}_{col}],[{rowSpan}_{colSpan}]";
}
