namespace Tolmira;

/// <summary>A hit on a piece whose kind has no command of its own: the view shows it, and cells that the piece leaves stay closed a while.</summary>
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
