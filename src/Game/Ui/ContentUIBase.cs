namespace Tolmira;

/// <summary>A piece of the interface of which a scene has at most one, shown and hidden as a whole.</summary>
public abstract class ContentUIBase<T> : Component where T : ContentUIBase<T>
{
    public SceneObject _content = null!;

    public static T? Current => SingleObject.Get<T>();

    public event EventHandler? Showed, Hided;

    public bool IsShow => _content.Active;

    public virtual void Show()
    {
        if (IsShow)
            return;
        _content.Active = true;
        Showed?.Invoke(this, EventArgs.Empty);
    }

    public virtual void Hide()
    {
        if (!IsShow)
            return;
        _content.Active = false;
        Hided?.Invoke(this, EventArgs.Empty);
    }
}
