#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public class UIManager : Singleton<UIManager>
{
    public LayoutRect? parentBelowUI { get; set; }
    public LayoutRect? parentAboveUI { get; set; }
    public SceneObject? coinInfo { get; set; }
    public void CreateUIHierarchy() { }
    public void ResetUIHierarchy() { }
    public void ShowUILoadingOverlay() { }
    public void HideUILoadingOverlay() { }
    public bool AddCacheGameObject<T>(UICacheInfo info) => default!;
    public T? GetCacheGameObject<T>() where T : class, UICacheInfo => default!;
    public UICacheInfo? GetCacheGameObject(Type type) => default!;
    public LayoutRect? GetHolderByType(UIHolderType type) => default!;
    public void AddToHolder(UICacheInfo info) { }
    public void AddToHolder(UIHolderType type, SceneObject? child, bool worldPositionStays) { }
    public void SetParentUI(LayoutRect belowUI, LayoutRect aboveUI, SceneObject coinInfo) { }
    public void AddGold(int amount, bool haveSound) { }
    public void UIOutShopPowerUp() { }
    public void UIInShopPowerUp() { }
    public bool IsPoiterUI() => default!;
}
