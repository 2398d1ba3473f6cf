using System.Numerics;

namespace Tolmira;

/// <summary>
/// The root of the interface. In every scene it builds four layers on the scene's canvas, "/UI", and puts the pieces that
/// exist once into them; between scenes it keeps those that are to live on.
/// </summary>
public class UIManager : Singleton<UIManager>, IEveryFrame
{
    /// <summary>The layer of popups, and of what dims a level behind them. It lies over all that flies above the board.</summary>
    public const string PopupLayer = "Popups";

    const float CoinInShop = 144, CoinInView = -73.4f, CoinOutOfView = 77.7f;
    const float CoinSeconds = 0.2f, CoinCounts = 0.6f;

    static readonly UIHolderType[] layers = Enum.GetValues<UIHolderType>();

    readonly Dictionary<UIHolderType, LayoutRect> holders = [];
    readonly Dictionary<Type, UICacheInfo> cacheObjects = [];
    SceneObject? loadingOverlay;

    /// <summary>Where the coin counter belongs while it stands in a shop.</summary>
    (SceneObject Parent, Vector2 Place) coinHome;

    /// <summary>Whether every layer and popup is drawn in an order of its own, which follows its place in the tree.</summary>
    public bool isOpenUISortingOrderGroup;

    /// <summary>The running scene's place for the dimming, above all that a popup dims.</summary>
    public LayoutRect? parentBelowUI { get; set; }
    public LayoutRect? parentAboveUI { get; set; }

    /// <summary>The coin counter of the running scene.</summary>
    public SceneObject? coinInfo { get; set; }

    public void CreateUIHierarchy()
    {
        if (Scenes.FindObject("/UI") is { } canvas && canvas.Get<Canvas>() is not null)
            SetCanvas(canvas);
    }

    void SetCanvas(SceneObject canvas)
    {
        foreach (var type in layers)
        {
            holders.Add(type, canvas.Child(type.ToString())?.Get<LayoutRect>() ?? MakeHolder(canvas, type));
            AddUISortingOrderGroup(holders[type].Object);
        }
        foreach (var type in layers)
            canvas.Add(holders[type].Object);

        if (!loadingOverlay.Exists)
            loadingOverlay = new(nameof(UILoadingOverlay)) { new LayoutRect(), new UILoadingOverlay() };
        canvas.Add(loadingOverlay);
        loadingOverlay.Get<LayoutRect>()!.Stretch();
        foreach (var info in cacheObjects.Values)
            AddToHolder(info);
        MakePopupPieces();
    }

    /// <summary>Makes what popups need, whichever scene comes first: the dimming, the short messages and the manager.</summary>
    void MakePopupPieces()
    {
        if (UIBoxOverlay.Current is null)
            AddToHolder(UIHolderType.Box, SceneObject.Build(UIBoxOverlay.Layout));
        if (PromptInfo.Current is null)
            AddToHolder(UIHolderType.Info, SceneObject.Build(PromptInfo.Layout));
        if (PopupPanelManager.Current is null)
            AddToHolder(UIHolderType.Box, new(nameof(PopupPanelManager)) { new LayoutRect(), new PopupPanelManager() });
    }

    /// <summary>Makes one layer of the interface. The scene's own widgets go into the lowest.</summary>
    static LayoutRect MakeHolder(SceneObject canvas, UIHolderType type)
    {
        var rect = new LayoutRect();
        var holder = new SceneObject(type.ToString()) { rect };
        rect.Stretch();
        while (type == UIHolderType.HUD && canvas.ChildCount > 0)
            holder.Add(canvas.Child(0));
        if (type != UIHolderType.HUD)
            holder.Add(new Canvas { Layer = PopupLayer });
        canvas.Add(holder);
        return rect;
    }

    /// <summary>Called before the scene changes: takes out of the scene what lives on, and forgets all else.</summary>
    public void ResetUIHierarchy()
    {
        ReturnCoinInfo();
        holders.Clear();
        if (loadingOverlay.Exists)
            Object.Add(loadingOverlay);
        foreach (var (type, info) in cacheObjects.ToArray())
            if (info.GlobalCache)
                Object.Add(info.CacheGameObject);
            else
                cacheObjects.Remove(type);
    }

    // A shop lifts the counter onto the dimming, which lives on; the counter belongs to its scene and goes with it.
    void ReturnCoinInfo()
    {
        if (CoinsAreOut)
            coinInfo!.Detach();
    }

    bool CoinsAreOut => coinInfo.Exists && coinInfo.Parent is { } parent && parent == UIBoxOverlay.Current?.Object;

    public void ShowUILoadingOverlay() => loadingOverlay.Living?.Active = true;
    public void HideUILoadingOverlay() => loadingOverlay.Living?.Active = false;

    /// <summary>
    /// Takes in a piece of the interface. Answers false when there is one of its type already: the new one is destroyed, and must not go on setting
    /// itself up.
    /// </summary>
    public bool AddCacheGameObject<T>(UICacheInfo info)
    {
        if (GetCacheGameObject(typeof(T)) is not null)
        {
            info.CacheGameObject.Destroy();
            return false;
        }
        cacheObjects[typeof(T)] = info;
        AddToHolder(info);
        return true;
    }

    public T? GetCacheGameObject<T>() where T : class, UICacheInfo => GetCacheGameObject(typeof(T)) as T;

    public UICacheInfo? GetCacheGameObject(Type type) =>
        cacheObjects.TryGetValue(type, out var info) && info.CacheGameObject.Exists ? info : null;

    /// <summary>The object that holds all widgets of a layer; null while no scene with an interface runs.</summary>
    public LayoutRect? GetHolderByType(UIHolderType type) => holders.GetValueOrDefault(type).Living;

    public void AddToHolder(UICacheInfo info) => AddToHolder(info.HolderType, info.CacheGameObject);

    /// <param name="worldPositionStays">Whether the child stays where it is seen, however its layer is placed.</param>
    public void AddToHolder(UIHolderType type, SceneObject? child, bool worldPositionStays = false)
    {
        if (!child.Exists)
            return;
        GetHolderByType(type)?.Object.Add(child, worldPositionStays);
        if (type == UIHolderType.Box)
            AddUISortingOrderGroup(child);
    }

    void AddUISortingOrderGroup(SceneObject piece)
    {
        if (!isOpenUISortingOrderGroup)
            return;
        _ = piece.Get<Canvas>() ?? piece.Add(new Canvas());
        _ = piece.Get<TolmiraGraphicRaycaster>() ?? piece.Add(new TolmiraGraphicRaycaster());
        _ = piece.Get<UISortingOrder>() ?? piece.Add(new UISortingOrder());
        _ = piece.Get<UISortingOrderGroup>() ?? piece.Add(new UISortingOrderGroup());
    }

    public void SetParentUI(LayoutRect belowUI, LayoutRect aboveUI, SceneObject coinInfo)
    {
        parentBelowUI = belowUI;
        parentAboveUI = aboveUI;
        this.coinInfo = coinInfo;
        coinHome = (coinInfo.Parent!, coinInfo.Get<LayoutRect>()!.Anchored);
    }

    /// <summary>Leaves the topmost popup when Escape is pressed, unless something else takes the key.</summary>
    public void EveryFrame()
    {
        if (Input.Pressed(Key.Escape) && !EscapeTraverse.CanEscape())
            PopupPanel.Topmost?.PressWayOut();
    }

    /// <summary>Lifts the coin counter above the dimming for as long as a popup is open that takes or brings coins.</summary>
    public void UpdateCoinInfo()
    {
        var open = Scenes.FindAll<PopupPanel>();
        open.RemoveAll(panel => panel.IsHiding());
        var isShopping = open.Exists(panel => panel.ShowsCoins);
        if (isShopping)
            UIOutShopPowerUp();
        else
            UIInShopPowerUp();
        GoldPropertyView.Current?.ShowPlus((isShopping || GameManager.Instance.isHomeScene()) && !open.Exists(panel => panel is ShopCoinPanel));
    }

    /// <summary>Moves the coin counter onto the dimming: from its place or, if that is hidden, from above the screen.</summary>
    public void UIOutShopPowerUp()
    {
        if (!coinInfo.Exists || UIBoxOverlay.Current is not { } overlay || CoinsAreOut)
            return;
        var comesFromAbove = !coinInfo.ActiveInScene;
        overlay.Object.Add(coinInfo, keepWorld: true);
        if (comesFromAbove)
            coinInfo.Get<LayoutRect>()!.Anchored = CoinPlace(CoinOutOfView);
        MoveCoinInfo(CoinPlace(CoinInView), Ease.Linear);
    }

    /// <summary>Moves the coin counter back to its place, or out of sight if that is hidden.</summary>
    public void UIInShopPowerUp()
    {
        if (!CoinsAreOut)
            return;
        var (parent, place) = coinHome;
        if (parent.ActiveInScene)
        {
            parent.Add(coinInfo!, keepWorld: true);
            MoveCoinInfo(place, Ease.OutBack);
            return;
        }
        parentAboveUI?.Object.Add(coinInfo!, keepWorld: true);
        var leaves = MoveCoinInfo(CoinPlace(CoinOutOfView), Ease.Linear);
        if (GoldPropertyView.Current is { IsCounting: true })
            leaves.After(CoinCounts);                       // a price that was just paid can be read
        leaves.Then(() =>
        {
            parent.Add(coinInfo!);
            coinInfo!.Get<LayoutRect>()!.Anchored = place;
        });
    }

    Vector2 CoinPlace(float y)
    {
        var rect = coinInfo!.Get<LayoutRect>()!;
        return new(CoinInShop + rect.Pivot.X * rect.Size.X, y);
    }

    Tween MoveCoinInfo(Vector2 place, Func<float, float> ease)
    {
        Tween.StopAll(coinInfo!);
        return coinInfo!.Get<LayoutRect>()!.AnchorTo(place, CoinSeconds).With(ease);
    }

    /// <summary>Whether the first finger has just gone down.</summary>
    public bool OnPointerDown() => Input.Touches is [{ Phase: TouchPhase.Began }, ..];
    public bool OnPointerUp() => Input.Touches is [{ Phase: TouchPhase.Ended }, ..];

    /// <summary>Where the first finger is, in pixels of the screen; 0 without one.</summary>
    public Vector3 PositionTouch() => Input.Touches is [var first, ..] ? new(first.Position, 0) : default;

    /// <summary>Whether the first finger is on the interface, so that the house below must not hear it.</summary>
    public bool IsPoiterUI() => Input.Touches is [var first, ..] && PointerModule.IsOver(first.Finger);
}
