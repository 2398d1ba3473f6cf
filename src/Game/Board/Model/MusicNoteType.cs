namespace Tolmira;

/// <summary>The sub-kind of a music note. Targets and generators name it by the colour that has the same number.</summary>
public enum MusicNoteType
{
    None,
    SixteenthNote,
    EighthNote,
    GClef,
}
