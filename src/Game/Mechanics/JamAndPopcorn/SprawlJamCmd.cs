namespace Tolmira;

/// <summary>Shows new jam on a cell, once it has flown there.</summary>
public class SprawlJamCmd(CellModel cell, float delay) : BaseCommand
{
    float _timeLeft = delay;

    public override void Update(float deltaTime)
    {
        _timeLeft -= deltaTime;
        if (!isDone && _timeLeft <= 0)
            Done();
    }

    public override void Done()
    {
        if (Engine.Instance.currGridView.Living is { } board)
        {
            var jam = AssetUtility.CreateJamView(cell);
            if (cell.HasDyeRug)
                jam.UpdateSkin(Chance.Float(0, 1) > 0.5f ? "Jam_2" : "Jam_3");
            board.AddJamView(cell, jam);
            jam.ShowAnim("jam_appear", false, 0);
            EffectController.Current?.ShowJamSpreadEffect(cell.row, cell.col);
        }
        base.Done();
    }
}
