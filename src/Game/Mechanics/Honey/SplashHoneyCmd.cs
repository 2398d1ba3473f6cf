namespace Tolmira;

/// <summary>A broken jar splashes honey to both sides, cell after cell, as far as the board can be seen.</summary>
public class SplashHoneyCmd(ElementModel jar) : BaseCommand
{
    const float CellsPerSecond = 8;
    const float LeastTime = 0.4f;

    readonly GridModel _gridModel = Engine.grid;
    readonly bool _alongRow = (HoneyJarType)jar.subType == HoneyJarType.Horizontal;
    float _time;
    int _step;
    bool _isSplashed;

    public override void Start()
    {
        Effects?.ShowSplashHoneyEffect(jar.row, jar.col, _alongRow ? 0 : 90);
        SoundManager.Instance?.SplashHoney();
    }

    public override void Update(float deltaTime)
    {
        _time += deltaTime;
        for (; !_isSplashed && _step <= _time * CellsPerSecond; _step++)
            _isSplashed = !(Splash(-_step) | (_step == 0 || Splash(_step)));
        if (!isDone && _isSplashed && _time >= LeastTime)
            Done();
    }

    /// <summary>Puts honey on the cell at this distance, if it can take some; false beyond the edge.</summary>
    bool Splash(int distance)
    {
        var (row, col) = _alongRow ? (jar.row, jar.col + distance) : (jar.row + distance, jar.col);
        if (!_gridModel.activeRange.Contains(row, col))
            return false;
        if (_gridModel.GetCellAt(row, col) is { } cell)
            Engine.SplashHoney(cell);
        return true;
    }
}
