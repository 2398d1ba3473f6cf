namespace Tolmira;

/// <summary>A hit on a music box: it plays, and stays.</summary>
public class ElimEndlessWallCmd(ElementModel eModel) : BaseCommand
{
    readonly Element? _view = Shown?.GetElement(eModel);

    public override void Start()
    {
        if (_view.Exists)
        {
            _view.ShowAnim("strike", false, 0, true);
            _view.AddAnim("still", true, 0);
        }
        SoundManager.Instance?.HarpElim();
    }
}
