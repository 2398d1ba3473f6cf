namespace Tolmira;

/// <summary>After each swap shut safes open and open ones shut. A chain keeps a safe as it is.</summary>
public class SwitchAlternaterStateCmd(CellModel[] targetCells) : BaseCommand
{
    const float Turns = 0.4f;

    protected override IEnumerator<float> Play()
    {
        List<ElementModel> switched =
            [.. targetCells.Where(static cell => !cell.HasChain).Select(static cell => cell.element).OfType<ElementModel>().Distinct()];
        switched.ForEach(ChangeAlternaterState);
        if (switched.Count > 0)
            SoundManager.Instance?.TurnSafes();
        yield return Turns;
        foreach (var safe in switched)
            ViewOf(safe)?.UpdateView();
    }

    public void ChangeAlternaterState(ElementModel elem)
    {
        var shuts = elem.subType == 1;
        elem.subType = shuts ? 0 : 1;
        elem.isInvincible = shuts;
        ViewOf(elem)?.ShowAnim(shuts ? "safe_close" : "safe_open");
    }
}
