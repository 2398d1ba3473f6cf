namespace Tolmira;

// The end-of-level bonus: every move that is left becomes a bomb, and then all bombs of the board go off.
public partial class Engine
{
    const int MostCrossBombs = 5;
    const float BonusBombTime = 0.4f;

    /// <summary>Plans the whole end-of-level bonus in one frame; commands with delays play it.</summary>
    public IEnumerator<Wait> ShowGrandFinalBoom()
    {
        yield return Wait.Frame;
        var controller = LevelController.Current!;
        var bombs = BombsOnBoard();
        LevelTopBar.Current?.ShowCashReward(LevelSetConfig.Current.PassLevelReward);

        var pieces = controller.GetAvailableJammingTimeCells();
        var moves = controller.level.moves;
        var bombCount = Math.Min(moves, pieces.Count);
        float time = 0, lastBombTime = 0;
        for (var i = 0; i < moves; i++)
        {
            time += BonusGap(i);
            StartRoutine(ReduceMoveAndAddScore(time + 0.2f));
            if (i >= bombCount)
                continue;
            var piece = pieces[i].element!;
            var bomb = ElementModel.CreateBomb(i < MostCrossBombs ? BombType.Cross : BombType.Square, piece.color);
            bombs.Add(bomb);
            Begin(new JammingTimeCmd(piece, bomb, BonusBombTime, JammingTimeCmd.Source.JammingTime), time - 0.3f);
            lastBombTime = time;
        }
        TriggerJammingBomb(lastBombTime + 0.6f, bombs);
    }

    /// <summary>Stops all that the end-of-level bonus has begun or still plans, because the player skips it.</summary>
    public void RemoveCommandShowGrandFinal() => commander.ClearAllCommand();

    IEnumerator<Wait> ReduceMoveAndAddScore(float delay)
    {
        yield return Wait.Seconds(delay);
        AddScore(0);
        LevelController.Current!.level.moves--;
    }

    // The bombs come faster and faster.
    static float BonusGap(int index) => index == 0 ? 0 : Math.Max(0.1f, 0.7f - 0.15f * index);

    List<ElementModel> BombsOnBoard()
    {
        List<ElementModel> bombs = [];
        for (var row = grid.activeRange.minRow; row <= grid.activeRange.maxRow; row++)
            for (var col = grid.activeRange.minCol; col <= grid.activeRange.maxCol; col++)
                if (grid.GetCellAt(row, col) is { obstacle: null, element: { isComplex: true } bomb })
                    bombs.Add(bomb);
        return [.. bombs.OrderBy(static bomb => bomb.subType != (int)BombType.Color)];
    }
}
