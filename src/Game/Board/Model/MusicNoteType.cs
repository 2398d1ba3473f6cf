namespace Tolmira;

/// <summary>The sub-kind of a music note, which is its colour slot as well.</summary>
public enum MusicNoteType
{
    None,
    SixteenthNote,
    EighthNote,
    GClef,
}
