namespace Tolmira;

/// <summary>A moth flies to a piece, eats it and sits down in its place.</summary>
/// <param name="from">The cell that the moth leaves; null for a moth that has waited beside the board.</param>
public class FlyMobActionCmd(ElementModel flyMob, CellModel? from, CellModel target) : BaseCommand
{
    /// <summary>How many seconds a moth flies, seen or not.</summary>
    public const float Flies = 1;

    const float Lands = 0.4f;
    const float Shakes = 0.1f;

    protected override IEnumerator<float> Play()
    {
        target.WaitToReceive();
        var view = ViewOf(flyMob) ?? LevelController.Current?.alternateFlyMobPlatform.Living?.Release(flyMob);
        (view as ElementFlyMob)?.Fly(target);
        yield return Flies;

        Engine.TryAddSideShake(target.pos, null, Shakes);
        Engine.ElementDisappear(target);
        if (from is null)
            Engine.ReplaceCellElement(target, flyMob);
        else
        {
            Engine.SwapCell(from, target, withCover: false);
            from.AllowToReceive();
        }
        target.ForbidToReceive();
        (view.Living as ElementFlyMob)?.Land();
        yield return Lands;
    }
}
