using System.Numerics;

namespace Tolmira;

/// <summary>A square blast pushes the pieces around it outwards, ring by ring, until the wave has left the board.</summary>
public class SquareElementShakeCmd(int row, int col) : BaseCommand
{
    const float RingTime = 0.06f, Push = 0.06f;
    const int WeakestRing = 9;

    static readonly StageLocal<bool> Active = new();

    int _ring;
    float _timeCount = RingTime;

    /// <summary>One wave at a time.</summary>
    public static bool isCommandActive { get => Active.Value; set => Active.Value = value; }

    public override void Start() => isCommandActive = true;

    public override void Update(float deltaTime)
    {
        _timeCount += deltaTime;
        if (_timeCount < RingTime || isDone)
            return;
        _timeCount = 0;
        _ring++;

        var board = Engine.Instance.grid.activeRange;
        bool left = col - _ring >= board.minCol, right = col + _ring <= board.maxCol;
        bool up = row + _ring <= board.maxRow, down = row - _ring >= board.minRow;
        for (var i = 0; i < 2 * _ring; i++)
        {
            if (left)
                Shake(row - _ring + i, col - _ring);
            if (right)
                Shake(row - _ring + 1 + i, col + _ring);
            if (up)
                Shake(row + _ring, col - _ring + i);
            if (down)
                Shake(row - _ring, col - _ring + 1 + i);
        }

        if (left || right || up || down)
        {
            Engine.Instance.StartSideShake();
            return;
        }
        isCommandActive = false;
        Done();
    }

    void Shake(int cellRow, int cellCol)
    {
        if (Engine.Instance.grid.GetActiveCellAt(cellRow, cellCol) is not { } cell)
            return;
        var push = Vector2.Normalize(new(cellCol - col, cellRow - row)) * Push * (WeakestRing - _ring);
        Engine.Instance.TryShakeElementOnCell(cell, [new(push, 0.2f), new(push * -1.8f, 0.2f), new(push * 1.3f, 0.2f), new(push * -0.5f, 0.3f)]);
    }
}
