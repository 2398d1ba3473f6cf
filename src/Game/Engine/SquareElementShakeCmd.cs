using System.Numerics;

namespace Tolmira;

/// <summary>The wave of a square blast: it pushes the pieces around the blast outwards, ring by ring, until it has left the board.</summary>
public class SquareElementShakeCmd(int row, int col) : BaseCommand
{
    const float RingTime = 0.06f, Push = 0.06f;
    const int WeakestRing = 9;

    static readonly StageLocal<bool> Active = new();

    /// <summary>Whether a wave is under way; there is only one at a time.</summary>
    public static bool isCommandActive { get => Active.Value; set => Active.Value = value; }

    protected override IEnumerator<float> Play()
    {
        isCommandActive = true;
        yield return 0;
        for (var ring = 1; ShakeRing(ring); ring++)
            yield return RingTime;
        isCommandActive = false;
    }

    /// <summary>Shakes the pieces on one ring around the blast; false when no side of it lies on the board.</summary>
    bool ShakeRing(int ring)
    {
        var board = Engine.grid.activeRange;
        bool left = col - ring >= board.minCol, right = col + ring <= board.maxCol;
        bool up = row + ring <= board.maxRow, down = row - ring >= board.minRow;
        for (var i = 0; i < 2 * ring; i++)
        {
            if (left)
                Shake(row - ring + i, col - ring, ring);
            if (right)
                Shake(row - ring + 1 + i, col + ring, ring);
            if (up)
                Shake(row + ring, col - ring + i, ring);
            if (down)
                Shake(row - ring, col - ring + 1 + i, ring);
        }
        return left || right || up || down;
    }

    void Shake(int cellRow, int cellCol, int ring)
    {
        if (Shown is not null && Engine.grid.GetActiveCellAt(cellRow, cellCol) is { } cell)
            Engine.TryShakeElementOnCell(cell, Steps(new(cellCol - col, cellRow - row), ring));
    }

    /// <summary>The steps of a shake: away from the blast, and back in three swings.</summary>
    public static ElementShakeInfo[] Steps(Vector2 away, int ring)
    {
        var push = Vector2.Normalize(away) * Push * (WeakestRing - ring);
        return [new(push, 0.2f), new(push * -1.8f, 0.2f), new(push * 1.3f, 0.2f), new(push * -0.5f, 0.3f)];
    }
}
