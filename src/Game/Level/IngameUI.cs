namespace Tolmira;

/// <summary>The interface over a running level.</summary>
public class IngameUI : Component
{
    static readonly StageLocal<IngameUI?> Shown = new();

    public static IngameUI? Current { get => Shown.Value; protected set => Shown.Value = value; }

    /// <summary>The advert for more moves was offered in this level.</summary>
    public bool isShowedReward;
    public SceneObject? addMoveAds;

    public void RunBoosterAds() { }
    public void ShowSkipBtn() { }
}
