namespace Tolmira;

/// <summary>A wall with a figure of its own, which only the developers' tools show; in play, walls are drawn as lines.</summary>
public class BorderView : Component
{
    public required BorderModel model { get; set; }

    public Figure? anim => Object.GetBelow<Figure>(inactive: true);

    public void ShowAnim(string animName, bool loop, float startTime) => anim?.Object.ShowSpineAnim(animName, loop, startTime);

    public void UpdateSkin(string skinName) => anim?.Object.InitSpineAnim(skinName, null, false);
}
