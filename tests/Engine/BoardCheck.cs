using System.Numerics;

namespace Tolmira.Tests;

/// <summary>What holds on every board at rest, whatever was played; call it at each rest of one board.</summary>
/// <param name="edited">Developer's tools have put things on the board, or taken them off, that no target knows of.</param>
sealed class BoardCheck(bool edited = false)
{
    HashSet<ElementModel> pieces = [];
    List<ItemModel> leftovers = [];

    public void Run()
    {
        var before = pieces;
        pieces = [];
        foreach (var cell in Engine.Instance.grid.AllCells())
        {
            Require(cell is { isDropLocked: false, isReciveLocked: false }, $"{cell.pos} is still locked");
            if (cell.element is not { } piece)
            {
                Require(cell.isShaft || cell.isAllowReceive, $"{cell.pos} stays closed: {cell.mode}");
                continue;
            }
            Require(pieces.Add(piece) || piece.isRanged, $"{piece} is on two cells");
            Require(piece.isRanged || piece.position == cell.pos, $"{piece} believes to be elsewhere than on {cell.pos}");
            Require(piece is { isDead: false, isMoving: false, isElimLocked: false }, $"{piece} is dead or still busy");
        }
        foreach (var piece in before)
            Require(piece.isDead || piece.alternateElement is not null || piece.isExitable || pieces.Contains(piece), $"{piece} was lost");
        foreach (var cell in Engine.Instance.grid.AllCells())
            Require(cell.addition is not { IsRedCarpet: true } || !cell.HasBackground, $"{cell.pos} has a carpet on a belt or a dye rug");
        if (!edited && LevelController.Current is { PlayStep: LevelPlayStep.Playing, level: var level })
            foreach (var target in level.targets.Where(static target => target is { isDynamic: true, type: not ItemType.Collection }))
                Require(target.GetRemainNum() == level.CountOnBoards(target), $"{target.GetRemain()}, and the boards hold {level.CountOnBoards(target)}");
        if (LevelController.Current is { currGridView: { } view, PlayStep: not LevelPlayStep.Ended })
            CheckViews(view);
    }

    void CheckViews(Grid view)
    {
        foreach (var cell in view.model.ActiveCells())
        {
            if (cell.element is { isRanged: false, isCottonCandy: false } piece)        // cotton candy is drawn as foam
                CheckView(view.GetElement(piece), piece, cell);
            if (cell.obstacle is { type: not ObstacleType.Chain } obstacle)      // chains are drawn as a whole
                CheckView(view.GetObstacle(obstacle), obstacle, cell);
        }
        // What plays its end may still be there at the first rest, but not at the next.
        foreach (var item in leftovers)
            Require(!view.items.ContainsKey(item), $"{item} is gone and still shown");
        leftovers = [.. view.items.Keys.Where(static item => item is ItemModel { isDead: true } and (ElementModel or ObstacleModel))
            .Concat(view.items.Keys.OfType<ElementModel>().Where(piece => piece.isExitable && !pieces.Contains(piece)))];
    }

    static void CheckView(ItemView? view, ItemModel item, CellModel cell)
    {
        Require(view.Exists && view.Object.Active, $"{item} is not shown");
        Require(view!.anim is null or { Enabled: true }, $"{item} can't move");
        Require(view.anim is null or { Tint.A: 1 } || item.name.StartsWith("Fairy"), $"{item} can hardly be seen");       // she fades at the edge
        var place = view.Object.LocalPosition;
        Require(Vector2.Distance(new(place.X, place.Y), new(cell.col, cell.row)) < 0.01f, $"{item} is shown at {place}");
    }

    static void Require(bool holds, string fault)
    {
        if (!holds)
            throw new InvalidOperationException(fault);
    }
}
