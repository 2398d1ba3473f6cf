namespace Tolmira;

/// <summary>A piece that has left the board through an exit shows itself and flies to its target. The board doesn't wait for it.</summary>
/// <param name="target">The target that the piece counted for.</param>
public class ExitElementCmd(ElementModel element, TargetModel? target) : BaseCommand
{
    public const float chandelier_anim_Show = 0.2f;

    readonly Grid? _board = Shown;
    readonly Element? _view = Shown?.GetElement(element);

    public override void Start()
    {
        if (!_view.Exists || Effects is not { } effects)
        {
            _board?.DestroyItem(_view);
            target?.Arrive();
            return;
        }
        SoundManager.Instance?.MusicExit();
        _view.ShowStillAnim();
        _board!.RemoveFromMap(_view);
        effects.TakeOver(_view.Object);
        _view.ShowAnim("show", false, 0, true);
        _view.RunActions(new TolmiraDelayTime(chandelier_anim_Show), new TolmiraCallFunc(FlyToTarget));
    }

    void FlyToTarget()
    {
        if (target is null || Effects is not { } effects)
        {
            _board.Living?.DestroyItem(_view);
            return;
        }
        var item = _view!.Object;
        var sparks = AssetUtility.InstantiatePrefab("Effects/Particle/target/Chandelier_Flying");
        sparks?.Position = item.Position;
        effects.ExitElementFlyToTargetByCurve(item, sparks, target);
    }
}
