using System.Numerics;

namespace Tolmira;

/// <summary>The bump of a target's icon when something arrives there. Many arrivals at once make one bump, and the icon never grows away.</summary>
public class TargetCollectEffect
{
    const int tag = 100001;
    const float ShortestInterval = 0.06f, Growth = 1.7f;

    SceneObject? _view;
    Vector3 _scale;
    float _lastAnimTime;

    public TargetTypeElement targetType { get; private set; }

    public void SetView(SceneObject? value, TargetTypeElement type)
    {
        if (value == _view)
            return;
        ResetView();
        _view = value;
        _lastAnimTime = 0;
        _scale = value?.LocalScale ?? Vector3.One;
        targetType = type;
    }

    public void ShowAnimCollected()
    {
        if (!_view.Exists || Clock.Now - _lastAnimTime < ShortestInterval)
            return;
        _lastAnimTime = Clock.Now;
        _view.StopAction(tag);                      // the new one goes on from the size that is seen
        _view.RunAction(new TolmiraSequence(new TolmiraScaleTo(0.15f, _scale * Growth), new TolmiraScaleTo(0.35f, _scale)) { Tag = tag });
    }

    public void ResetView()
    {
        if (!_view.Exists || _view.GetActionState(tag) is null)
            return;
        _view.StopAction(tag);
        _view.LocalScale = _scale;
    }
}
