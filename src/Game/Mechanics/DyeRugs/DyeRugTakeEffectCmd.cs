namespace Tolmira;

/// <summary>The piece on a rug bursts and comes back in the rug's colour.</summary>
public class DyeRugTakeEffectCmd(CellModel cellWithDyeRug) : BaseCommand
{
    const float EXPLODE_TIME = 0.167f, DONE_DELAY = 0.4f, PARTICLE_EFFECT_TIME = 1.3f;

    protected override IEnumerator<float> Play()
    {
        var (piece, color) = (cellWithDyeRug.element!, cellWithDyeRug.dyeRug!.color);
        ViewOf(piece)?.ShowAnim("explode");
        Effects?.Show($"dye_rug/dye_rug_{(int)color}", piece.row, piece.col, PARTICLE_EFFECT_TIME);
        yield return EXPLODE_TIME;

        Shown?.DestroyItem(ViewOf(piece));
        piece.color = color;
        if (Shown is { } board)
        {
            var dyed = AssetUtility.CreateElement(piece);
            board.AddItem(dyed);
            dyed.ShowBombAnim();
        }
        yield return DONE_DELAY;
        ViewOf(piece)?.ShowStillAnim();
    }
}
