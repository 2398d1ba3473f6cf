namespace Tolmira;

/// <summary>Honey splashes from a cell to both sides, cell after cell, as far as the board can be seen.</summary>
public class SplashHoneyCmd(int row, int col, HoneyJarType type) : BaseCommand
{
    const float LeastTime = 0.4f;

    readonly GridModel gridModel = Engine.grid;
    readonly bool alongRow = type == HoneyJarType.Horizontal;
    float time;
    int step;
    bool isSplashed;

    /// <summary>The honey of a broken jar.</summary>
    public SplashHoneyCmd(ElementModel jar) : this(jar.row, jar.col, (HoneyJarType)jar.subType) { }

    public override void Start()
    {
        Effects?.ShowSplashHoneyEffect(row, col, alongRow ? 0 : 90);
        SoundManager.Instance?.SplashHoney();
    }

    public override void Update(float deltaTime)
    {
        time += deltaTime;
        for (; !isSplashed && step <= time * GameConfig.HONEYJAR_EXPLODE_SPEED; step++)
            isSplashed = !(Splash(-step) | (step == 0 || Splash(step)));
        if (!isDone && isSplashed && time >= LeastTime)
            Done();
    }

    /// <summary>Puts honey on the cell at this distance, if it can take some; false beyond the edge.</summary>
    bool Splash(int distance)
    {
        var place = alongRow ? new GridPosition(row, col + distance) : new(row + distance, col);
        if (!gridModel.activeRange.Contains(place))
            return false;
        if (gridModel.GetCellAt(place) is { } cell)
            Engine.SplashHoney(cell);
        return true;
    }
}
