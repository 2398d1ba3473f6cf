namespace Tolmira;

/// <summary>A mirror beside a match turns into a plain piece of the colour it saw.</summary>
public class ConvertColorCopierCmd(CellModel cell, ElementColor color) : BaseCommand
{
    const float Changes = 0.35f;

    readonly Grid? board = Shown;
    Element? mirror;

    protected override IEnumerator<float> Play()
    {
        // Two matches at once may both have seen it: the first one decides.
        if (cell.element is not { type: ElementType.ColorCopier } copier)
            yield break;
        mirror = board?.GetElement(copier);
        mirror?.ShowAnim("Mirror_change");
        SoundManager.Instance?.MirrorTransform();
        var jelly = ElementModel.CreateJelly(color);
        Engine.ReplaceElement(copier, jelly, false, false);
        if (board is not null)
            ShowReflection(board, jelly);
        yield return Changes;
    }

    void ShowReflection(Grid board, ElementModel jelly)
    {
        var view = AssetUtility.CreateElement(jelly, !Engine.grid.activeRange.Contains(jelly.range));
        board.AddItem(view);
        view.ShowAnim("reflected");
        Effects?.Show("Mirror/Mirror_1", cell.row, cell.col, 1);
        Effects?.Show("Mirror/Mirror_2", cell.row, cell.col, 1);
    }

    public override void Done()
    {
        if (mirror.Exists)
            board?.DestroyItem(mirror);
        base.Done();
    }
}
