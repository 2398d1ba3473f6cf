namespace Tolmira;

/// <summary>The figures that can cover a change of scene, by the names of their templates.</summary>
public enum LoadingAnimType { LoadingAnim, MapSwitchAnim }

/// <summary>The loading screen's figure and the pictures of which it shows one.</summary>
public class LoadingScreenAnim : Component
{
    const string Folding = "Show", Unfolding = "Hide";

    public required Figure anim;
    public required SceneObject[] MidPic;

    /// <summary>Called when the scene is covered, and when it is free again.</summary>
    public Action? foldingCallback, unfoldingCallback;

    protected override void WhenCreated() =>
        anim.Completed += track => (track.Name == Folding ? foldingCallback : unfoldingCallback)?.Invoke();

    public int GetSkinCount() => anim.Data!.Skins.Count;

    /// <summary>Puts on another skin. Answers false, and changes nothing, when the figure has no skin of that number.</summary>
    public bool SetSkin(int skinIndex)
    {
        if (skinIndex < 0 || skinIndex >= GetSkinCount())
            return false;
        anim.Skin = anim.Data!.Skins[skinIndex].Name;
        return true;
    }

    public void Play(bool isFolding)
    {
        anim.Play(isFolding ? Folding : Unfolding);
        anim.Refresh();
    }
}
