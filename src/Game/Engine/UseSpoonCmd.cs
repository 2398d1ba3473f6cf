namespace Tolmira;

/// <summary>Brings the hammer down on a cell, and strips the cell.</summary>
public class UseSpoonCmd(CellModel cell) : ClearCellCmd(cell, GameConfig.ELIMINATE_TIME, ElimSource.Spoon)
{
    internal const float FallTime = 0.65f;

    readonly CellModel struck = cell;
    float delay = FallTime;

    public override void Start()
    {
        TolmiraDebug.LogFormat("PlaySpoonAnim");
        UsePropsCmd.Show(struck, "item0", 1.5f, "Effects/Particle/item0/item0");
    }

    public override void Update(float deltaTime)
    {
        if (delay < 0)
            base.Update(deltaTime);
        else if ((delay -= deltaTime) < 0)
            Begin();
    }

    protected override void Begin()
    {
        SoundManager.Instance?.UsePropSpoon();
        CameraShake.Current?.StartShake(0);
        base.Begin();
    }
}
