namespace Tolmira;

/// <summary>Sets a charged lawnmower off, once its full gauge has been seen.</summary>
public class DelayElimLawnmower(CellModel cell) : BaseCommand
{
    protected override IEnumerator<float> Play()
    {
        var mower = cell.element!;
        yield return mower.readyAt - Clock.Now;
        if (mower.isDead || cell.element != mower)
            yield break;
        mower.isInvincible = false;
        mower.hp = 1;
        Engine.Hit(cell, ElimSource.None);
        mower.isInvincible = !mower.isDead;             // an obstacle took the hit: it tries again
    }
}
