namespace Tolmira;

/// <summary>Finds the cells by which music notes can reach an exit; the one right under a note comes first.</summary>
public class ExitMusicNoteFinder : TargetFinder
{
    readonly GridModel grid = Engine.Instance.grid;
    readonly Dictionary<CellModel, bool> cellsBetweenMusicNotesAndExits = [];
    CellModel? firstCellUnderMusicNote;

    public ExitMusicNoteFinder() => Priority = CELL_TOWARDS_MUSICNOTE_EXIT;

    public override void Setup()
    {
        cellsBetweenMusicNotesAndExits.Clear();
        firstCellUnderMusicNote = null;
        if (Engine.Instance.GetActiveCells(grid, ElementType.MusicNote, randomOrder: true) is not { } notes)
            return;
        foreach (var note in notes)
            CacheEligibleCellsFromMusicNoteToExit(note, firstCellUnderMusicNote is null);
    }

    public override int GetCellPriority(CellModel cell, CellModel? fishCell)
    {
        if (!cellsBetweenMusicNotesAndExits.GetValueOrDefault(cell))
            return NoTarget;
        return cell == firstCellUnderMusicNote ? Priority + 1 : Priority;
    }

    // The way is noted from its end, so the last cell that is written down is the one next to the music note.
    bool CacheEligibleCellsFromMusicNoteToExit(CellModel cell, bool record)
    {
        if (cellsBetweenMusicNotesAndExits.TryGetValue(cell, out var isOnTheWay))
            return isOnTheWay;
        // A way that runs in a circle leads nowhere.
        cellsBetweenMusicNotesAndExits[cell] = false;
        if (cell.isExit)
            return cellsBetweenMusicNotesAndExits[cell] = true;
        foreach (var next in Engine.Instance.GetNextCellsForMusicNote(cell))
        {
            if (grid.IsBorderBlock(cell, next) || !CacheEligibleCellsFromMusicNoteToExit(next, record))
                continue;
            if (record && ElimFireWorkCmd.VerifyFireWorkTargetFilter(next))
                firstCellUnderMusicNote = next;
            return cellsBetweenMusicNotesAndExits[cell] = true;
        }
        return false;
    }
}
