namespace Tolmira;

/// <summary>The kinds of play that targets call for. No target calls for SprawlJam, ReachLollipop or FindTreasure.</summary>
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
