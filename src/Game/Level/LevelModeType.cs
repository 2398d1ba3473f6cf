namespace Tolmira;

/// <summary>The kinds of play that targets call for.</summary>
public enum LevelModeType
{
    CollectItems,
    ExitMusicNote,
    SprawlJam,
    ReachLollipop,
    FindTreasure,
    FindMice,
    FindAntique,
    FindEnvelope,
    DoorAndKey,
    CollectCuckooClock,
    RedCarpet,
    ToyTrain,
}
