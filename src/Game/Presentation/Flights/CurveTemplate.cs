using System.Numerics;

namespace Tolmira;

public readonly record struct FloatCallBack(float floatValue, Action? callBack);

/// <summary>
/// Moves, sizes and turns one object along authored curves: panels that pop, notes that slide in, rewards that fly. Set the target,
/// the settings and the callbacks, then start it; afterwards it belongs to its pool again.
/// </summary>
public class CurveTemplate : Component, IEveryFrame
{
    public SceneObject? target;

    public Curve animX = new(), animY = new(), animZ = new();

    /// <summary>The curves of a path: the swing to the side, and the progress along the way.</summary>
    public Curve path = new(), dir = new();

    public Curve animScaleX = new(), animScaleY = new(), animRotationZ = new();
    public readonly CurveTemplateInfo info = new();

    /// <summary>Called when a run is over: the first one if it was stopped early, the second one if it has reached its end.</summary>
    public Action? interruptCallBack, endCallBack;

    /// <summary>Called at points of the progress, 1 being the end; never in a run that loops.</summary>
    public readonly List<FloatCallBack> progressCallBacks = [];

    Vector3 originalPos, originalScale, pathDir;
    float timeCount, lastProgress, lastTime, curveMaxDuration = -1;
    bool _isExecute, isFinished;

    /// <summary>Whether a run is going on. Setting it starts or stops one.</summary>
    public bool isExecute
    {
        get => _isExecute;
        set
        {
            if (_isExecute == value)
                return;
            if (value)
                Start();
            else
                Stop();
        }
    }

    public float Duration => info.duration > 0 ? info.duration : CurveMaxDuration;

    /// <summary>The length of the longest position, size or turn curve, in seconds. The curves of a path don't count.</summary>
    public float CurveMaxDuration => curveMaxDuration >= 0 ? curveMaxDuration : UpdateCurveMaxDuration();

    /// <summary>Seconds that a whole run takes, with its delay.</summary>
    internal float Length => Duration + info.delay;

    public float Progress => _isExecute && Duration > 0 ? TimeCount(false) / Duration : 0;

    Vector3 Distance => new(info.distanceX, info.distanceY, info.distanceZ);

    /// <summary>Seconds that the run has lasted so far.</summary>
    /// <param name="accoutDelay">Whether the delay counts, too.</param>
    public float TimeCount(bool accoutDelay) => accoutDelay ? timeCount : Math.Max(timeCount - info.delay, 0);

    public Vector3 GetOriginalScale() => originalScale;

    public float UpdateCurveMaxDuration() =>
        curveMaxDuration = new[] { animX, animY, animZ, animScaleX, animScaleY, animRotationZ }.Max(GetDuration);

    public static float GetDuration(Curve curve) => curve.End;

    protected override void WhenCreated() => ChoosePlane();

    public void Reset()
    {
        info.Reset();
        ChoosePlane();
        interruptCallBack = endCallBack = null;
        target = null;
        progressCallBacks.Clear();
    }

    public void EveryFrame()
    {
        if (!_isExecute)
            return;
        timeCount += Clock.Delta * info.scale;
        Step(timeCount - info.delay);
    }

    /// <summary>Lets a template that has a path always use it, in the plane of x and y.</summary>
    void ChoosePlane()
    {
        if (dir.Keys.Count > 0)
            info.path = 0;
    }

    void Start()
    {
        _isExecute = true;
        isFinished = false;
        (timeCount, lastProgress, lastTime) = (0, -1, 0);
        if (target.Exists)
            (originalPos, originalScale) = (target.LocalPosition, target.LocalScale);
        pathDir = info.path switch
        {
            0 => new(-info.distanceY, info.distanceX, 0),
            1 => new(-info.distanceZ, 0, info.distanceX),
            2 => new(0, -info.distanceZ, info.distanceY),
            _ => pathDir,
        };
        // What waits for its turn shows the curve's beginning already, or icons would flash at full size before they pop in.
        Step(0);
    }

    void Stop()
    {
        _isExecute = false;
        // A run whose time is up has reached its end, even if its target is gone by then.
        var call = (isFinished || timeCount >= Length) && !info.loop ? endCallBack : interruptCallBack;
        call?.Invoke();
        if (!info.autoDestroy || _isExecute)            // the callback may have started it again
            return;
        Reset();
        ObjectPool.PoolDestroy(Object, 0);
    }

    void Step(float time)
    {
        if (!target.Exists)
        {
            Stop();
            return;
        }
        if (time < 0)
            return;
        var curveTime = CurveTimeAt(time, out var ends);
        Apply(target, curveTime);
        lastTime = curveTime;
        CallProgress();
        if (!ends || !_isExecute)
            return;
        isFinished = true;
        Stop();
    }

    /// <summary>The place on the curves that a run has reached after some seconds; they are stretched to the run's duration.</summary>
    float CurveTimeAt(float time, out bool ends)
    {
        var (duration, length) = (Duration, CurveMaxDuration);
        var share = duration > 0 ? time / duration : 1;
        ends = share >= 1 && !info.loop;
        return Math.Min(info.loop ? share % 1 : share, 1) * length;
    }

    void Apply(SceneObject target, float time)
    {
        var (place, size) = (target.LocalPosition, target.LocalScale);
        if (info.moveTo)
        {
            if (info.path != CurveTemplateInfo.NoPath)
                place = originalPos + path.At(time) * info.pathRate * pathDir + dir.At(time) * Distance;
            else
                place = new(
                    To(animX, originalPos.X, info.distanceX, place.X), To(animY, originalPos.Y, info.distanceY, place.Y),
                    To(animZ, originalPos.Z, info.distanceZ, place.Z));
            size = size with { X = To(animScaleX, 0, info.scaleX * originalScale.X, size.X), Y = To(animScaleY, 0, info.scaleY * originalScale.Y, size.Y) };
        }
        else
        {
            place += info.path != CurveTemplateInfo.NoPath
                ? Change(path) * info.pathRate * pathDir + Change(dir) * Distance
                : new Vector3(Change(animX), Change(animY), Change(animZ)) * Distance;
            size += new Vector3(Change(animScaleX) * info.scaleX, Change(animScaleY) * info.scaleY, 0);
        }
        if (animRotationZ.Keys.Count > 0)
            target.LocalAngles = target.LocalAngles with { Z = animRotationZ.At(time) * info.rotationZ };
        target.LocalPosition = place;
        target.LocalScale = size;

        float To(Curve curve, float from, float by, float now) => curve.Keys.Count > 0 ? from + curve.At(time) * by : now;
        float Change(Curve curve) => curve.At(time) - curve.At(lastTime);
    }

    void CallProgress()
    {
        var progress = Duration > 0 ? TimeCount(false) / Duration : 1;
        if (!info.loop)
            for (var i = 0; i < progressCallBacks.Count; i++)
                if (progressCallBacks[i].floatValue > lastProgress && progressCallBacks[i].floatValue <= progress)
                    progressCallBacks[i].callBack?.Invoke();
        lastProgress = progress;
    }
}
