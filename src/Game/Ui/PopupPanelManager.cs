#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public class PopupPanelManager : Component
{
    public static PopupPanelManager? Current { get; }
    public void Reset() { }
    public void ShowBox(PopupPanelAnimInfo? request) { }
    public void ShowShopCoinPanel(ShopCoinPanelInfo info, PopupPanelShowType showType) { }
    public void ShowShopPowerUpPanel(ShopPowerUpInfo info, PopupPanelShowType showType) { }
    public void ShowNoticeRewardPanel(RewardInfo info, PopupPanelShowType showType) { }
    public void ShowStartGamePanel(StartGameInfo info, PopupPanelShowType showType) { }
    public void ShowRandomStartPropPanel(RandomStartPropInfo info, PopupPanelShowType showType) { }
    public void ShowAdd5Box(PopupPanelShowType showType) { }
    public void HideAdd5Box(PopupPanel panel, PopupPanelCloseType closeType) { }
    public void HideLevelRequirePreviewBox(PopupPanel panel) { }
}
