namespace Tolmira;

/// <summary>A hit on a safe: an open one goes, a shut one only rattles.</summary>
public class ElimAlternatorCmd(ElementModel elem) : ElimElementCmd(elem)
{
    public override void Start()
    {
        if (!_element.isInvincible)
        {
            base.Start();
            return;
        }
        SoundManager.Instance?.RattleSafe();
        _view.Living?.ShowAnim("safe_nothing");
        _view.Living?.AddAnim("safe_still", true, 0);
    }
}
