namespace Tolmira;

/// <summary>Settings that hold for every level.</summary>
public class LevelSetConfig
{
    static readonly StageLocal<LevelSetConfig> current = new(() => new());

    public static LevelSetConfig Current => current.Value;

    /// <summary>Whether a colour bomb goes off when another bomb's blast reaches it.</summary>
    public bool IsColorBombTirggerByBomb;
}
