using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// The boosters beside the board. One that the player owns is chosen with a press and used by the next tap on a cell,
/// while the room behind the board is dark; one that is missing leads to the shop.
/// </summary>
public class LevelBottomBar : Component, IEscape
{
    const float IntroParked = -300, IntroShown = 180, IntroY = -98, IntroSeconds = 0.2f;      // below the moves
    const float MaskSeconds = 0.15f;            // as long as a lesson's dark takes to leave, so that the two never add up
    const int BehindTheBoard = -95;
    const float HighlightScale = 2.2f;
    const float DoubleClick = 0.4f;
    const string Highlight = "Effects/Particle/item_highlight/item_highlight";

    static readonly StageLocal<LevelBottomBar?> current = new();

    readonly Dictionary<PropsType, LevelBottomBarItem> items = [];

    public SceneObject PropMask = null!;
    public LayoutRect propIntro = null!;
    public Image propIntroIcon = null!;
    public Text propIntroAmount = null!, propIntroContent = null!;

    SceneObject? activeHolo;
    float chosenSince;

    public static LevelBottomBar? Current { get => current.Value.Living; protected set => current.Value = value; }

    /// <summary>The chosen booster.</summary>
    public PropsType activeProp { get; private set; }

    static UserConfig User => UserConfig.Instance;

    public static SceneObject Layout()
    {
        var bar = new LevelBottomBar();
        return Layer("Boosters",
            Layer("Mask",
                // A canvas of its own lets the dark lie between the room and the board.
                Layer("Dark").With(new Canvas { Layer = GridDisplayData.Default_SortingLayer, Order = BehindTheBoard })
                    .With(new Image { Color = Hex(0x2a1030, alpha: 0.72f), Catches = false }),
                Intro(bar)).With(new FadeGroup { Alpha = 0 }).Take(out bar.PropMask).Hidden()).With(
            [.. Booster.WithinLevel.Select((booster, i) =>
                LevelBottomBarItem.Layout((PropsType)booster.Kind, bar).At(TopRight, -145, -333 - 196 * i))]).With(bar);
    }

    /// <summary>Builds the panel that slides in over the targets and tells what the chosen booster does.</summary>
    static SceneObject Intro(LevelBottomBar bar) =>
        Panel("Intro", 330, 520,
            Picture("ui/button-plate", 180).At(0, 115),
            Picture("icons/booster-hammer", 130).At(0, 117).Take(out bar.propIntroIcon),
            Badge("green", "x0", 62, 30).At(58, 61).Take(out bar.propIntroAmount),
            Words("", 30, width: 250).At(0, -95).Take(out bar.propIntroContent)).At(Left, IntroParked, IntroY).Take(out bar.propIntro);

    protected override void WhenCreated()
    {
        Current = this;
        foreach (var item in Object.GetAllBelow<LevelBottomBarItem>())
            items[item.type] = item;
        Init();
    }

    protected override void WhenDestroyed()
    {
        if (current.Value == this)
            Current = null;
    }

    public void Init()
    {
        ShowAmounts();
        PropMask.Active = false;
    }

    public SceneObject? GetItem(PropsType propType) => items.GetValueOrDefault(propType)?.Object;

    /// <summary>Shows how many of each booster the player has now.</summary>
    public void ShowAmounts()
    {
        foreach (var item in items.Values)
            item.UpdateView();
        if (Booster.Of(activeProp) is { } prop)
            propIntroAmount.Value = $"x{prop.Amount}";
    }

    public Vector3? PlaceOf(PropsType type) => items.GetValueOrDefault(type)?.Object.Position;

    public void Press(PropsType type)
    {
        if (items.TryGetValue(type, out var item))
            Press(item);
    }

    /// <summary>Chooses a booster, or puts a chosen one back unless the press is only the second half of a double click.</summary>
    public void Press(LevelBottomBarItem item)
    {
        if (LevelController.Current is { IsDecided: true })
            return;
        var isPutBack = activeProp == item.type;
        if (isPutBack && Clock.RealNow - chosenSince < DoubleClick)
            return;
        CancelPropState();
        if (isPutBack)
            return;
        if (Booster.Of(item.type) is not { Amount: > 0 } prop)
        {
            PopupPanelManager.Current?.Show<ShopPowerUpPanel>(PopupPanelShowType.OK, Booster.Of(item.type));
            return;
        }
        if (LevelController.Current is not { } level || !level.IsOperatable(true))
        {
            SoundManager.Instance?.SwapFail();          // pieces still fall
            return;
        }
        prop.Try();
        SoundManager.Instance?.PropButtonSelect();
        level.LetGo();
        ComboWords.MakeWay();                           // it would cover what the player now has to choose from
        activeProp = item.type;
        chosenSince = Clock.RealNow;
        PropMask.Active = true;
        FadeMask(1);
        propIntro.Anchored = new(IntroParked, IntroY);
        propIntro.AnchorTo(new(IntroShown, IntroY), IntroSeconds).With(Ease.OutBack);
        propIntroIcon.Sprite = Assets.Sprite(prop.Icon);
        propIntroContent.Value = prop.Use;
        propIntroAmount.Value = $"x{prop.Amount}";
        activeHolo = EffectController.Current?.ShowOverInterface(Highlight, item.Object.Position, 0, HighlightScale);
    }

    /// <summary>Uses the chosen booster on a cell that can take it, and puts it back otherwise; false when none was chosen.</summary>
    public bool UsingProps(CellModel? cell)
    {
        if (activeProp == PropsType.None)
            return false;
        if (LevelController.IsLate)
            return true;                                // the booster stays in hand
        if (cell?.CanUseProp(activeProp) == true)
            Use(Booster.Of(activeProp)!, cell);
        else if (cell is not null)
            LevelController.Current?.Refuse(cell);
        CancelPropState();
        return true;
    }

    /// <summary>Puts the chosen booster back when Escape is pressed, as a touch beside the board does. A popup in front of it closes first.</summary>
    public bool CanEscape() => PopupPanel.Topmost is null && UsingProps(null);

    public void CancelPropState()
    {
        activeProp = PropsType.None;
        FadeMask(0).Then(() => PropMask.Active = false);
        Tween.StopAll(propIntro.Object);
        if (activeHolo.Exists)
            ObjectPool.PoolDestroy(activeHolo, 0);
        activeHolo = null;
    }

    Tween FadeMask(float alpha)
    {
        Tween.StopAll(PropMask);
        return PropMask.Get<FadeGroup>()!.FadeTo(alpha, MaskSeconds);
    }

    void Use(Booster prop, CellModel cell)
    {
        Engine.Instance.UseProps(activeProp, cell);
        prop.Amount--;
        User.AmountBoosterUsed++;
        ShowAmounts();
    }
}
