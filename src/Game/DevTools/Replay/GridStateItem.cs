namespace Tolmira;

/// <summary>What a step of a recorded play holds: the board at rest, or what was done to it.</summary>
public enum RoundType { State, Operation }

/// <summary>What the board showed when it had come to rest.</summary>
public sealed class GridStateItem
{
    public const int MAX_ROW = 9, MAX_COL = 12;

    /// <summary>A <see cref="CellWord"/> for each cell, row by row from below.</summary>
    public ulong[] State = new ulong[MAX_ROW * MAX_COL];
    public List<CollectionItem> collection = [];
    public List<TargetItem> targets = [];

    /// <summary>The swaps that were possible, each by the places of its two cells in <see cref="State"/>.</summary>
    public List<(int First, int Second)> swapable = [];
    public int moves;
}

/// <summary>A toy of a recorded board, placed by its lowest row and column.</summary>
public readonly record struct CollectionItem(int row, int col, int rowSpan, int colSpan, int type);

public readonly record struct TargetItem(ItemType type, int subType, ElementColor color, int numReq, int numElim);

/// <summary>One step of a play, and when it came, in milliseconds.</summary>
/// <param name="subId">Which of the states, or of the operations.</param>
public readonly record struct RoundData(RoundType roundType, long roundTime, int subId);

/// <summary>A whole play, as it is kept.</summary>
public sealed class RecordedPlay
{
    public List<GridStateItem> states = [];
    public List<OperationItem> operations = [];
    public List<RoundData> rounds = [];

    /// <summary>The level's log, as text.</summary>
    public string log = "";

    static string File => Path.Combine(Desktop.DataFolder, "replay.json");

    /// <summary>The last play that was recorded; null when there is none.</summary>
    public static RecordedPlay? Load() => System.IO.File.Exists(File) ? FileUtil.ReadObject<RecordedPlay>(File) : null;

    public void Save() => FileUtil.WriteObject(File, this);
}
