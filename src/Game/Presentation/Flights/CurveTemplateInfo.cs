namespace Tolmira;

/// <summary>The settings of one run of a <see cref="CurveTemplate"/>.</summary>
public class CurveTemplateInfo
{
    public const int NoPath = -1;

    /// <summary>How fast the run's time passes.</summary>
    public float scale;

    /// <summary>
    /// Whether the curves alone decide where the target is and how large; else each frame's change is added to whatever others do to it.
    /// </summary>
    public bool moveTo;

    /// <summary>The plane of a path with a sideways swing: 0 x and y, 1 x and z, 2 y and z.</summary>
    public int path;

    /// <summary>How far a path swings to the side: 1 is as far as its curve says, 2 twice as far.</summary>
    public float pathRate;

    /// <summary>The seconds before a run begins, and those that it takes. A duration of 0 or less stands for the length of the curves.</summary>
    public float delay, duration;

    public float distanceX, distanceY, distanceZ;
    public float scaleX, scaleY;
    public int rotationZ;
    public bool loop;

    /// <summary>Whether the template goes back to its pool when the run stops.</summary>
    public bool autoDestroy;

    public CurveTemplateInfo() => Reset();

    public void Reset()
    {
        (scale, moveTo, path, pathRate) = (1, true, NoPath, 1);
        (delay, duration) = (0, -1);
        distanceX = distanceY = distanceZ = 0;
        (scaleX, scaleY, rotationZ) = (1, 1, 0);
        (loop, autoDestroy) = (false, true);
    }

    public void SetInfo(CurveTemplateInfo info)
    {
        (scale, moveTo, path) = (info.scale, info.moveTo, info.path);
        (delay, duration) = (info.delay, info.duration);
        (distanceX, distanceY, distanceZ) = (info.distanceX, info.distanceY, info.distanceZ);
        (scaleX, scaleY, rotationZ) = (info.scaleX, info.scaleY, info.rotationZ);
        (loop, autoDestroy) = (info.loop, info.autoDestroy);
    }

    public override string ToString() =>
        $"[CurveTemplateInfo] scale = {scale} moveTo = {moveTo} path = {path} delay = {delay} duration = {duration} "
        + $"distanceX = {distanceX} distanceY = {distanceY} distanceZ = {distanceZ} "
        + $"scaleX = {scaleX} scaleY = {scaleY} rotationZ = {rotationZ} loop = {loop} autoDestroy = {autoDestroy}";
}
