namespace Tolmira;

/// <summary>Targets that have a figure of their own, and Tile for all additions, which are pictures.</summary>
public enum TargetTypeElement
{
    None,
    Jelly,
    Waffle,
    CupCake,
    Mice,
    Envelope,
    Antique,
    EndlessWall,
    Button,
    Alternater,
    MusicNote,
    Clock,
    Umbrella,
    Tile,
    Table,
    Door,
    Statue,
    Lamp,
    Telephone,
    CuckooClock,
    MarkedJelly,
    TrainCarriage,
}
