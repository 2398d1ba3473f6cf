namespace Tolmira;

/// <summary>What a hit comes from; a hit may have several sources.</summary>
[Flags]
public enum ElimSource
{
    None = 0,
    Undefined = 1,      // none of the others, as when a tap or a swap sets off a bomb
    Match = 2,
    Side = 4,
    Bomb = 8,
    FireWork = 16,
    Spoon = 32,
    ColorBomb = 64,
    Umbrella = 128,
    Lawnmower = 256,
}

public static class ElimSourceExtension
{
    /// <summary>Whether two sets of sources have one in common.</summary>
    public static bool Has(this ElimSource keys, ElimSource flag) => (keys & flag) != 0;
}
