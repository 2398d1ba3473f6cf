namespace Tolmira;

/// <summary>
/// The first hit lights a lamp, and a lit lamp takes no more. When the last one of the board is lit, all go, one after the
/// other around it.
/// </summary>
public class ElimLampCmd(ElementModel element) : BaseCommand
{
    const float Glow = 0.6f, SecondsPerCell = 0.05f;
    const float AfterTheLast = 0.5f;

    protected override IEnumerator<float> Play()
    {
        if (element.isInvincible)
            yield break;                                        // it burns already
        ViewOf(element)?.OnHPChange();
        if (element.isDead)
            yield break;
        element.isInvincible = true;
        var lamps = Engine.GetActiveCells(Engine.grid, ElementType.Lamp) ?? [];
        if (!Array.TrueForAll(lamps, static cell => cell.element!.isInvincible))
            yield break;

        SoundManager.Instance?.PlayLampSound(SoundManager.LampSoundType.ClearAndCollect, Glow);
        yield return Glow;
        var distance = 0;
        foreach (var ring in lamps.GroupBy(DistanceTo).OrderBy(static ring => ring.Key))
        {
            yield return SecondsPerCell * (ring.Key - distance);
            distance = ring.Key;
            foreach (var cell in ring)
                PutOut(cell);
        }
        yield return AfterTheLast;
    }

    int DistanceTo(CellModel cell) => Math.Max(Math.Abs(cell.row - element.row), Math.Abs(cell.col - element.col));

    /// <summary>Gives a lit lamp its last hit, the one that counts.</summary>
    static void PutOut(CellModel cell)
    {
        if (cell.element is not { type: ElementType.Lamp } lamp)
            return;
        lamp.isInvincible = false;
        Engine.Hit(cell, ElimSource.Undefined);
    }
}
