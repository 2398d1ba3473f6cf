using System.Numerics;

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

    /// <summary>Where flights end.</summary>
    public Image? CoinGraphic => null;
    public Vector3 GetMovesPanelPos() => Object.Position;
    public Vector3 GetRequireTargetPos(int index, SceneObject? relativeTo = null) => Object.Position;

    /// <summary>Coins of the end-of-level bonus have arrived.</summary>
    public void AddCash(int cash) { }
}
