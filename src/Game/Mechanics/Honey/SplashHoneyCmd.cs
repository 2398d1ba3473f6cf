namespace Tolmira;

/// <summary>A broken jar splashes honey to both sides, cell after cell, as far as the board can be seen.</summary>
public class SplashHoneyCmd(ElementModel jar) : BaseCommand
{
    const float CellsPerSecond = 8;
    const float LeastTime = 0.4f;

    readonly GridModel gridModel = Engine.grid;
    readonly bool alongRow = (HoneyJarType)jar.subType == HoneyJarType.Horizontal;
    float time;
    int step;
    bool isSplashed;

    public override void Start()
    {
        Effects?.ShowSplashHoneyEffect(jar.row, jar.col, alongRow ? 0 : 90);
        SoundManager.Instance?.SplashHoney();
    }

    public override void Update(float deltaTime)
    {
        time += deltaTime;
        for (; !isSplashed && step <= time * CellsPerSecond; step++)
            isSplashed = !(Splash(-step) | (step == 0 || Splash(step)));
        if (!isDone && isSplashed && time >= LeastTime)
            Done();
    }

    /// <summary>Puts honey on the cell at this distance, if it can take some; false beyond the edge.</summary>
    bool Splash(int distance)
    {
        var (row, col) = alongRow ? (jar.row, jar.col + distance) : (jar.row + distance, jar.col);
        if (!gridModel.activeRange.Contains(row, col))
            return false;
        if (gridModel.GetCellAt(row, col) is { } cell)
            Engine.SplashHoney(cell);
        return true;
    }
}
