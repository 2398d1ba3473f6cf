namespace Tolmira;

/// <summary>The piece on a rug bursts and comes back in the rug's colour.</summary>
public class DyeRugTakeEffectCmd(CellModel cellWithDyeRug) : BaseCommand
{
    const float EXPLODE_TIME = 0.167f, DONE_DELAY = 0.4f, PARTICLE_EFFECT_TIME = 1.3f;

    readonly Grid? _board = Engine.Instance.currGridView.Living;
    readonly ElementColor _color = cellWithDyeRug.dyeRug!.color;
    readonly ElementModel _piece = cellWithDyeRug.element!;
    Element? _view;
    float _timeCount;
    bool _isDyed;

    public override void Start()
    {
        _view = _board?.GetElement(_piece);
        _view.Living?.ShowAnim("explode", false, 0, true);
        EffectController.Current.Living?.ShowEffectAndDestroy(
            $"Effects/Particle/dye_rug/dye_rug_{(int)_color}", _piece.row, _piece.col, 0, PARTICLE_EFFECT_TIME, 1, null);
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        _timeCount += deltaTime;
        if (!_isDyed && _timeCount > EXPLODE_TIME)
            Dye();
        else if (_isDyed && _timeCount > DONE_DELAY)
            Done();
    }

    public override void Done()
    {
        _view.Living?.ShowStillAnim();
        base.Done();
    }

    void Dye()
    {
        (_isDyed, _timeCount) = (true, 0);
        _board.Living?.DestroyItem(_view, true);
        _piece.color = _color;
        if (!_board.Exists)
            return;
        _view = AssetUtility.CreateElement(_piece);
        _board.AddItem(_view);
        _view.ShowBombAnim();
    }
}
