namespace TolmiraKit;

/// <summary>
/// Plays one motion of its figure once, and hides the object when it has ended. Whoever builds the object connects <see cref="OnEnd"/>.
/// </summary>
public class SpineHideObserver : Component
{
    public string animationName = "";

    public void ShowAnimation(string? name)
    {
        if (string.IsNullOrEmpty(name) || Object.Get<Figure>() is not { } anim)
            return;
        animationName = name;
        anim.Clear();
        anim.Queue(name);
        Object.Active = true;
    }

    /// <summary>Hides the object when its motion has ended; to be connected to <see cref="Figure.Completed"/>.</summary>
    public void OnEnd(Track track)
    {
        if (animationName != "" && track.Name == animationName)
            Object.Active = false;
    }
}
