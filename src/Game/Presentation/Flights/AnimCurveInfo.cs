using System.Numerics;

namespace Tolmira;

/// <summary>One flight along a template: from where its object stands now, by so far and with so much change of size.</summary>
public class AnimCurveInfo(SceneObject obj, float dX, float dY, float sX, float sY, float durationTime)
{
    readonly PooledObj? pooled = obj.Get<PooledObj>();
    readonly int use = obj.Get<PooledObj>()?.Use ?? 0;

    public readonly SceneObject curveObj = obj;
    public readonly float distanceX = dX, distanceY = dY, scaleX = sX, scaleY = sY, duration = durationTime;
    public readonly Vector2 startPos = new(obj.LocalPosition.X, obj.LocalPosition.Y);
    public Vector2 startScale;

    /// <summary>Degrees by which the object has turned where its template's turn curve is 1.</summary>
    public int rotationZ;

    /// <summary>The last share of the flight, over which the object fades away.</summary>
    public float fadeOutTimePercentage;

    public Action? endCallBack;
    public float timeCount;

    /// <summary>Whether the object still belongs to this flight, and hasn't been given back and lent again.</summary>
    public bool IsAlive => curveObj.Exists && (pooled is null || pooled.IsStill(use));

    /// <summary>Gives the object back to its pool, unless that has happened on the way: by now somebody else may show it.</summary>
    /// <param name="poolDestroy">False destroys the object, even if a pool has made it.</param>
    public void GiveBack(float delay, bool poolDestroy = true)
    {
        if (!IsAlive)
            return;
        if (poolDestroy)
            ObjectPool.PoolDestroy(curveObj, delay);
        else
            curveObj.Destroy(delay);
    }
}
