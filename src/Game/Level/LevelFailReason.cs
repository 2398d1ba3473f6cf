namespace Tolmira;

/// <summary>Why a play was lost.</summary>
public enum LevelFailReason
{
    None,
    ClockTimeUp,
}
