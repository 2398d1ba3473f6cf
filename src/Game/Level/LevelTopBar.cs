namespace Tolmira;

/// <summary>The bar of the running level with its moves, targets and score.</summary>
public class LevelTopBar : Component
{
    static readonly StageLocal<LevelTopBar?> current = new();

    public static LevelTopBar? Current { get => current.Value; protected set => current.Value = value; }

    int score;

    /// <summary>Coins counted during the bonus at the end.</summary>
    public int CoinReward { get; }

    public void AddScore(int addNum) => score += addNum;

    public void ShowCashReward(int amount) { }
}
