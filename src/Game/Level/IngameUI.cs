namespace Tolmira;

/// <summary>The interface over a running level.</summary>
public class IngameUI : Component
{
    static readonly StageLocal<IngameUI?> Shown = new();

    public static IngameUI? Current { get => Shown.Value; protected set => Shown.Value = value; }

    /// <summary>The advert for more moves was offered in this level.</summary>
    public bool isShowedReward;
    public SceneObject? addMoveAds;

    /// <summary>Where won coins and stars fly to.</summary>
    public SceneObject targetCoin = null!, targetStar = null!;

    public void SetStarTxt(int star) { }
    public void AddGold(int coinAdd, bool isSound, bool isOnlyDisplay, Action? action) => action?.Invoke();
    public void RunBoosterAds() { }
    public void ShowSkipBtn() { }
}
