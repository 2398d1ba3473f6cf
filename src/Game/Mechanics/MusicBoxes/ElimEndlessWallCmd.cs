namespace Tolmira;

/// <summary>A hit on a music box: it plays, and stays.</summary>
public class ElimEndlessWallCmd(ElementModel eModel) : BaseCommand
{
    readonly Element? view = Shown?.GetElement(eModel);

    public override void Start()
    {
        if (view.Exists)
        {
            view.ShowAnim("strike");
            view.AddAnim("still", true, 0);
        }
        SoundManager.Instance?.HarpElim();
    }
}
