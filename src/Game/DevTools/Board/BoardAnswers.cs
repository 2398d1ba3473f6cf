using System.Runtime.CompilerServices;

namespace Tolmira;

/// <summary>All that the model answers about a cell, as a tree.</summary>
static class BoardAnswers
{
    sealed record Question(Func<CellModel, bool> Ask, [CallerArgumentExpression(nameof(Ask))] string Text = "")
    {
        public string Name { get; } = Text[(Text.LastIndexOf('.') + 1)..].TrimEnd('(', ')');
    }

    static readonly Question[] questions =
    [
        new(static it => it.available), new(static it => it.isShaft), new(static it => it.isExit), new(static it => it.isFill), new(static it => it.hasJam),
        new(static it => it.isEmpty), new(static it => it.isCompletelyEmpty), new(static it => it.swapable), new(static it => it.matchable),
        new(static it => it.moveable), new(static it => it.isBlockMove), new(static it => it.explodeable), new(static it => it.eliminateable),
        new(static it => it.sideEliminateable), new(static it => it.isCrushable), new(static it => it.isElimByBomb), new(static it => it.isBlockConveyor),
        new(static it => it.CanHoney), new(static it => it.CanJam), new(static it => it.CanBubbled), new(static it => it.flyMobTarget),
        new(static it => it.CanHideMice()), new(static it => it.CanShuffle()), new(static it => it.CanCellFormComplex()),
        new(static it => it.CanDelayFormComplex()), new(static it => it.CanBreakBubble()),
        new(static it => it.HasBigElementCellAndNotAnchor()), new(static it => it.generatorEnable),
        new(static it => it.isInTeleporter), new(static it => it.isOutTeleporter),
        new(static it => it.isAllowReceive), new(static it => it.isWaitReceive), new(static it => it.isForbidReceive), new(static it => it.isDropLocked),
    ];

    public static TolmiraJSONObject About(CellModel cell, LevelController play)
    {
        var (answers, level, board, engine) = (TolmiraJSONObject.CreateDict(), play.level, play.level.currentGrid, Engine.Instance);
        answers.Add("Cell", $"{cell.row}, {cell.col}");
        foreach (var (layer, item) in (ReadOnlySpan<(string, ItemModel?)>)[("Over it", cell.obstacle), ("Piece", cell.element), ("Below", cell.addition)])
            if (item is not null)
                answers.Add(layer, $"{item.name}, {item.hp}/{item.maxHp}");
        if (cell.collectionModel is { } toy)
            answers.Add("Hidden", $"{toy.name}, {toy.type}{(toy.isCollected ? ", collected" : "")}");
        if (play.currGridView?.bookTargets.Find(book => book.model == cell.element) is { } wanted)
            answers.Add("The book has", $"{wanted.numCollected} of {wanted.numRequire} {wanted.color}{(wanted.beCollected ? ", done" : "")}");
        answers.Add("Falls", $"{DirectionUtil.v2ToDir(cell.direction)}, {cell.posWeight} to go");
        cell.sidePrevs = null;                          // noted for this list alone: play doesn't read them
        foreach (var side in Engine.SIDE_DIRECTIONS)
            board.FindSidePrev(cell, side);
        answers.Add("From", Places([cell.prev, .. engine.GetAllSideSlideInCells(cell, force: true)]));
        if (cell.sidePrevs is not null)
        {
            answers.Add("From another path", Places(engine.GetValidSidePrevs(cell)));
            answers.Add("Next from there", Places([engine.GetMovableSidePrevCell(cell)]));
        }
        answers.Add("To", Places([cell.next]));
        if (cell.HasGenerator && level.ItemGeneratorManager is { } drops)
        {
            answers.Add("Generator", drops.IsGeneratorIdHasKeepCondition(cell.generatorId) ? $"{cell.generatorId}, keeps a kind" : $"{cell.generatorId}");
            answers.Add("Doubles", drops.GetDebugInfo());
        }
        foreach (var question in questions)
            if (question.Ask(cell))
                answers.Add(question.Name, "yes");
        if (cell.element is { } piece)
        {
            if (piece.isMatchElement)
                answers.Add("Matches by", piece.GetMatchKey());
            answers.Add("Of its kind", engine.GetActiveCells(board, piece.type, piece.color)?.Length ?? 0);
            if (engine.GetUnActiveCells(board, piece.type, piece.color) is { Length: var unseen })
                answers.Add("Outside the window", $"{unseen} more");
        }
        if (board.AllCells().Any(static it => it.isExit))
            answers.Add("A note gets out", AI.Instance.GetEligibleCellsFromMusicNoteCellToExit(cell, []));
        answers.Add("Seen towards", TreeView.Tree(
            Enum.GetValues<Direction>(), static way => $"{way}", way => board.IsVisibleAt(cell.row, cell.col, DirectionUtil.dirToV2(way))));
        answers.Add("Seen past a corner", board.HasVisibleAngle(cell.row, cell.col));
        answers.Add("… within the window", play.gridCamera.viewport.HasVisableAngle(cell.row, cell.col));
        var point = board.cameraInfo.GetPointContainCell(cell.row, cell.col);
        answers.Add("Seen from point", play.gridCamera.InCurrentOrTargetPosNotScaled(point.pos) ? $"{point.predefinedId}, as now" : $"{point.predefinedId}");
        answers.Add("The level", play.mode.GetLevelModeType());
        answers.Add("Moves made", level.costMoves);
        if (play.topBar.Living is { } bar)
        {
            var next = bar.GetStarScore(bar.getStar());
            answers.Add("Score", $"{bar.Score} of {bar.ScoreUpperBound}, {bar.getStar()} stars" + (next > 0 ? $", the next from {next}" : ""));
        }
        answers.Add("Still wanted", level.GetRemainTargetStr());
        if (play.conf.GetSeedConfigById(level.seedId) is { } variant && variant.GetGridConfig(board.id) is { } drawn)
        {
            answers.Add("Board", $"{board.id} of {string.Join(", ", variant.GetGridList())}");
            answers.Add("Cell as drawn", drawn.GetCell(cell.row, cell.col).GetJsonData());
            answers.Add("Board as drawn", drawn.GetJsonData());
        }
        return answers;
    }

    static string Places(IEnumerable<CellModel?> cells) =>
        string.Join(", ", cells.OfType<CellModel>().Select(static cell => $"{cell.row}/{cell.col}")) is { Length: > 0 } places ? places : "nowhere";
}
