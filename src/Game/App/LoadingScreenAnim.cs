namespace Tolmira;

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

    public void Play(bool isFolding)
    {
        anim.Play(isFolding ? Folding : Unfolding);
        anim.Refresh();
    }
}
