namespace Tolmira;

/// <summary>The jam on a cell.</summary>
public class JamView : Component
{
    Figure? _anim;

    public required CellModel model { get; set; }

    public Figure? anim => _anim.Exists ? _anim : _anim = Object.GetBelow<Figure>(inactive: true);

    public void ShowAnim(string animName, bool loop, float startTime) => anim?.Object.ShowSpineAnim(animName, loop, startTime);

    public void UpdateSkin(string skinName) => anim?.Object.InitSpineAnim(skinName, null, false);
}
