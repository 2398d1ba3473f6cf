using System.Numerics;

namespace Tolmira;

/// <summary>Tells the popups where they belong in the level's interface, and brings the counters in when the level is won.</summary>
public class IngameManager : Component
{
    const float WideScreen = 1.7777778f;
    const float OutOfView = 300, InSeconds = 0.3f;

    static readonly StageLocal<IngameManager?> instance = new();

    public Canvas canvasScaler = null!;
    public LayoutRect parentBelowUI = null!, parentAboveUI = null!, groupTop = null!;
    public SceneObject coinInfo = null!;

    public static IngameManager? Instance => instance.Value.Living;

    protected override void WhenCreated()
    {
        if (!Instance.Exists)
            instance.Value = this;
    }

    protected override void WhenStarted()
    {
        UIManager.Instance.SetParentUI(parentBelowUI, parentAboveUI, coinInfo);
        UIManager.Instance.UpdateCoinInfo();
        canvasScaler.Match = (float)Screen.Width / Screen.Height > WideScreen ? 1 : 0;
    }

    /// <summary>Brings the counters in from beyond the picture's edge: their group shrinks to the picture's size.</summary>
    public void UserInfoShow()
    {
        Tween.StopAll(groupTop.Object);
        groupTop.Object.Active = true;
        groupTop.SizeOffset = new(OutOfView, OutOfView);
        groupTop.SizeTo(Vector2.Zero, InSeconds).With(Ease.OutBack);
    }
}
