namespace Tolmira;

/// <summary>Why a play was lost, if not because its moves ran out.</summary>
public enum LevelFailReason
{
    None,
    ClockTimeUp,
}
