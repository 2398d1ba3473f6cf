namespace Tolmira;

/// <summary>Shows new jam on a cell, once it has flown there.</summary>
public class SprawlJamCmd(CellModel cell, float delay) : BaseCommand
{
    protected override IEnumerator<float> Play()
    {
        yield return delay;
        if (Shown is not { } board)
            yield break;
        var jam = AssetUtility.CreateJamView(cell);
        if (cell.HasDyeRug)
            jam.UpdateSkin(TolmiraFastRandom.Looks.NextDouble() > 0.5 ? "Jam_2" : "Jam_3");
        board.AddJamView(cell, jam);
        jam.ShowAnim("jam_appear", false, 0);
        Effects?.ShowJamSpreadEffect(cell.row, cell.col);
    }
}
