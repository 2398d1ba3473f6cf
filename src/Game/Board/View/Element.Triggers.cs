namespace Tolmira;

/// <summary>Pieces that fill up with hits, and fire when they are full.</summary>
public partial class Element
{
    public void OnTriggerCDChange()
    {
        if (element is { Kind.Hit: { } hits } piece)
            Show(hits(piece, Cell));
    }

    public void ShowTriggerAnim()
    {
        if (element?.Kind.Fires is { } shot)
            Show(shot);
    }

    protected void ShowEffect(string particles, float seconds) => EffectController.Current?.Show(particles, row, col, seconds);
}
