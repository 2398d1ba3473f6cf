namespace Tolmira.Tests;

public class RandomLevelTests
{
    const int Levels = 1000;

    [Fact]
    public void Every_level_ends_and_leaves_its_board_in_order()
    {
        List<string> faults = [];
        for (int seed = 0; seed < Levels && faults.Count < 5; seed++)
        {
            string drawn = RandomLevels.Draw(seed);
            using var stage = Boards.Stage(seed);
            try
            {
                // Slow machines give long frames.
                var player = new LevelPlayer(stage, RandomLevels.Create(drawn), seed, frame: seed % 5 == 0 ? 0.1f : 1 / 60f);
                var check = new BoardCheck(Engine.Instance.grid);
                player.AtRest = check.Run;
                player.PlayAll(best: seed % 2 == 0);
            }
            catch (Exception fault)
            {
                faults.Add($"level {seed}: {drawn}\n{Boards.Text(Engine.Instance.grid, RandomLevels.Legend)}\n{fault}\n");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>What holds on every board at rest.</summary>
    sealed class BoardCheck(GridModel grid)
    {
        HashSet<ElementModel> before = [];

        public void Run()
        {
            HashSet<ElementModel> pieces = [];
            foreach (CellModel cell in grid.AllCells())
            {
                Require(cell is { isDropLocked: false, isReciveLocked: false }, $"{cell.pos} is still locked");
                if (cell.element is not { } piece)
                {
                    Require(cell.isShaft || cell.HasObstacle || cell.isAllowReceive, $"{cell.pos} stays closed: {cell.mode}");
                    continue;
                }
                Require(pieces.Add(piece) || piece.isRanged, $"{piece} is on two cells");
                Require(piece.isRanged || piece.position == cell.pos, $"{piece} believes to be elsewhere than on {cell.pos}");
                Require(piece is { isDead: false, isMoving: false, isElimLocked: false }, $"{piece} is dead or still busy");
            }
            foreach (ElementModel piece in before)
                Require(piece.isDead || piece.alternateElement is not null || piece.isExitable || pieces.Contains(piece), $"{piece} was lost");
            before = pieces;
        }

        static void Require(bool holds, string fault)
        {
            if (!holds)
                throw new InvalidOperationException(fault);
        }
    }
}
