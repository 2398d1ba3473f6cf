using System.Numerics;

namespace Tolmira;

/// <summary>
/// The root of the interface. In every scene it builds four layers on the scene's canvas, "/UI", and puts the pieces that
/// exist once into them; between scenes it keeps those that are to live on.
/// </summary>
public class UIManager : Singleton<UIManager>
{
    const float CoinInShop = 144, CoinInView = -73.4f, CoinOutOfView = 77.7f;

    static readonly UIHolderType[] layers = Enum.GetValues<UIHolderType>();

    readonly Dictionary<UIHolderType, LayoutRect> _holders = [];
    readonly Dictionary<Type, UICacheInfo> _cacheObjects = [];
    SceneObject? _UILoadingOverlay;

    /// <summary>Where the coin counter belongs while it stands in the booster shop.</summary>
    (SceneObject Parent, Vector2 Place)? coinHome;

    /// <summary>Lies over what a popup dims of the running scene; holds the dimming.</summary>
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
            _holders.Add(type, canvas.Child(type.ToString())?.Get<LayoutRect>() ?? MakeHolder(canvas, type));
        foreach (var type in layers)
            canvas.Add(_holders[type].Object);

        if (!_UILoadingOverlay.Exists)
            _UILoadingOverlay = new(nameof(UILoadingOverlay)) { new LayoutRect(), new UILoadingOverlay() };
        canvas.Add(_UILoadingOverlay);
        _UILoadingOverlay.Get<LayoutRect>()!.Stretch();
        foreach (var info in _cacheObjects.Values)
            AddToHolder(info);
        MakePopupPieces();
    }

    /// <summary>Popups need their dimming and their manager, whichever scene comes first.</summary>
    void MakePopupPieces()
    {
        if (UIBoxOverlay.Current is null)
            AddToHolder(UIHolderType.Box, SceneObject.Build(UIBoxOverlay.Layout), false);
        if (PopupPanelManager.Current is null)
            AddToHolder(UIHolderType.Box, new(nameof(PopupPanelManager)) { new LayoutRect(), new PopupPanelManager() }, false);
    }

    /// <summary>The scene's own widgets become the content of the lowest layer.</summary>
    static LayoutRect MakeHolder(SceneObject canvas, UIHolderType type)
    {
        var rect = new LayoutRect();
        var holder = new SceneObject(type.ToString()) { rect };
        rect.Stretch();
        while (type == UIHolderType.HUD && canvas.ChildCount > 0)
            holder.Add(canvas.Child(0));
        canvas.Add(holder);
        return rect;
    }

    /// <summary>Before the scene changes: what lives on is taken out of it, and all else forgotten.</summary>
    public void ResetUIHierarchy()
    {
        ReturnCoinInfo();
        _holders.Clear();
        if (_UILoadingOverlay.Exists)
            Object.Add(_UILoadingOverlay);
        foreach (var (type, info) in _cacheObjects.ToArray())
            if (info.GlobalCache)
                Object.Add(info.CacheGameObject);
            else
                _cacheObjects.Remove(type);
    }

    // A shop lifts the counter onto the dimming, which lives on; the counter belongs to its scene and goes with it.
    void ReturnCoinInfo()
    {
        if (coinInfo.Exists && coinInfo.Parent is { } parent && parent == GetCacheGameObject<UIBoxOverlay>()?.Object)
            coinInfo.Detach();
    }

    public void ShowUILoadingOverlay() => _UILoadingOverlay.Living?.Active = true;
    public void HideUILoadingOverlay() => _UILoadingOverlay.Living?.Active = false;

    /// <summary>False when there is one of this type already: the newcomer is destroyed and has to leave its waking at that.</summary>
    public bool AddCacheGameObject<T>(UICacheInfo info)
    {
        if (GetCacheGameObject(typeof(T)) is not null)
        {
            info.CacheGameObject.Destroy();
            return false;
        }
        _cacheObjects[typeof(T)] = info;
        AddToHolder(info);
        return true;
    }

    public T? GetCacheGameObject<T>() where T : class, UICacheInfo => GetCacheGameObject(typeof(T)) as T;

    public UICacheInfo? GetCacheGameObject(Type type) =>
        _cacheObjects.TryGetValue(type, out var info) && info.CacheGameObject.Exists ? info : null;

    /// <summary>Null while no scene with an interface runs.</summary>
    public LayoutRect? GetHolderByType(UIHolderType type) => _holders.GetValueOrDefault(type).Living;

    public void AddToHolder(UICacheInfo info) => AddToHolder(info.HolderType, info.CacheGameObject, false);

    public void AddToHolder(UIHolderType type, SceneObject? child, bool worldPositionStays)
    {
        if (child.Exists)
            GetHolderByType(type)?.Object.Add(child, worldPositionStays);
    }

    public void SetParentUI(LayoutRect belowUI, LayoutRect aboveUI, SceneObject coinInfo)
    {
        parentBelowUI = belowUI;
        parentAboveUI = aboveUI;
        this.coinInfo = coinInfo;
    }

    /// <summary>Coins for the running scene to take in, or below 0 to pay.</summary>
    public void AddGold(int amount, bool haveSound)
    {
        if (HomeUI.Current is { } home)
            home.AddGold(amount, true);
        else if (IngameUI.Current is { } level)
            level.AddGold(amount, true, false, null);
        else
            UserConfig.Instance.Coin += amount;             // between two scenes nobody shows them
    }

    /// <summary>The booster shop opens: the coin counter stands above the dimming for as long.</summary>
    public void UIOutShopPowerUp()
    {
        if (!coinInfo.Exists || UIBoxOverlay.Current is not { } overlay || coinInfo.Parent == overlay.Object)
            return;
        var rect = coinInfo.Get<LayoutRect>()!;
        coinHome = (coinInfo.Parent!, rect.Anchored);
        overlay.Object.Add(coinInfo);
        rect.Anchored = new(CoinInShop + rect.Pivot.X * rect.Size.X, CoinOutOfView);
        MoveCoinInfo(CoinInView, 0.2f, Ease.Linear);
    }

    public void UIInShopPowerUp()
    {
        if (!coinInfo.Exists || coinHome is not var (parent, place) || !parent.Exists)
            return;
        coinHome = null;
        parentAboveUI?.Object.Add(coinInfo);
        MoveCoinInfo(CoinOutOfView, 0.2f, Ease.Linear).Then(() =>
        {
            parent.Add(coinInfo);
            coinInfo.Get<LayoutRect>()!.Anchored = place;
        });
    }

    Tween MoveCoinInfo(float y, float seconds, Func<float, float> ease)
    {
        var rect = coinInfo!.Get<LayoutRect>()!;
        Tween.StopAll(coinInfo);
        return rect.AnchorTo(new(CoinInShop + rect.Pivot.X * rect.Size.X, y), seconds).With(ease);
    }

    /// <summary>The first finger is on the interface, so the house below it must not hear it.</summary>
    public bool IsPoiterUI() => Input.Touches is [var first, ..] && PointerModule.IsOver(first.Finger);
}
