namespace TolmiraKit.Utils;

/// <summary>
/// The looks of an object and all below it. Layers, orders and motions reach active children only; particles and
/// transparency reach every one.
/// </summary>
public static partial class TolmiraExtension
{
    /// <summary>Sets the sorting layer of the first figure and of the first picture at or below the object.</summary>
    public static void SetSortingLayer(this SceneObject? target, string sName)
    {
        if (!target.Exists)
            return;
        target.GetBelow<Figure>()?.Layer = sName;
        target.GetBelow<WorldImage>()?.Layer = sName;
    }

    public static void SetSortingLayer(this Component? target, string sName) => target.Living?.Object.SetSortingLayer(sName);

    /// <summary>Sets the sorting order of the first figure at or below the object.</summary>
    public static void SetSortingOrder(this SceneObject? target, int order) => target.Living?.GetBelow<Figure>()?.Order = order;

    public static string GetSortingLayer(this SceneObject? target) => target.Living?.GetBelow<Figure>()?.Layer ?? "";

    /// <summary>Gives all figures a skin and starts a motion; one that plays already goes on, unless <paramref name="loop"/> is new to it.</summary>
    public static void InitSpineAnim(this SceneObject go, string? skinName, string? animName, bool loop)
    {
        foreach (var figure in go.GetAllBelow<Figure>())
        {
            if (!string.IsNullOrEmpty(skinName))
                figure.FirstSkin = skinName;
            if (!string.IsNullOrEmpty(animName) && (figure.Current()?.Name, figure.Current()?.Loops) != (animName, loop))
                figure.Play(animName, loop);
            figure.Refresh();
        }
    }

    /// <summary>Starts a motion of all figures at <paramref name="startTime"/>, even where it plays already.</summary>
    public static void ShowSpineAnim(this SceneObject go, string animName, bool loop, float startTime)
    {
        foreach (var figure in go.GetAllBelow<Figure>())
        {
            figure.Clear();
            figure.Play(animName, loop);
            figure.Advance(startTime);
            figure.Refresh();
        }
    }

    public static void PlayParticle(this SceneObject? target)
    {
        if (!target.Exists)
            return;
        target.Get<Particles>()?.Play();
        foreach (var child in target)
            child.PlayParticle();
    }

    public static void StopParticle(this SceneObject target)
    {
        target.Get<Particles>()?.Stop();
        foreach (var child in target)
            child.StopParticle();
    }

    public static void SetAlpha(this SceneObject go, float alpha) => go.SetGameObjectAlpha(alpha, ignoreCanvasGroup: false);

    /// <summary>
    /// Sets the transparency of all that is drawn; of fade groups only that of the topmost in each branch, or it would count twice.
    /// </summary>
    public static void SetGameObjectAlpha(this SceneObject? go, float alpha, bool ignoreCanvasGroup)
    {
        if (!go.Exists)
            return;
        if (go.Get<Figure>() is { } figure)
            figure.Tint = figure.Tint with { A = alpha };
        else if (go.Get<WorldImage>() is { } picture)
            picture.Color = picture.Color with { A = alpha };
        else if (go.Get<WorldText>() is { } text)
            text.Color = text.Color with { A = alpha };

        if (!ignoreCanvasGroup && go.Get<FadeGroup>() is { } group)
        {
            group.Alpha = alpha;
            ignoreCanvasGroup = true;
        }
        for (var i = 0; i < go.ChildCount; i++)
            go.Child(i).SetGameObjectAlpha(alpha, ignoreCanvasGroup);
    }
}
