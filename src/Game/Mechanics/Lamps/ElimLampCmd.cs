namespace Tolmira;

/// <summary>
/// The first hit lights a lamp, and a lit lamp takes no more. When the last one of the board is lit, all go, one after the
/// other around it.
/// </summary>
public class ElimLampCmd(ElementModel element) : BaseCommand
{
    const float Glow = 0.6f, SecondsPerCell = 0.05f;
    const float AfterTheLast = 0.5f, ReceiveDelay = 0.334f;

    readonly Element? _view = Engine.Instance.currGridView.Living?.GetElement(element);
    readonly List<(CellModel cell, ElementModel lamp, float wait)> _unseen = [];
    float _delay;

    public override void Start()
    {
        if (_view.Exists && element.hp != element.lastHp)
            _view.OnHPChange();
        if (element.isDead)
        {
            Engine.Instance.SetCellRecvDelayTime(element.range, ReceiveDelay);
            Done();
            return;
        }
        element.isInvincible = true;
        var lamps = Engine.Instance.GetActiveCells(Engine.Instance.grid, ElementType.Lamp, ElementColor.None, false, int.MaxValue) ?? [];
        if (Array.TrueForAll(lamps, static cell => cell.element!.isInvincible))
            CollectAllLamps(lamps);
        else
            Done();
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        _delay -= deltaTime;
        for (var i = _unseen.Count - 1; i >= 0; i--)
        {
            var (cell, lamp, wait) = _unseen[i];
            _unseen[i] = (cell, lamp, wait - deltaTime);
            if (wait > deltaTime)
                continue;
            _unseen.RemoveAt(i);
            PutOut(cell, lamp);
        }
        if (_delay < 0)
            Done();
    }

    void CollectAllLamps(CellModel[] lamps)
    {
        SoundManager.Instance?.PlayLampSound(SoundManager.LampSoundType.ClearAndCollect, Glow);
        foreach (var cell in lamps)
        {
            var wait = Glow + SecondsPerCell * Math.Max(Math.Abs(cell.row - element.row), Math.Abs(cell.col - element.col));
            _delay = wait;
            if (Engine.Instance.currGridView.Living?.GetElement(cell.element) is ElementLamp view)
                view.DelayToDie(wait);
            else
                _unseen.Add((cell, cell.element!, wait));
        }
        _delay += AfterTheLast;
    }

    /// <summary>The hit that counts.</summary>
    internal static void PutOut(CellModel? cell, ElementModel lamp)
    {
        lamp.isInvincible = false;
        if (cell?.element == lamp)
            Engine.Instance.EliminateCell(cell, ElimSource.Undefined, false, null, null);
    }
}
