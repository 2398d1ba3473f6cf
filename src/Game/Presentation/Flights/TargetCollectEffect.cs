using System.Numerics;

namespace Tolmira;

/// <summary>The bump of a target's icon when something arrives there. Many arrivals at once make one bump, and the icon never stays large.</summary>
public class TargetCollectEffect
{
    const int tag = 100001;
    const float ShortestInterval = 0.06f, Growth = 1.7f;

    SceneObject? view;
    Vector3 scale;
    float lastAnimTime;

    public TargetTypeElement targetType { get; private set; }

    public void SetView(SceneObject? value, TargetTypeElement type)
    {
        if (value == view)
            return;
        ResetView();
        view = value;
        lastAnimTime = 0;
        scale = value?.LocalScale ?? Vector3.One;
        targetType = type;
    }

    public void ShowAnimCollected()
    {
        if (!view.Exists || Clock.Now - lastAnimTime < ShortestInterval)
            return;
        lastAnimTime = Clock.Now;
        view.StopAction(tag);                       // the new one goes on from the size that is seen
        view.RunAction(new TolmiraSequence(new TolmiraScaleTo(0.15f, scale * Growth), new TolmiraScaleTo(0.35f, scale)) { Tag = tag });
    }

    public void ResetView()
    {
        if (!view.Exists || view.GetActionState(tag) is null)
            return;
        view.StopAction(tag);
        view.LocalScale = scale;
    }
}
