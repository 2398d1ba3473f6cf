namespace Tolmira;

/// <summary>Clears the ways by which music notes can reach an exit, and first of all the cell right under a note.</summary>
public class ExitMusicNoteFinder : TargetFinder
{
    readonly GridModel _grid = Engine.Instance.grid;
    readonly Dictionary<CellModel, bool> _cellsBetweenMusicNotesAndExits = [];
    CellModel? _firstCellUnderMusicNote;

    public ExitMusicNoteFinder() => Priority = CELL_TOWARDS_MUSICNOTE_EXIT;

    public override void Setup()
    {
        _cellsBetweenMusicNotesAndExits.Clear();
        _firstCellUnderMusicNote = null;
        if (Engine.Instance.GetActiveCells(_grid, ElementType.MusicNote, true, int.MaxValue) is not { } notes)
            return;
        foreach (var note in notes)
            CacheEligibleCellsFromMusicNoteToExit(note, _firstCellUnderMusicNote is null);
    }

    public override int GetCellPriority(CellModel cell, CellModel? fishCell)
    {
        if (!_cellsBetweenMusicNotesAndExits.GetValueOrDefault(cell))
            return NoTarget;
        return cell == _firstCellUnderMusicNote ? Priority + 1 : Priority;
    }

    // The way is noted from its end, so the last cell that is written down is the one next to the music note.
    bool CacheEligibleCellsFromMusicNoteToExit(CellModel cell, bool record)
    {
        if (_cellsBetweenMusicNotesAndExits.TryGetValue(cell, out var isOnTheWay))
            return isOnTheWay;
        // A way that runs in a circle leads nowhere.
        _cellsBetweenMusicNotesAndExits[cell] = false;
        if (cell.isExit)
            return _cellsBetweenMusicNotesAndExits[cell] = true;
        foreach (var next in Engine.Instance.GetNextCellsForMusicNote(cell))
        {
            if (_grid.IsBorderBlock(cell, next) || !CacheEligibleCellsFromMusicNoteToExit(next, record))
                continue;
            if (record && ElimFireWorkCmd.VerifyFireWorkTargetFilter(next))
                _firstCellUnderMusicNote = next;
            return _cellsBetweenMusicNotesAndExits[cell] = true;
        }
        return false;
    }
}
