namespace Tolmira;

/// <summary>A piece that has left the board through an exit shows itself and flies to its target. The board doesn't wait for it.</summary>
/// <param name="target">The target that the piece counted for.</param>
public class ExitElementCmd(ElementModel element, TargetModel? target) : BaseCommand
{
    public const float chandelier_anim_Show = 0.2f;

    readonly Grid? board = Shown;
    readonly Element? view = Shown?.GetElement(element);

    public override void Start()
    {
        if (!view.Exists || Effects is not { } effects)
        {
            board?.DestroyItem(view);
            target?.Arrive();
            return;
        }
        SoundManager.Instance?.MusicExit();
        view.ShowStillAnim();
        board!.RemoveFromMap(view);
        effects.TakeOver(view.Object);
        view.ShowAnim("show");
        view.RunActions(new TolmiraDelayTime(chandelier_anim_Show), new TolmiraCallFunc(FlyToTarget));
    }

    void FlyToTarget()
    {
        if (target is null || Effects is not { } effects)
        {
            board.Living?.DestroyItem(view);
            return;
        }
        var item = view!.Object;
        var sparks = AssetUtility.InstantiatePrefab("Effects/Particle/target/Chandelier_Flying");
        sparks?.Position = item.Position;
        effects.ExitElementFlyToTargetByCurve(item, sparks, target);
    }
}
