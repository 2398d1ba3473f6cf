namespace Tolmira.Tests;

public class CellQueryTests
{
    [Theory]
    [InlineData(ElementColor.None, 9, 4, 2)]
    [InlineData(ElementColor.Red, 9, 3, 1)]
    [InlineData(ElementColor.Red, 2, 2, 1)]
    [InlineData(ElementColor.Red, 0, 0, 0)]
    public void Pieces_of_a_colour_are_found_inside_the_window_and_outside(ElementColor color, int amount, int inside, int outside)
    {
        using var board = new ShownBoard("r - g / r b - / r r -");
        board.Model.activeRange = new(0, 0, 2, 2);
        Assert.Equal(inside, Engine.Instance.GetActiveCells(board.Model, ElementType.Jelly, color, true, amount)?.Length ?? 0);
        Assert.Equal(outside, Engine.Instance.GetUnActiveCells(board.Model, ElementType.Jelly, color, true, amount)?.Length ?? 0);
    }

    [Theory]
    [InlineData(0, false, 20)]
    [InlineData(3, false, 3)]
    [InlineData(0, true, 8)]
    [InlineData(3, true, 3)]
    public void The_cells_round_a_cell_can_be_chosen_and_counted(int amount, bool onlyRed, int found)
    {
        using var stage = Boards.Stage();
        Engine.Instance.grid = Boards.Of("r b r b r / b b b b b / r b r b r / b b b b b / r b r b r");
        var cells = Engine.Instance.GetAdjacentCells(
            2, 2, 2, amount, onlyRed ? static cell => cell.element!.color == ElementColor.Red : null, includeSelf: false, includeCorner: onlyRed, cornerSize: 1);
        Assert.Equal(found, cells.Distinct().Count());
        Assert.All(cells, cell => Assert.True(!onlyRed || cell.element!.color == ElementColor.Red));
    }

    [Theory]
    [InlineData(true, true, "b r%", "r% r%")]
    [InlineData(false, true, "b% r", "r% r")]
    [InlineData(true, false, "r b%", "r% b%")]
    public void Pieces_and_what_covers_them_change_cells_together_or_alone(bool withCover, bool withPiece, string swapped, string copied)
    {
        const string legend = "% Pretzel hp 2";
        using var stage = Boards.Stage();
        var board = Boards.Of("r% b", legend);
        Engine.Instance.SwapCell(board[0, 0], board[0, 1], withCover, withPiece);
        Assert.Equal(swapped, Boards.Text(board, legend));

        board = Boards.Of("r% b", legend);
        Engine.Instance.ReplaceCell(board[0, 1], board[0, 0], withCover, withPiece);
        Assert.Equal(copied, Boards.Text(board, legend));
    }
}
