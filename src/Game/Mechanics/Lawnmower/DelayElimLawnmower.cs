namespace Tolmira;

/// <summary>Waits until a charged lawnmower has shown its full gauge, and then sets it off.</summary>
public class DelayElimLawnmower(CellModel cell) : BaseCommand
{
    readonly ElementModel? _model = cell.element;
    readonly ElementLawnmower? _lawnmower = Engine.Instance.currGridView.Living?.GetElement(cell.element) as ElementLawnmower;

    public override void Update(float deltaTime)
    {
        if (isDone || _lawnmower.Living is { ReadToRun: false })
            return;
        if (_model is { isDead: false } mower && cell.element == mower)
        {
            mower.isInvincible = false;
            mower.hp = 1;
            Engine.Instance.EliminateCell(cell, ElimSource.None, false, null, null);
            mower.isInvincible = !mower.isDead;             // an obstacle took the hit: it tries again
        }
        Done();
    }
}
