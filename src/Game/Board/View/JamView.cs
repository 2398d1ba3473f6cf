namespace Tolmira;

/// <summary>The jam on a cell.</summary>
public class JamView : Component
{
    Figure? _anim;

    public required CellModel model { get; set; }

    public Figure? anim => _anim.Exists ? _anim : _anim = Object.GetBelow<Figure>(inactive: true);

    public void ShowAnim() => anim?.Object.ShowSpineAnim("jam_appear", false, 0);

    public void UpdateSkin(string skinName) => anim?.Object.InitSpineAnim(skinName, null, false);
}
