namespace Tolmira;

/// <summary>After each swap shut safes open and open ones shut. A chain keeps a safe as it is.</summary>
public class SwitchAlternaterStateCmd(CellModel[] targetCells) : BaseCommand
{
    readonly List<ElementModel> _switched = [.. targetCells.Where(static cell => !cell.HasChain).Select(static cell => cell.element).OfType<ElementModel>().Distinct()];
    readonly Grid? _board = Engine.Instance.currGridView.Living;
    float _timeCount = 1;

    public override void Start() => _switched.ForEach(ChangeAlternaterState);

    public override void Update(float deltaTime)
    {
        _timeCount -= deltaTime;
        if (!isDone && _timeCount < 0)
            Done();
    }

    public override void Done()
    {
        foreach (var safe in _switched)
            _board.Living?.GetElement(safe).Living?.UpdateView();
        base.Done();
    }

    public void ChangeAlternaterState(ElementModel elem)
    {
        var shuts = elem.subType == 1;
        elem.subType = shuts ? 0 : 1;
        elem.isInvincible = shuts;
        if (_board.Living?.GetElement(elem).Living is { } view)
            view.ShowAnim(view.AnimPrefix + (shuts ? "close" : "open"), false, 0, true);
    }
}
