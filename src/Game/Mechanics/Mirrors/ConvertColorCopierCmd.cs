namespace Tolmira;

/// <summary>A mirror beside a match turns into a plain piece of the colour it saw.</summary>
public class ConvertColorCopierCmd(CellModel cell, ElementColor color) : BaseCommand
{
    const float Changes = 0.35f;

    readonly Grid? board = Shown;
    Element? mirror;
    float timeCount = Changes;

    public override void Start()
    {
        // Two matches at once may both have seen it: the first one decides.
        if (cell.element is not { type: ElementType.ColorCopier } copier)
        {
            Done();
            return;
        }
        mirror = board?.GetElement(copier);
        mirror?.ShowAnim("Mirror_change", false, 0, true);
        SoundManager.Instance?.MirrorTransform();
        var jelly = ElementModel.CreateJelly(color);
        Engine.ReplaceElement(copier, jelly, false, false);
        if (board is null)
            return;
        var view = AssetUtility.CreateElement(jelly, !Engine.grid.activeRange.Contains(jelly.range));
        board.AddItem(view);
        view.ShowAnim("reflected", false, 0, true);
        Effects?.Show("Mirror/Mirror_1", cell.row, cell.col, 1);
        Effects?.Show("Mirror/Mirror_2", cell.row, cell.col, 1);
    }

    public override void Update(float deltaTime)
    {
        timeCount -= deltaTime;
        if (!isDone && timeCount < 0)
            Done();
    }

    public override void Done()
    {
        if (mirror.Exists)
            board?.DestroyItem(mirror);
        base.Done();
    }
}
