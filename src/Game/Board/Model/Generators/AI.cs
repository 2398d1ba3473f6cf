namespace Tolmira;

/// <summary>What the older generators may drop now.</summary>
public partial class AI : Singleton<AI>
{
    const int NoteColors = 3;

    LevelModel? level;
    LevelGenerateWeightModel? levelGeneratorModels;

    /// <summary>The round in which a music note was last made.</summary>
    int? lastNoteRound;

    public void StartLevel(LevelModel level)
    {
        this.level = level;
        lastNoteRound = null;
    }

    public void SetLevelGenerate(LevelGenerateWeightModel model) => levelGeneratorModels = model;

    /// <summary>
    /// Whether one more of the kind may come onto the board. Music notes come at most one a round, and only while their targets need some.
    /// </summary>
    public bool CanGenerateType(ElementType type)
    {
        if (levelGeneratorModels == null)
        {
            TolmiraDebug.LogError("AI:: _levelGeneratorModels is null");
            return true;
        }
        var most = levelGeneratorModels.genTypeConfs.Find(limit => limit.type == type)?.maxIn ?? 0;
        if (type == ElementType.MusicNote)
        {
            var need = NoteTargets.Sum(target => target.numReq - target.numElim);
            if (need <= 0 || (lastNoteRound is { } last && last == Engine.s_instance?.round.step))
                return false;
            most = Math.Min(need, most);
        }
        return most <= 0 || OnBoard(type).Count() < most;
    }

    /// <summary>Gives equal weight to the notes that are still needed, and none to the others; false when none is needed.</summary>
    public bool CanGenerateMusic(int[] colorWeights)
    {
        for (var i = NoteColors; i < colorWeights.Length; i++)
            colorWeights[i] = 0;
        if (levelGeneratorModels == null)
        {
            TolmiraDebug.LogError("AI:: _levelGeneratorModels is null");
            return false;
        }
        var needs = new int[NoteColors];
        foreach (var target in NoteTargets)
            if (Slot((int)target.color) is { } slot)
                needs[slot] = target.numReq - target.numElim;
        foreach (var note in OnBoard(ElementType.MusicNote))
            if (Slot(note.subType) is { } slot)
                needs[slot]--;
        for (var i = 0; i < Math.Min(NoteColors, colorWeights.Length); i++)
            colorWeights[i] = needs[i] >= 1 ? 1000 : 0;
        if (colorWeights.Any(static weight => weight > 0))
            return true;
        TolmiraDebug.LogError("music color is null.");
        return false;

        static int? Slot(int color) => color is >= 1 and <= NoteColors ? color - 1 : null;
    }

    public void RecodeCreate(ElementType type, int round)
    {
        if (type == ElementType.MusicNote)
            lastNoteRound = round;
    }

    /// <summary>Whether a music note at the cell can reach an exit.</summary>
    public bool GetEligibleCellsFromMusicNoteCellToExit(CellModel cell, Dictionary<CellModel, bool> memo)
    {
        if (memo.TryGetValue(cell, out var known))
            return known;
        if (cell.isExit)
            return true;
        memo[cell] = false;                         // a path that comes back to the cell leads to no exit
        return memo[cell] = Engine.Instance.GetNextCellsForMusicNote(cell).Exists(next => GetEligibleCellsFromMusicNoteCellToExit(next, memo));
    }

    IEnumerable<TargetModel> NoteTargets =>
        (level?.targets ?? []).Where(target => target.type == ItemType.Element && target.subType == (int)ElementType.MusicNote);

    IEnumerable<ElementModel> OnBoard(ElementType type) =>
        level == null ? [] : level.currentGrid.AllCells().Select(cell => cell.element).OfType<ElementModel>().Where(element => element.type == type);
}
