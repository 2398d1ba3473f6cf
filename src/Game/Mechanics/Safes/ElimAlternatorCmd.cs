namespace Tolmira;

/// <summary>A hit on a safe: an open one goes, a shut one only rattles.</summary>
public class ElimAlternatorCmd(ElementModel elem, int index) : ElimElementCmd(elem, index)
{
    public override void Start()
    {
        if (!_element.isInvincible)
            base.Start();
        else if (_view.Exists)
            _view.ShowAnim("safe_nothing", false, 0, true);
    }
}
