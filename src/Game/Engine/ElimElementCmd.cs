namespace Tolmira;

/// <summary>An eliminated piece without a command of its own: its view shows the hit, and its cells stay closed for a moment.</summary>
public class ElimElementCmd(ElementModel element) : BaseCommand
{
    protected readonly ElementModel _element = element;
    protected readonly Element? _view = Shown?.GetElement(element);

    public override void Start()
    {
        base.Start();
        Engine.SetCellRecvDelayTime(_element.range, _element.Kind.Closes);
        if (!_view.Exists)
            return;
        if (_element.isTrigger)
            _view.OnTriggerCDChange();
        if (_element.hp != _element.lastHp)
            _view.OnHPChange();
    }
}
