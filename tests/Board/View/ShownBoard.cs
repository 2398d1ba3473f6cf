using System.Numerics;

namespace Tolmira.Tests;

/// <summary>A level being played on a small board, with its views and its pools, but without a window.</summary>
sealed class ShownBoard : IDisposable
{
    public readonly RunningStage Stage;
    public readonly LevelController Play;

    public ShownBoard(string drawn, string legend = "", string drops = "", bool pooled = true, StageOptions? options = null, params TargetConfig[] targets)
    {
        Stage = new((options ?? Game.Options) with { Strict = true, Seed = 1, FirstScene = null });
        if (pooled)
            Pool("Level/Elements/SpineBrick", "Level/Elements/SpineNewBomb", "Level/Elements/SpineWaffle", "Level/Elements/SpineElements");
        Play = new() { level = Boards.Level(drawn, legend, drops: drops, targets: targets), board = new("Board"), PlayStep = LevelPlayStep.Playing };
        new SceneObject("Level").Add(Play);
        Stage.Step(1 / 60f, 40);        // the input lock of a new level
    }

    public GridModel Model => Play.level.currentGrid;
    public Grid Grid => Play.currGridView!;

    public CellModel Cell(int row, int col) => Model.GetCellAt(row, col)!;
    public Element Piece(int row, int col) => Grid.GetElement(Cell(row, col).element)!;
    public static string? Plays(ItemView view) => view.anim?.Current()?.Name;

    public void Swap(int row, int col, int toRow, int toCol)
    {
        (Play.swapActiveCell, Play.swapPassiveCell) = (Cell(row, col), Cell(toRow, toCol));
        Play.DoSwap();
    }

    public void ShowEffects() => ShowEffects(Play);

    public static void ShowEffects(LevelController play)
    {
        var effects = new SceneObject("Effects");
        play.board.Add(effects);
        new SceneObject("Effect Controller").Add(new EffectController { uiEffectsHolder = new("Flights"), gridEffectsHolder = effects });
    }

    /// <summary>Plays the strongest swap; false when there is none.</summary>
    public bool PlayAny()
    {
        if (Engine.Instance.GetAllSwapablePairs(Model.activeRange) is not [var best, ..])
            return false;
        Swap(best.activeCell.row, best.activeCell.col, best.passiveCell.row, best.passiveCell.col);
        return true;
    }

    /// <summary>Hits a piece once, as the engine does, and answers its view.</summary>
    public Element Hit(int row, int col)
    {
        var view = Piece(row, col);
        view.element!.Eliminate();
        view.element.OpenByHit();
        view.OnHPChange();
        return view;
    }

    public void Wait(float seconds) => Stage.Step(1 / 60f, (int)MathF.Ceiling(seconds * 60));

    /// <summary>Waits until the board is at rest. No piece may leap further than to the next cell, as it does with a swap.</summary>
    public void Settle()
    {
        Dictionary<object, Vector3> places = [];
        for (var frames = 0; frames < 3000; frames++)
        {
            Stage.Step(1 / 60f);
            foreach (var (item, view) in Grid.items)
            {
                if (!view.Exists)
                    continue;
                var place = view.Object.LocalPosition with { Z = 0 };
                Assert.True(Vector3.Distance(places.GetValueOrDefault(item, place), place) < 1.5f, $"{item} leaps from {places.GetValueOrDefault(item)} to {place}");
                places[item] = place;
            }
            if (Play.IsOperatable(true))
                return;
        }
        Assert.Fail("the board does not come to rest");
    }

    /// <summary>What the board shows and its model does not hold, or the other way round; "" when they agree.</summary>
    public string Differences()
    {
        var faults = new List<string>();
        var held = new HashSet<ItemModel>(Model.outBubbleNozzles);
        foreach (var cell in Model.ActiveCells())
            foreach (var item in new ItemModel?[] { cell.element, cell.obstacle, cell.addition })
                if (item is not null && held.Add(item))
                    Check(item, cell);
        faults.AddRange(Grid.items.Keys.Where(item => !held.Contains(item)).Select(item => $"{item} is shown and gone"));
        foreach (var layer in (GridHolderType[])[GridHolderType.Elements, GridHolderType.Obstacles, GridHolderType.Addition])
            faults.AddRange(Grid.GetHolder(layer).Where(it => it.Get<ItemView>() is not { } view || !Grid.items.ContainsValue(view))
                .Select(it => $"{it.Name} is left over"));
        return string.Join('\n', faults);

        void Check(ItemModel item, CellModel cell)
        {
            if (!Grid.items.TryGetValue(item, out var view) || !view.Exists)
                faults.Add($"{item} has no view");
            else if (Vector2.Distance(new(view.Object.LocalPosition.X, view.Object.LocalPosition.Y), new(cell.col, cell.row)) > 0.001f)
                faults.Add($"{item} of {cell.pos} is shown at {view.Object.LocalPosition}");
            else if (item is ElementModel { isJelly: true } jelly && view.anim!.Skin != $"brick{(int)jelly.color}_0")
                faults.Add($"{item} wears {view.anim.Skin}");
        }
    }

    public void Dispose() => Stage.Dispose();

    void Pool(params string[] paths)
    {
        var pools = new SceneObject("Pools").Add(new GameObjectPoolManager());
        pools.OnSceneLoad(PoolPlace.Level, [.. paths.Select(path => new GameObjectPoolManager.PoolObjConfig(path) { countReal = 5 })]);
        Stage.Step(1 / 60f, paths.Length);          // it fills one path a frame
    }
}
